/** The code with which a player proves to support that the account is theirs. */
import {randomInt} from 'node:crypto'
import {DAY} from '~/base/durations'
import {perWorld, type World} from '../world.ts'
import {iso} from './profile.ts'
import {signedIn} from './signedIn.ts'

/**
 * Keeps one code per player in each world. Reading hands out the stored code until it expires and
 * then issues a new one, while refreshing replaces it at once.
 */
const pins = perWorld(() => new Map<string, {readonly code: string; readonly expireTime: string}>())

function issue(world: World, playerId: string) {
  // The upper bound of randomInt is exclusive, so codes run from 100000 to 999999 and have six
  // digits.
  const pin = {code: String(randomInt(100_000, 1_000_000)), expireTime: iso(world.now() + 7 * DAY)}
  pins(world).set(playerId, pin)
  return pin
}

export const supportPinRoutes = signedIn('/core', {
  GET: {
    '/supportPins'({id}, {world}) {
      const pin = pins(world).get(id)
      return pin && Date.parse(pin.expireTime) > world.now() ? pin : issue(world, id)
    },
  },
  POST: {'/supportPins/refresh': ({id}, {world}) => issue(world, id)},
})
