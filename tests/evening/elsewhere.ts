/** What the same account does on another device meanwhile. */
import {ownClan} from '../../server/clans/clans.ts'
import {ask} from '../../server/server.ts'
import type {World} from '../../server/world.ts'

interface Deed {
  readonly method: string
  readonly path: string
  readonly body?: object
}
/**
 * Functions, because the clan to leave is only known from the world at the moment of the deed.
 */
const DEEDS = {
  'buys gold': () => ({method: 'POST', path: '/core/gemOffers/purchases', body: {type: 'GOLD_1'}}),
  'accepts all friend requests': () => ({method: 'POST', path: '/core/friendRequests/accept/all'}),
  'ends a friendship': () => ({method: 'DELETE', path: '/core/friends/resident-1'}),
  'leaves the clan': (world, playerId) => ({
    method: 'POST',
    path: `/core/clans/byId/${ownClan(world, playerId, 'read').id}/leave`,
  }),
} satisfies Record<string, (world: World, playerId: string) => Deed>
export const DEEDS_ELSEWHERE = Object.keys(DEEDS)

/**
 * Asks the servers directly and not through the evening's line, so its weather neither delays nor
 * loses the request.
 */
export async function doElsewhere(world: World, playerId: string, name: string) {
  // Stands before the try: a failed sign-in reaches the caller, while a deed that throws is passed
  // over.
  const {idToken} = world.accounts.enterReady(playerId)
  try {
    // Inside the try, since already looking up the clan may fail.
    const {method, path, body}: Deed = DEEDS[name as keyof typeof DEEDS](world, playerId)
    const headers = {authorization: `Bearer ${idToken}`}
    await ask(world, {method, path, query: new URLSearchParams(), headers, read: async () => body})
  } catch {
    // Who is in no clan cannot leave one.
  }
}
