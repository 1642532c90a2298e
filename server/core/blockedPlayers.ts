/** Whom a player wants to hear nothing of. The ready player has had enough of one neighbour. */
import {READY_PLAYER} from '../auth/accounts.ts'
import {Refusal} from '../auth/refusal.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {signedIn} from './signedIn.ts'
import {villagers} from './villagers.ts'

const blocked = perWorld(world => new Map([[READY_PLAYER.id, new Set([villagers(world).neighbours.at(-1)!.id])]]))
/** Bots do not sit down with somebody who wants to hear nothing of them. */
export const isBlockedBy = (world: World, players: ReadonlySet<string>, id: string) =>
  [...players].some(player => blocked(world).get(player)?.has(id))
export const block = (world: World, me: string, id: string) =>
  blocked(world).set(me, new Set([...(blocked(world).get(me) ?? []), id]))
const blockedBy = (world: World, me: string) =>
  [...(blocked(world).get(me) ?? [])]
    .map(id => villagers(world).find(id))
    .filter(player => player !== undefined)
    .map(({id, profile}) => ({id, username: profile.username}))

export const blockedPlayerRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {'/blockedPlayers': ({id}, {world}) => blockedBy(world, id)},
  PUT: {
    '/blockedPlayers/{playerId}'({id}, {world, params}) {
      if (!villagers(world).find(params.playerId) || params.playerId === id)
        throw new Refusal(404, 'There is no such player')
      block(world, id, params.playerId!)
      return blockedBy(world, id)
    },
  },
  DELETE: {
    '/blockedPlayers/{playerId}'({id}, {world, params}) {
      blocked(world).get(id)?.delete(params.playerId!)
      return blockedBy(world, id)
    },
  },
})
