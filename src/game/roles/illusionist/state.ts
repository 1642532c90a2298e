/** Deludes a player each night. During a discussion, kills all the deluded at once. */
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {not, sameItems, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {showHintModal} from '~/game/operations/hints'
import {seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {ask} from '~/game/roles/kit/ask'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {except, killablePlayer, listedIn, livingPlayerWhile, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformDayAction, canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playerIsAlive} from '~/game/state/queries/people'
import {gameIsRunning, isDayDiscussionOnly} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/**
 * sameItems compares by content, so a new array with the same ids does not count as a change.
 */
const KEY_DELUDED_PLAYER_IDS = game.key('illusionist-deluded-ids', NO_IDS, sameItems)
export const target = lastingPlayer('illusionist-target-ids', 'ILLUSIONIST_SET_TARGET_ID', {
  among: livingPlayerWhile(selfIsAlive),
})

/**
 * Writes into target's own key, so one event fills both the nightly choice and the list of the
 * deluded.
 */
const setState = game.sets('ILLUSIONIST_SET_STATE', {
  targetPlayerId: target.KEY_PLAYER_ID,
  deludedIds: KEY_DELUDED_PLAYER_IDS,
})

export const playerIsDeluded = matchingAll(listedIn(KEY_DELUDED_PLAYER_IDS), livingPlayerWhile(selfIsAlive))
/**
 * The dead may stay in the list but do not count: if p1 is dead and p2 alive the answer is true,
 * and an empty list gives false.
 */
const hasDeludedPlayers: Query<boolean> = state => KEY_DELUDED_PLAYER_IDS(state).some(id => playerIsAlive(id)(state))
const KILLING = 'kill'
const {requested, isRequested} = openRequests('illusionist', setState)
/**
 * Used twice, by the button and again on confirmation. The open request keeps a second kill from
 * being sent after the first.
 */
const canKill = allOf(canPerformDayAction, isDayDiscussionOnly, hasDeludedPlayers, not(isRequested(KILLING)))

/**
 * Players who are already deluded are no targets, so a night is not spent on them twice.
 */
export const delude = seatAbility({
  when: canPerformNightAction,
  targets: matchingAll(killablePlayer, except(playerIsDeluded)),
  choice: target,
  send: ({playerId}) => send('illusionist-delude', {playerId}),
  sound: SOUNDS.ILLUSIONIST_SELECT,
  deselectSound: SOUNDS.ILLUSIONIST_SELECT,
})

/** The game may have moved on while the question was open; then the player is told why nobody dies. */
const killOrExplain: Operation = (dispatch, getState) => {
  // One snapshot serves all the checks, so the reason given fits the state in which the kill was
  // refused.
  const state = getState()
  const title = strings.common_kill
  // If p1 is deluded but voting has begun, the last branch explains the phase. If only the time
  // for acting is over, neither reason applies and nothing is shown.
  if (canKill(state)) {
    // When send reports failure, no request is recorded, so the button stays usable and no sound
    // is played.
    if (!send('illusionist-kill')) return
    dispatch(requested({id: KILLING}))
    void SoundEffectsManager.playEffect(SOUNDS.ARSONIST_IGNITE)
  } else if (!hasDeludedPlayers(state)) dispatch(showHintModal(title, strings.role_illusionist_kill_delude_first))
  else if (!isDayDiscussionOnly(state))
    dispatch(showHintModal(title, strings.role_illusionist_kill_discussion_phase_only))
}

/**
 * The question itself asks only for a running game. With canKill there, a late confirmation could
 * not reach killOrExplain and its reasons.
 */
const askToKill = (): Operation => (dispatch, getState) => {
  // Read on each press. With the flag off the spread adds nothing, so the question has no hint id.
  const canSkipQuestion = featureFlag('season33RoleQOLEnabled')(getState())
  dispatch(
    ask({
      title: strings.common_kill,
      msg: strings.role_illusionist_kill_targets,
      positiveBtnText: strings.common_kill,
      image: 'illusionist_kill_sticker',
      ...(canSkipQuestion && {hintId: roleHintIds.ILLUSIONIST_KILL_HINT, ignoresHintSetting: true}),
      can: gameIsRunning,
      act: killOrExplain,
    }),
  )
}
/**
 * press holds the function itself; calling it gives the operation to dispatch.
 */
export const killDeluded: BarAbility = {isEnabled: canKill, press: askToKill}

/**
 * Called without an id this clears the target. The choice is stored without a day, so it would
 * otherwise stay into the next phase.
 */
export const newPhaseStarted = () => target.targetSelected()

export const events = {
  'illusionist-state': setState,
} satisfies RoleState['events']
