/** What players have agreed to, and whether the servers are under maintenance. */
import {perWorld, type WorldRoute} from '../world.ts'
import {signedIn} from './signedIn.ts'

/**
 * Holds a player id and a consent type in one string; what is absent counts as not given.
 */
const consentsOf = perWorld(() => new Set<string>())

export const consentRoutes: readonly WorldRoute[] = [
  ...signedIn('/core', {
    GET: {
      '/consent/{type}': ({profile}, {world, params}) => ({
        consentGiven: consentsOf(world).has(`${profile.id} ${params.type}`),
      }),
    },
    PUT: {
      '/consent/{type}': ({profile}, {world, params}) => {
        consentsOf(world).add(`${profile.id} ${params.type}`)
      },
    },
  }),
  {
    method: 'GET',
    path: '/core/maintenanceMode/serverState',
    // Stands outside `signedIn`, so the handler works from the world alone and needs no player.
    handle: ({world}) => ({body: {maintenanceModeEnabled: world.maintenance}}),
  },
]
