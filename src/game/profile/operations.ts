/** A player's profile within a game, and its buttons. */
import {showAlert, showError, showModal, showOnFailure, type DialogButton} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {friendsAcceptByTargetId, friendsAdd, friendsRequestDecline} from '~/friends/operations/friendRequests'
import {friendRemove} from '~/friends/operations/friends'
import {FriendRequest} from '~/friends/records/friendRequest'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {MODAL_GAME_PROFILE, MODAL_REPORT_PLAYER} from '~/game/dialogIds'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {playerById} from '~/game/state/queries/people'
import {playersAreAnonymous} from '~/game/state/queries/status'
import {blockButtonText, isBlocked, setBlocked} from '~/profile/operations/blocking'
import {KEY_PROFILE_PLAYER} from '~/profile/state/profile'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * Gives the buttons for the first case that fits: answer this player's request, add them, remove
 * them, or none.
 */
const friendButtons =
  (playerId: string): Operation<readonly DialogButton[]> =>
  (dispatch, getState) => {
    const friends = KEY_FRIENDS(getState())
    const requests = KEY_FRIEND_REQUESTS(getState())
    const request = FriendRequest.sentBy(playerId, requests)
    // Makes a press handler; nothing is dispatched until the button is pressed. The operation must
    // resolve to a boolean.
    const orError = (operation: Operation<Promise<boolean>>) => () =>
      dispatch(showOnFailure(operation, showError(strings.profile_not_saved)))

    // Stands before the check for adding, so that an open request is answered with accept or
    // decline.
    if (request)
      return [
        {title: strings.friends_request_title, onPress: orError(friendsAcceptByTargetId(playerId))},
        {title: strings.friends_request_decline, onPress: orError(friendsRequestDecline(request))},
      ]
    if (FriendRequest.canAddFriend(playerId, friends, requests))
      return [{title: strings.friends_add, onPress: orError(friendsAdd(playerId))}]
    // Neither a request, nor addable, nor a friend to remove: no button.
    if (!FriendRequest.canDeleteFriend(playerId, friends)) return []
    return [{title: strings.friends_remove, onPress: orError(friendRemove(playerId))}]
  }

/** The older button. With `enhancedProfileBlockingEnabled` the profile has its own. */
const muteButton =
  (playerId: string): Operation<readonly DialogButton[]> =>
  (dispatch, getState) => {
    if (featureFlag('enhancedProfileBlockingEnabled')(getState())) return []
    // Only prepared here. It is dispatched when the button is pressed for somebody who isn't
    // blocked yet.
    const confirm = showAlert({
      msg: strings.common_mute_msg,
      positiveBtnText: strings.common_mute,
      handlePositive: () => dispatch(setBlocked(playerId, true)),
      negativeBtnText: strings.common_cancel,
    })
    return [
      {
        title: blockButtonText(playerId)(getState()),
        // Looks up the block anew at each press, while the title above is fixed when the buttons
        // are made. Blocking asks first, unblocking happens at once.
        onPress: () => (isBlocked(playerId)(getState()) ? dispatch(setBlocked(playerId, false)) : dispatch(confirm)),
      },
    ]
  }

/**
 * Gathers the buttons and opens the profile dialog with them. The order of the pushes is the order
 * in the list: mute, report, friends. One's own profile gets none of the three.
 */
export const showCareerProfile =
  (playerId: string, gameLogId?: string): Operation =>
  (dispatch, getState) => {
    const state = getState()
    const isSelf = playerId === ownPlayerId(state)
    const isAnonymous = playersAreAnonymous(state)
    // Set only in an anonymous game, and undefined even there if the player isn't known to it.
    const fakeUsername = isAnonymous ? playerById(playerId)(state)?.username : undefined
    // Spectators can't report from the game they watch, but with a `gameLogId` they can.
    const canReport = !selfIsSpectator(state) || !!gameLogId
    const report = () => {
      // Read when the button is pressed, not when the dialog opens, so the report gets the profile
      // that is in the store by then.
      const player = KEY_PROFILE_PLAYER(getState())
      dispatch(
        showModal(MODAL_REPORT_PLAYER, {
          player,
          gameLogId,
          fakeUsername,
        }),
      )
    }

    const buttons: DialogButton[] = []
    if (!isSelf) buttons.push(...dispatch(muteButton(playerId)))
    if (!isSelf && canReport) buttons.push({title: strings.common_report, onPress: report})
    // Anonymous games offer no friend buttons, though muting and reporting remain possible.
    if (!isSelf && !isAnonymous) buttons.push(...dispatch(friendButtons(playerId)))
    const positiveBtnText = strings.common_ok
    dispatch(showModal(MODAL_GAME_PROFILE, {playerId, fakeUsername, buttons, positiveBtnText}))
  }
