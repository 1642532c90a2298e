/** Each day has its weather, which the day's first line announces. */
import {kill} from '../engine/deaths.ts'
import {addEffect, findEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {moveSeats, reveal} from '../engine/identity.ts'
import {sharedMemory} from '../engine/memory.ts'
import type {Rule} from '../engine/role.ts'

const FROZEN_SHARE = 0.2
const LIGHTNING_CHANCE = 0.5

/**
 * `atDawn` runs from `onDayStart` and `atDusk` from `onDayEnd`. Either may be missing, as both are
 * for the sun.
 */
interface Weather {
  readonly transition?: string
  readonly atDawn?: (game: Game) => unknown
  readonly atDusk?: (game: Game) => unknown
}
const weathers: {readonly [name: string]: Weather} = {
  sun: {},
  fog: {atDawn: game => addEffect(game, {kind: 'fogHidesVotes', during: 'day', hidesVote: true})},
  heatwave: {atDawn: game => game.setTimeLeft(game.settings.dayDiscussionDurationInMs / 2)},
  rain: {
    transition: 'PHASE_TRANSITION_RAIN',
    atDawn(game) {
      // Only living players whose role is not yet shown can be picked. Once there are none, the
      // rain does nothing.
      const washed = game.random.pick(game.living.filter(seat => !seat.shownRole))
      if (washed) reveal(game, washed, {mark: 'rain'})
    },
  },
  blizzard: {
    atDawn(game) {
      // Rounds up, so somebody freezes even at a small table: 16 living give 3.2 and thus 4
      // frozen, 3 living give 1.
      for (const target of game.random.shuffle(game.living).slice(0, Math.ceil(game.living.length * FROZEN_SHARE)))
        addEffect(game, {kind: 'frozen', target, during: 'day', blocks: true, mutes: true, barsVote: true})
    },
  },
  thunderstorm: {
    atDusk(game) {
      const struck = game.random.pick(game.living)
      if (struck && game.random.happens(LIGHTNING_CHANCE)) kill(game, struck, 'WEATHER_THUNDERSTORM')
    },
  },
  tornado: {atDusk: game => moveSeats(game, game.random.shuffle(game.living))},
}
/**
 * The starting value acts as the weather before the first, so the first draw is never sun.
 */
const forecast = sharedMemory('weather', () => ({today: 'sun'}))

export const weather: Rule = {
  onNightStart(game) {
    const sky = forecast(game)
    // Leaving out the current name keeps the same weather from coming twice running. It is drawn
    // at nightfall, so the dawn and dusk of the next day read the same name.
    sky.today = game.random.pick(Object.keys(weathers).filter(name => name !== sky.today))!
  },
  weather(game) {
    const name = forecast(game).today
    return {name, transition: weathers[name]!.transition}
  },
  onDayStart: game => weathers[forecast(game).today]!.atDawn?.(game),
  onDayEnd: game => weathers[forecast(game).today]!.atDusk?.(game),
  view(game) {
    // Effects of other kinds, and frozen ones without a target, become empty lists, which
    // `flatMap` drops.
    const playerIds = findEffects(game).flatMap(({kind, targetId}) => (kind === 'frozen' && targetId) || [])
    return {'game-player-effects': {frozenByBlizzard: {playerIds, day: game.day}}}
  },
}
