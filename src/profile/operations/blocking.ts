/*
 * Tells whether a player is blocked and changes it, with texts that follow the
 * antiHarassmentEnabled flag. The confirmation reads the state once as it opens, takes its title,
 * question and button from that, and passes the opposite value on to setBlocked, which shows an
 * error if the change fails.
 */
import {showAlert, showError, showOnFailure} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {featureFlag} from '~/settings/featureFlags/state'
import {addBlockedPlayer, removeBlockedPlayer} from '~/support/operations/blockedPlayers'
import {blockedPlayerIds} from '~/support/state/blockedPlayers'

export const isBlocked =
  (playerId: string): Query<boolean> =>
  state =>
    blockedPlayerIds(state).has(playerId)

/** Before the anti-harassment rules, blocking was called muting. */
export const blockButtonText =
  (playerId: string): Query<string> =>
  state => {
    const blocks = featureFlag('antiHarassmentEnabled')(state)
    if (isBlocked(playerId)(state)) return blocks ? strings.friends_unblock : strings.common_unmute
    return blocks ? strings.friends_block : strings.common_mute
  }

export const setBlocked =
  (playerId: string, blocked: boolean): Operation<Promise<void>> =>
  async dispatch => {
    const change = blocked ? addBlockedPlayer(playerId) : removeBlockedPlayer(playerId)
    await dispatch(showOnFailure(change, showError(strings.profile_not_saved)))
  }

/** Asks, then blocks a player or unblocks a blocked one. */
export const confirmToggleBlocked =
  (playerId: string, username = ''): Operation =>
  (dispatch, getState) => {
    // Read before the alert opens, not when its button is pressed: the button then does what its
    // text says, even if the list changes in between.
    const wasBlocked = isBlocked(playerId)(getState())
    const blocks = featureFlag('antiHarassmentEnabled')(getState())
    const action = blockButtonText(playerId)(getState())
    // Only the questions for undoing are formatted with the username; those for blocking and
    // muting are shown as they are.
    const undoQuestion = blocks ? strings.unblock_player_deprecated : strings.unmute_player_deprecated
    const question = blocks ? strings.common_block_msg : strings.common_mute_msg
    dispatch(
      showAlert({
        title: wasBlocked ? action : undefined,
        msg: wasBlocked ? strings.formatString(undoQuestion, username) : question,
        positiveBtnText: action,
        // A player who was blocked gets false here and is removed from the list, one who was not
        // gets true and is added.
        handlePositive: () => dispatch(setBlocked(playerId, !wasBlocked)),
        negativeBtnText: strings.common_cancel,
      }),
    )
  }
