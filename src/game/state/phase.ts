/** Night and day, and the time that is left. */
import {set, update, type Query} from '~/base/store'
import type {GamePhase} from '~/game/protocol/ids'
import {KEY_FULL_SCREEN_CHAT_TYPE, KEY_SHOW_CHAT} from '~/game/state/chatView'
import {game} from '~/game/state/slice'

export const KEY_PHASE = game.key<GamePhase>('phase')
/** A night and the day after it have the same number; 0 before the first night. */
export const KEY_DAY = game.key('day', 0)
/** The animation that leads over to this phase; nothing for the plain one. */
export const KEY_TRANSITION = game.key<string>('transition')
export const KEY_PHASE_SECONDS_LEFT = game.key<number>('phase-seconds-left')
export const KEY_PHASE_TIMER_START_SECONDS = game.key<number>('phase-timer-start-seconds')
/** In milliseconds, like `Date.now()`. */
export const KEY_PHASE_TIMER_START_TIME = game.key<number>('phase-timer-start-time')
export const KEY_PHASE_ACTION_TIME_IS_OVER = game.key('phase-action-time-is-over', false)

/** The living are taken back to the seats; the dead go on reading. */
export const phaseChanged = game.on<{phase: GamePhase; day?: number | undefined; isAlive?: boolean}>(
  'GAME_SET_PHASE_CHANGED',
  (state, {phase, day, isAlive}) => {
    const next = set(set(set(state, KEY_PHASE, phase), KEY_DAY, day), KEY_FULL_SCREEN_CHAT_TYPE, undefined)
    return isAlive ? set(next, KEY_SHOW_CHAT, false) : next
  },
)
export const transitionSet = game.sets('GAME_SET_TRANSITION', {transition: KEY_TRANSITION})
/** Without `startSeconds` and `startTime` the countdown that runs goes on. */
export const phaseTimeUpdated = game.on<{seconds: number; startSeconds?: number; startTime?: number}>(
  'GAME_UPDATE_PHASE_TIME',
  (state, {seconds, startSeconds, startTime}) => {
    const next = update(
      set(state, KEY_PHASE_SECONDS_LEFT, seconds),
      KEY_PHASE_TIMER_START_SECONDS,
      old => startSeconds ?? old,
    )
    return startTime ? set(next, KEY_PHASE_TIMER_START_TIME, startTime) : next
  },
)
export const phaseActionTimeIsOverSet = game.sets('GAME_SET_PHASE_ACTION_TIME_IS_OVER', {
  isOver: KEY_PHASE_ACTION_TIME_IS_OVER,
})

/** Whether a stored day number is today's: what holds for one day is stored as its number and needs no end. */
export const isToday =
  (day: Query<number | undefined>): Query<boolean> =>
  state => {
    const stored = day(state)
    return stored !== undefined && stored === KEY_DAY(state)
  }

/** In seconds: from here on the countdown is red. */
export const SHORT_TIME = 10
export const timeIsShort: Query<boolean> = state => {
  const left = KEY_PHASE_SECONDS_LEFT(state) ?? 0
  return left > 0 && left <= SHORT_TIME
}

/** For that long a tap may still be meant for what the last phase had there. */
const SETTLING = 2000
/** Around the end of a phase. It depends on the time, so no view can subscribe to it. */
export const phaseIsChanging: Query<boolean> = state =>
  KEY_PHASE_ACTION_TIME_IS_OVER(state) || Date.now() - (KEY_PHASE_TIMER_START_TIME(state) ?? 0) < SETTLING
