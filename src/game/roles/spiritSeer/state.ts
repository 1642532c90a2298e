/** Watches two players, and learns in the morning whether one of them has killed. */
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {seatAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import {severalPlayers} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {listedIn, matchingAll, otherLivingPlayer, livingPlayerWhile} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isDay} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Holds at most two players. `showsResult` reads this same choice by day, so the ids must outlast
 * the night in which they were picked.
 */
const watched = severalPlayers('spirit-seer-target-ids', 'SPIRIT_SET_SELECTED_PLAYERS', {
  max: 2,
  among: livingPlayerWhile(canPerformNightAction),
})
/**
 * One answer for both watched players: if one of the two has killed, both seats show true, and
 * nothing tells which of them it was.
 */
const KEY_TARGETS_KILLED = game.key<boolean>('spirit-seer-targets-killed')

const setState = game.sets('SPIRIT_SEER_SET_STATE', {targets: watched.KEY_PLAYER_IDS, killed: KEY_TARGETS_KILLED})
/**
 * Clears the choice and its result together. An old result left behind would appear by day on the
 * newly chosen players. It becomes undefined and not false, because false means that neither has
 * killed.
 */
export const newNightStarted = () => setState({targets: NO_IDS, killed: undefined})

/**
 * By day the result is shown on watched players who are still alive, and only while the own player
 * lives.
 */
const showsResult = matchingAll(listedIn(watched.targetIds), livingPlayerWhile(allOf(selfIsAlive, isDay)))
/** Undefined until the server has given a result: no result does not mean innocent. */
export const playerMayHaveKilled =
  (playerId: string): Query<boolean | undefined> =>
  state =>
    showsResult(playerId)(state) ? KEY_TARGETS_KILLED(state) : undefined

const deselectHint = (): Question => ({
  title: strings.role_spirit_seer_name,
  msg: strings.role_spirit_seer_sus_used,
  positiveBtnText: strings.common_deselect,
  negativeBtnText: strings.common_ok,
  image: 'spirit_seer_select_target',
  hintId: roleHintIds.SPIRIT_SEER_SELECTION_HINT,
})

export const watch = seatAbility({
  when: canPerformNightAction,
  targets: otherLivingPlayer,
  choice: watched,
  // Only taking back a choice gives a question; choosing a player returns undefined.
  question: ({isDeselect}) => (isDeselect ? deselectHint() : undefined),
  // The same message goes out for choosing and for taking back, with nothing in it to tell them
  // apart.
  send: ({playerId}) => send('spirit-seer-watch', {playerId}),
  sound: SOUNDS.SPIRIT_SEER_SELECT,
  deselectSound: SOUNDS.SPIRIT_SEER_SELECT,
})

/**
 * A server snapshot writes to the same two keys as the local reset, so it replaces the local
 * choice.
 */
export const events = {
  'spirit-seer-state': setState,
} satisfies RoleState['events']
