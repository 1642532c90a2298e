/** The creator program: each player can support one creator. */
import {text} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import {valueIn} from '../body.ts'
import {perWorld, type World} from '../world.ts'
import {iso} from './profile.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'

/**
 * The codes must be in capitals, because the route turns what the player types into capitals:
 * `howl` finds `HOWL`.
 */
const CREATORS = new Map([
  ['HOWL', 'Howling Hazel'],
  ['SEER', 'The Sleepless Seer'],
])
/**
 * Keyed by player, so a new pledge replaces the earlier one.
 */
const pledges = perWorld(() => new Map<string, object>())

/**
 * An unknown code is refused before anything is stored, so a mistyped one leaves the present
 * pledge alone.
 */
function pledge(world: World, playerId: string, code: string) {
  const creatorName = CREATORS.get(code)
  if (!creatorName) throw new Refusal(404, 'No creator has this code')
  pledges(world).set(playerId, {code, creatorName, pledgeTime: iso(world.now())})
  return pledges(world).get(playerId)
}
forVeteran((world, {id}) => void pledge(world, id, 'SEER'))

export const creatorRoutes = signedIn('/core/creatorProgram', {
  GET: {'/pledge': ({id}, {world}) => pledges(world).get(id)},
  PUT: {'/pledge': ({id}, {world, body}) => pledge(world, id, valueIn(body, 'code', text).toUpperCase())},
  DELETE: {'/pledge': ({id}, {world}) => void pledges(world).delete(id)},
})
