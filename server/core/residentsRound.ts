import {MINUTE} from '~/base/durations'
import type {World} from '../world.ts'
import {villagers} from './villagers.ts'

const ROUND = 20 * MINUTE

/** The game that some neighbours who are here play among themselves. It is dealt only when somebody comes to watch. */
export function residentsRound(world: World) {
  const now = world.now()
  const regulars = villagers(world).neighbours.filter((_, index) => index % 3 === 2)
  return {
    server: 'games',
    gameId: `residents-${Math.floor(now / ROUND)}`,
    playerIds: regulars.filter(({profile}) => Date.parse(profile.lastOnline) >= now).map(({id}) => id),
  }
}
