/** The clans' quests. */
import {signedIn} from '../core/signedIn.ts'
import {ownClan} from './clans.ts'

export const questRoutes = signedIn('/core', {
  GET: {
    '/clanQuests/available'({id}, {world}) {
      ownClan(world, id, 'read')
      return {quests: []}
    },
    '/clanQuests/active': () => undefined,
    '/clanQuests/history': () => [],
  },
})
