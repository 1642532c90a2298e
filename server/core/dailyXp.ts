/** Games bring only so much experience a day. */
import {DAY} from '~/base/durations'
import {perPlayer, type World} from '../world.ts'
import {iso} from './profile.ts'

export const MOST_XP_A_DAY = 5000

const earnedToday = perPlayer((_, _playerId: string) => ({day: 0, xp: 0}))
const dayOf = (world: World) => Math.floor(world.now() / DAY)
export function setXpToday(world: World, playerId: string, xp: number) {
  Object.assign(earnedToday(world, playerId), {day: dayOf(world), xp})
}

/** How much of it counts, and, once the day's limit is reached, when there is more. */
export function countTowardsDay(world: World, playerId: string, xp: number) {
  const today = earnedToday(world, playerId)
  if (today.day !== dayOf(world)) setXpToday(world, playerId, 0)
  const counted = Math.min(xp, MOST_XP_A_DAY - today.xp)
  today.xp += counted
  return {counted, resetTime: today.xp < MOST_XP_A_DAY ? undefined : iso((today.day + 1) * DAY)}
}
