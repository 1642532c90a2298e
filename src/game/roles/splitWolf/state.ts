/** Binds itself to a player: in the first nights, or by the newer rules at any time. */
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_PHASE_TRANSITION_REMOVED} from '~/game/dialogIds'
import {followsInstigator, outsideOwnBand} from '~/game/roles/juniorWerewolf/targets'
import {armedAbility} from '~/game/roles/kit/ability'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformAction} from '~/game/state/queries/effects'
import {isPresident, playerIsWerewolf} from '~/game/state/queries/bonds'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {featureFlag} from '~/settings/featureFlags/state'

const isReworked = featureFlag('splitWolfRework2Active')
/**
 * Starts at 0, so by the older rules nothing can be bound before the server has sent the number of
 * nights.
 */
const KEY_REMAINING_NIGHTS = game.key('split-wolf-remaining-nights', 0)
const setRemainingNights = game.sets('SPLIT_WOLF_SET_REMAINING_NIGHTS', {remainingNights: KEY_REMAINING_NIGHTS})
const target = lastingPlayer('split-wolf-target-id', 'SPLIT_WOLF_SET_TARGET_ID')
const selection = switchOfDay('split-wolf-split-selected-day', 'SPLIT_WOLF_SPLIT_SELECTED_DAY')

/**
 * `canPerformAction` is needed under both sets of rules. The older ones also require night and a
 * night left: with 1 remaining, binding works at night but not by day, and with 0 not at all.
 */
const canSplit = allOf(
  canPerformAction,
  state => isReworked(state) || (isNight(state) && KEY_REMAINING_NIGHTS(state) > 0),
)
/** By the newer rules it stays armed from one day to the next. */
const isArmed: Query<boolean> = state => (isReworked(state) ? !!selection.key(state) : selection.isOn(state))
const outsidePack = matchingAll(otherLivingPlayer, except(playerIsWerewolf), except(isPresident))

/**
 * Takes over the switch of the day but replaces its `isOn`. By the newer rules any stored day
 * counts as armed, so a selection made on day 2 still holds on day 3.
 */
export const bind = armedAbility({
  armed: {...selection, isOn: isArmed},
  when: canSplit,
  // The set of targets is picked each time the test runs, not once at load, because
  // `followsInstigator` depends on the state.
  targets: playerId => state => (followsInstigator(state) ? outsideOwnBand : outsidePack)(playerId)(state),
  choice: target,
  // Carries the same message as the undo in `showBond`.
  send: ({playerId}) => send('split-wolf-bind', {playerId}),
})

/** Explains the bond, and offers to undo it while that is possible. */
export const showBond =
  (playerId: string): Operation =>
  (dispatch, getState) => {
    // A query, not a value: it is asked when the dialog opens and again when the button is
    // pressed. The phase may have changed in between, or the bond may have moved to another
    // player.
    const canUndo = allOf(canSplit, bind.playerIsSelected(playerId))
    // The local choice is cleared only if `send` returns something truthy. Otherwise the bond
    // stays visible, since the request to undo it did not go out.
    const undo = () => {
      if (canUndo(getState()) && send('split-wolf-bind', {playerId})) dispatch(target.select([]))
    }
    // When undoing is not possible the spread adds nothing, and the dialog has only its confirming
    // button.
    dispatch(
      // Not an alert: a touch beside one counts as its negative button, and would undo the bond.
      showModal(MODAL_PHASE_TRANSITION_REMOVED, {
        title: strings.role_split_wolf_name,
        msg: strings.role_split_wolf_bind_hint_rework,
        hintImage: pictureSource('splitwolf_bind_bar'),
        positiveBtnText: strings.common_ok,
        staysOpenOnTouchBeside: true,
        ...(canUndo(getState()) && {negativeBtnText: strings.common_deselect, handleNegative: undo}),
      }),
    )
  }

/**
 * The message calls the bound player `playerId`, while the stored choice expects `targetPlayerId`.
 */
export const events = {
  'split-wolf-state': ({playerId, remainingNights}) => [
    target.setState({targetPlayerId: playerId}),
    setRemainingNights({remainingNights}),
  ],
} satisfies RoleState['events']
