/** A player's profile within a game, and its buttons. */
import {succeeds} from '~/base/answers'
import {type Buttons, showAlert, showError, showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {friendsAcceptByTargetId, friendsAdd, friendsRequestDecline} from '~/friends/operations/friendRequests'
import {friendRemove} from '~/friends/operations/friends'
import {FriendRequest} from '~/friends/records/friendRequest'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {gameModalIds} from '~/game/dialogIds'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {playerById} from '~/game/state/queries/people'
import {isAnonymousPlayersEnabled} from '~/game/state/queries/status'
import {blockButtonText, isBlocked, setBlocked} from '~/profile/operations/blocking'
import {KEY_PROFILE_PLAYER} from '~/profile/state/profile'
import {featureFlag} from '~/settings/featureFlags/state'

const friendButtons =
  (playerId: string): Operation<Buttons> =>
  (dispatch, getState) => {
    const friends = KEY_FRIENDS(getState())
    const requests = KEY_FRIEND_REQUESTS(getState())
    const request = FriendRequest.canAcceptFriend(playerId, friends, requests)
    const orError = async (isDone: Promise<boolean>) => {
      if (!(await isDone)) dispatch(showError(strings.profile_not_saved))
    }
    // These two have told the player about a refusal, and resolve to nothing after any other failure.
    const ask = (operation: Operation<Promise<boolean | undefined>>) =>
      orError(dispatch(operation).then(result => result !== undefined))

    if (request) {
      return {
        neutral3BtnText: strings.friends_request_title,
        handleNeutral3: () => ask(friendsAcceptByTargetId(playerId)),
        neutral4BtnText: strings.friends_request_decline,
        handleNeutral4: () => orError(dispatch(friendsRequestDecline(request))),
      }
    }
    if (FriendRequest.canAddFriend(playerId, friends, requests))
      return {neutral3BtnText: strings.friends_add, handleNeutral3: () => ask(friendsAdd(playerId))}
    if (!FriendRequest.canDeleteFriend(playerId, friends)) return {}
    return {
      neutral3BtnText: strings.friends_remove,
      handleNeutral3: () => orError(succeeds(() => dispatch(friendRemove(playerId)))),
    }
  }

/** The older button. With `enhancedProfileBlockingEnabled` the profile has its own. */
const muteButton =
  (playerId: string): Operation<Buttons> =>
  (dispatch, getState) => {
    if (featureFlag('enhancedProfileBlockingEnabled')(getState())) return {}
    const confirm = showAlert({
      msg: strings.common_mute_msg,
      positiveBtnText: strings.common_mute,
      handlePositive: () => dispatch(setBlocked(playerId, true)),
      negativeBtnText: strings.common_cancel,
    })
    return {
      neutral1BtnText: blockButtonText(playerId)(getState()),
      handleNeutral1: () =>
        isBlocked(playerId)(getState()) ? dispatch(setBlocked(playerId, false)) : dispatch(confirm),
    }
  }

export const showCareerProfile =
  (playerId: string, gameLogId?: string): Operation =>
  (dispatch, getState) => {
    const state = getState()
    const isSelf = playerId === ownPlayerId(state)
    const isAnonymous = isAnonymousPlayersEnabled(state)
    const fakeUsername = isAnonymous ? playerById(playerId)(state)?.username : undefined
    const canReport = !selfIsSpectator(state) || !!gameLogId
    const report = () => {
      const player = KEY_PROFILE_PLAYER(getState())
      dispatch(
        showModal(gameModalIds.MODAL_REPORT_PLAYER, {
          player,
          gameLogId,
          fakeUsername,
        }),
      )
    }

    const buttons: Buttons = {positiveBtnText: strings.common_ok}
    if (!isSelf) Object.assign(buttons, dispatch(muteButton(playerId)))
    if (!isSelf && canReport) Object.assign(buttons, {neutral2BtnText: strings.common_report, handleNeutral2: report})
    if (!isSelf && !isAnonymous) Object.assign(buttons, dispatch(friendButtons(playerId)))
    dispatch(showModal(gameModalIds.MODAL_GAME_PROFILE, {...buttons, playerId, fakeUsername}))
  }
