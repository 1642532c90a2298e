/** Keeps one trap on a seat. It is ready from the night after it was placed. */
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import {lastingPlayer} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {livingPlayer, livingPlayerWhile} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The gate in `among` is tied to the own player being alive, so the choice depends on more than
 * the seat that was tapped.
 */
export const trap = lastingPlayer('beast-hunter-target-player-id', 'BEAST_HUNTER_SET_TRAP', {
  among: livingPlayerWhile(selfIsAlive),
})
/**
 * Undefined until a trap is placed or reported. trapIsFinished reads that as Infinity, so a trap
 * without a day is not finished.
 */
const KEY_SELECT_TARGET_DAY = game.key<number>('beast-hunter-target-day')

const buildTrap = game.sets('BEAST_HUNTER_BUILD_TRAP', {day: KEY_SELECT_TARGET_DAY})
const trapPlaced = game.sets('BEAST_HUNTER_TRAP_STATUS_SERVER', {
  playerId: trap.KEY_PLAYER_ID,
  day: KEY_SELECT_TARGET_DAY,
})

export const trappedId: Query<string | undefined> = state => trap.selectedIds(state)[0]
/**
 * A trap placed on day 3 gives 3 < 3 on that day and is still being built; on day 4 it gives 3 < 4
 * and is finished. With a game result the answer is false whatever the days.
 */
export const trapIsFinished: Query<boolean> = state =>
  !!trappedId(state) && !KEY_GAME_RESULT(state) && (KEY_SELECT_TARGET_DAY(state) ?? Infinity) < KEY_DAY(state)

const moveQuestion = (): Question => ({
  title: strings.role_beast_hunter_move_title,
  msg: strings.role_beast_hunter_move_msg,
  positiveBtnText: strings.common_move,
  image: 'beast_hunter_select',
})

export const placeTrap = armedAbility({
  armed: switchOfDay('beast-hunter-target-select-active-day', 'BEAST_HUNTER_SELECT_ACTIVE_DAY'),
  when: canPerformNightAction,
  targets: livingPlayer,
  choice: trap,
  armQuestion: state => (trapIsFinished(state) ? moveQuestion() : undefined),
  // Tonight's trap stays until another seat is tapped.
  armingDeselects: trapIsFinished,
  // A deselect goes out under the same message, with playerId undefined.
  send: ({playerId, isDeselect}) => send('beast-hunter-place-trap', {playerId: isDeselect ? undefined : playerId}),
  // Restarts the wait: a moved trap is unfinished again until KEY_DAY goes up.
  onSent: state => buildTrap({day: KEY_DAY(state)}),
  sound: SOUNDS.BEAST_HUNTER_BUILD,
})

/**
 * A finished trap is stored one day back, because trapIsFinished wants a day below the current
 * one: finished on day 4 becomes 3, and 3 < 4 holds. A day of 0 or undefined is passed on as it
 * is.
 */
export const events = {
  'beast-hunter-trap': ({playerId, finished, day}) => trapPlaced({playerId, day: day && finished ? day - 1 : day}),
} satisfies RoleState['events']
