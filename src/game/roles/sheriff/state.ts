/** Watches players at night, and learns suspects when one of them is killed. */
import {not, sameItems, set, UNCHANGED, type Query} from '~/base/store'
import {seatAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import {playerNames} from '~/game/roles/kit/names'
import type {RoleState} from '~/game/roles/kit/role'
import {listedIn, matchingAll, otherLivingPlayer, livingPlayerWhile} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/**
 * This is a query, so it has to be called with the state, and a change of the flag takes effect
 * without rebuilding the choice.
 */
const sheriffReworkActive = featureFlag('sheriffReworkActive')

export const watched = severalPlayers('sheriff-target-player-ids', 'SHERIFF_TARGET_SELECTED', {
  // With the flag on two players can be watched. With it off no limit is set here, and the end of
  // the choice comes from resultEndsChoice instead.
  max: state => (sheriffReworkActive(state) ? 2 : Infinity),
  dayKey: 'sheriff-target-day',
  among: livingPlayerWhile(allOf(selfIsAlive, isNight)),
})
/**
 * Defaults to the shared empty list, so readers can call list methods on it without a check for
 * undefined.
 */
const KEY_LAST_RESULT = game.key('sheriff-last-result', NO_IDS, sameItems)
const KEY_LAST_RESULT_PLAYER_IDS = game.key('sheriff-last-result-targetPlayerIds', NO_IDS, sameItems)
const KEY_AVAILABLE_NIGHT_RESULTS_DAY = game.key<number>('sheriff-available-night-results-day')
const KEY_AVAILABLE_NIGHT_RESULTS_VICTIM_IDS = game.key('sheriff-available-night-results-victim-ids', NO_IDS, sameItems)

/**
 * The day goes into the watched choice's own day key, not a separate one. A result therefore also
 * dates the choice, which resultEndsChoice relies on.
 */
const setResult = game.sets('SHERIFF_SET_LAST_RESULT_DAY', {
  day: watched.KEY_CHOSEN_DAY,
  result: KEY_LAST_RESULT,
  targetPlayerIds: KEY_LAST_RESULT_PLAYER_IDS,
})
const setAvailableNightResults = game.sets('SHERIFF_SET_NIGHT_RESULTS_AVAILABLE', {
  day: KEY_AVAILABLE_NIGHT_RESULTS_DAY,
  victimIds: KEY_AVAILABLE_NIGHT_RESULTS_VICTIM_IDS,
})
/**
 * Clears the picks and the last result in a single state change. The days and the night results
 * stay, as those are compared with today when read.
 */
export const newNightStarted = game.on('SHERIFF_NEW_NIGHT_STARTED', state =>
  set(set(state, watched.KEY_PLAYER_IDS, NO_IDS), KEY_LAST_RESULT, NO_IDS),
)

/**
 * True only when the list holds two different ids. An empty list and a pair such as ['a', 'a']
 * both give false, ['a', 'b'] gives true.
 */
const hasSuspects: Query<boolean> = state => KEY_LAST_RESULT(state).some((id, _, [first]) => id !== first)
/**
 * The second condition ignores the seat: either the whole list counts as suspects or no seat is
 * marked.
 */
export const playerIsSus = matchingAll(listedIn(KEY_LAST_RESULT), () => hasSuspects)
/**
 * The victims' ids may outlive their night, so the mark also needs the stored day to be today.
 */
export const playerHasNightResults = matchingAll(listedIn(KEY_AVAILABLE_NIGHT_RESULTS_VICTIM_IDS), () =>
  allOf(selfIsAlive, isNight, isToday(KEY_AVAILABLE_NIGHT_RESULTS_DAY)),
)
export const suspiciousPlayerNames = playerNames(KEY_LAST_RESULT)
export const resultTargetPlayerNames = playerNames(KEY_LAST_RESULT_PLAYER_IDS)

/**
 * Applies only with the flag off: once today's result names two different suspects, watch is
 * closed. With the flag on a result never closes it.
 */
const resultEndsChoice = allOf(not(sheriffReworkActive), hasSuspects, isToday(watched.KEY_CHOSEN_DAY))

export const watch = seatAbility({
  when: allOf(canPerformNightAction, not(resultEndsChoice)),
  targets: otherLivingPlayer,
  choice: watched,
  send: ({playerId}) => send('sheriff-watch', {playerId}),
  sound: SOUNDS.SHERIFF_SELECT,
})

/**
 * When a snapshot leaves out victimIds, their day is left unchanged too, otherwise an old list
 * would pass for today's. In a result, the pair of single ids wins only if both are present; with
 * one or none, suspectIds is used.
 */
export const events = {
  'sheriff-state': ({day, targetPlayerIds, victimIds, suspectIds, resultPlayerIds}) => [
    watched.setState({day, targetPlayerIds}),
    setAvailableNightResults({day: victimIds === UNCHANGED ? UNCHANGED : day, victimIds}),
    setResult({day, result: suspectIds, targetPlayerIds: resultPlayerIds}),
  ],
  'sheriff-result': ({day, sus1PlayerId, sus2PlayerId, suspectIds, targetPlayerIds}) =>
    setResult({day, targetPlayerIds, result: sus1PlayerId && sus2PlayerId ? [sus1PlayerId, sus2PlayerId] : suspectIds}),
} satisfies RoleState['events']
