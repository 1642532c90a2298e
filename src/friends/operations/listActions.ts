/** What the friends list, the search and the chat's bar do with a player: the questions they ask, and their failures. */
import {latest} from '~/base/answers'
import {Logger} from '~/base/logger'
import {
  type FrameData,
  hideModal,
  showAlert,
  showError,
  showModal,
  showOnFailure,
  type DialogButton,
} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME, SCREEN_PRIVATE_CHAT} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {MODAL_CUSTOM_GAME_PASSWORD} from '~/customgames/dialogIds'
import {friendApi} from '~/friends/api'
import {closeFriendsDrawer} from '~/friends/operations/drawer'
import {
  friendRequestDelete,
  friendsAdd,
  friendsRequestAccept,
  friendsRequestDecline,
} from '~/friends/operations/friendRequests'
import {friendRemove, markFriendsAsFavourite, unmarkFriendsAsFavourite} from '~/friends/operations/friends'
import {openPrivateChat} from '~/friends/operations/privateChat'
import type {Friend} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import type {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {isClanChatInDrawer, KEY_DRAWER, KEY_SELECTION, requestBusy, selectionCleared} from '~/friends/state/drawer'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {hintIds} from '~/intros/ids'
import {showHintAlert} from '~/intros/operations'
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {featureFlag} from '~/settings/featureFlags/state'
import {addBlockedPlayer} from '~/support/operations/blockedPlayers'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'

/**
 * The boolean says whether the operation succeeded, so several attempts can be folded into one and
 * orAlert has something to judge by.
 */
type Attempt = Operation<Promise<boolean>>

/** Runs an operation and tells the player when it has failed, unless an alert has told why. */
export const orAlert = (operation: Attempt, reload?: Operation<unknown>) =>
  showOnFailure(operation, showError(strings.friends_action_failed), reload)

/**
 * Accepting, declining and withdrawing differ only in the operation handed in as the answer. The
 * request is marked busy first and the mark is lifted once the answer is known, for false as well
 * as for true, so a failed request can be answered again.
 */
export const answerRequest =
  (request: FriendRequest, answer: (request: FriendRequest) => Attempt): Operation<Promise<boolean>> =>
  async dispatch => {
    const id = request.id ?? ''
    dispatch(requestBusy({id, isBusy: true}))
    const isDone = await dispatch(orAlert(answer(request)))
    dispatch(requestBusy({id, isBusy: false}))
    return isDone
  }

/**
 * Picks the requests whose target is the own player and declines them in parallel. One false makes
 * the whole result false, though the others stay declined. With nothing to decline the result is
 * true, because every() holds for an empty list. No alert is raised here.
 */
export const declineAllRequests = (): Attempt => async (dispatch, getState) => {
  const received = FriendRequest.getTargetRequests(ownPlayerId(getState()) ?? '', KEY_FRIEND_REQUESTS(getState()))
  const results = await Promise.all(received.map(request => dispatch(friendsRequestDecline(request))))
  return results.every(Boolean)
}

/**
 * Like declining all, the removals run side by side and a single failure does not undo the rest:
 * with results true, false, true two friends are gone and the answer is false.
 */
const removeFriends =
  (ids: readonly string[]): Attempt =>
  async dispatch => {
    const results = await Promise.all(ids.map(id => dispatch(friendRemove(id))))
    return results.every(Boolean)
  }

/**
 * Nothing is removed until the positive button is pressed. The negative button runs onCancel,
 * which lets the profile that asked come back.
 */
const confirmRemoval =
  (friend: Friend, onCancel: () => void): Operation =>
  (dispatch, getState) =>
    dispatch(
      showAlert({
        title: strings.friends_remove,
        msg: strings.formatString(strings.friends_remove_confirm, friend.username),
        positiveBtnText: strings.friends_remove,
        // The drawer's state is taken at the moment of consent and compared by identity in
        // leaveChat, which is handed to friendRemove. If the state has been replaced in between,
        // or the drawer shows the clan chat, it is left alone.
        handlePositive() {
          const drawer = KEY_DRAWER(getState())
          const leaveChat = () => {
            // A drawer that has been opened since stays open.
            if (drawer === KEY_DRAWER(getState()) && !isClanChatInDrawer(getState())) dispatch(closeFriendsDrawer())
            // Goes back only from the chat with this very friend; a player who has moved to
            // another screen, or to another chat, stays there.
            if (NavigationService.isScreenInForeground(SCREEN_PRIVATE_CHAT, {friendId: friend.id}))
              NavigationService.back()
          }
          return dispatch(orAlert(friendRemove(friend.id, leaveChat)))
        },
        negativeBtnText: strings.common_cancel,
        handleNegative: onCancel,
      }),
    )

/** A profile with the buttons that fit the relation: remove a friend, answer or withdraw a request, ask a stranger. */
export const showCareerProfile =
  (playerId: string, {withChat = false} = {}): Operation =>
  (dispatch, getState) => {
    const own = ownPlayerId(getState())
    const friend = KEY_FRIENDS(getState()).find(({id}) => id === playerId)
    // A request may run in either direction, so it is matched by the side that is not the own
    // player.
    const request = KEY_FRIEND_REQUESTS(getState()).find(each => each.otherSide(own)?.id === playerId)
    // Makes a button handler that hides the profile before the operation runs, so a question or
    // failure alert it raises does not have to compete with the profile.
    const closing = (operation: Operation<unknown>) => () => {
      dispatch(hideModal(MODAL_PROFILE))
      return dispatch(operation)
    }
    // Stays a plain OK without a handler unless a received request turns it into the accept button
    // below.
    const dialog: FrameData = {positiveBtnText: strings.common_ok}
    const buttons: DialogButton[] = []
    // The order of the branches matters: friendship wins over a request that may still be listed.
    // After a cancelled removal the profile is built afresh from the state of that moment, with
    // the same withChat.
    if (friend) {
      const comeBack = () => dispatch(showCareerProfile(playerId, {withChat}))
      buttons.push({title: strings.friends_remove, onPress: closing(confirmRemoval(friend, comeBack))})
    } else if (request?.target?.id === playerId) {
      // The shown player is the target, so the request was sent by the own player and can only be
      // withdrawn, which needs friendRequestDelete rather than a decline.
      buttons.push({title: strings.friends_remove, onPress: closing(answerRequest(request, friendRequestDelete))})
    } else if (request) {
      // Here the other side has asked. Accepting takes the main button, declining an extra one,
      // and cancel leaves the request unanswered.
      dialog.positiveBtnText = strings.friends_accept
      dialog.handlePositive = closing(answerRequest(request, friendsRequestAccept))
      dialog.negativeBtnText = strings.common_cancel
      buttons.push({title: strings.friends_decline, onPress: closing(answerRequest(request, friendsRequestDecline))})
    } else if (playerId !== own) {
      // The own profile falls through all branches and gets no extra button for a relation.
      buttons.push({title: strings.friends_add, onPress: closing(orAlert(friendsAdd(playerId)))})
    }
    const hasRequestChat = featureFlag('friendRequestChatEnabled')(getState())
    // Chat is offered only if the caller asks for it. A friend qualifies at once, a pending
    // request only with the feature flag on, and a stranger not at all.
    if (withChat && (friend || (request && hasRequestChat)))
      buttons.push({title: strings.common_chat, onPress: closing(openPrivateChat(friend ?? request))})
    dispatch(showModal(MODAL_PROFILE, {...dialog, buttons, playerId}))
  }

/**
 * Leaves withChat at its default of false, so the profile opened from here has no chat button.
 */
export const showStatsModalForFriend =
  (friend: Friend): Operation =>
  dispatch => {
    hideKeyboard()
    dispatch(showCareerProfile(friend.id))
  }

export const showFriendRequestModal =
  (request: FriendRequest): Operation =>
  (dispatch, getState) => {
    const {id = '', username = ''} = request.originator ?? {}
    // The flag changes the wording alone: block and mute both end in addBlockedPlayer.
    const saysBlock = featureFlag('antiHarassmentEnabled')(getState())
    const blockText = saysBlock ? strings.friends_block : strings.common_mute
    // Shared by the decline button and the block confirmation, so both ways go through the busy
    // mark and the failure alert of answerRequest.
    const decline = () => dispatch(answerRequest(request, friendsRequestDecline))
    // Only prepares the second question. It appears when the block button dispatches it, and the
    // player is blocked after confirming there.
    const confirmBlock = showAlert({
      msg: saysBlock ? strings.common_block_msg : strings.common_mute_msg,
      positiveBtnText: blockText,
      handlePositive: () => dispatch(orAlert(addBlockedPlayer(id, decline))),
      negativeBtnText: strings.common_cancel,
    })
    dispatch(
      showAlert({
        title: strings.friends_request_title,
        msg: strings.formatString(strings.friends_request_msg, username),
        positiveBtnText: strings.friends_accept,
        handlePositive: () => dispatch(answerRequest(request, friendsRequestAccept)),
        buttons: [
          {title: strings.common_career, onPress: () => dispatch(showCareerProfile(id))},
          {title: blockText, onPress: () => dispatch(confirmBlock)},
          {title: strings.friends_decline, onPress: decline},
        ],
      }),
    )
  }

/**
 * One instance serves all calls of watchGame. With one for each call, a later choice could not
 * supersede the check of an earlier one.
 */
const passwordChecks = latest()
/** Leads to the game that was chosen last. */
const watchGame =
  ({gameId = '', serverUrl = ''}: GameIdAndServerUrl): Attempt =>
  async dispatch => {
    // Taken before the request goes out, so that a slow answer does not pull a player who has
    // moved on into a game.
    const isStillHere = NavigationService.rememberPlace()
    const gameIdAndServerUrl = {gameId, serverUrl}
    const enter = (password?: string) =>
      NavigationService.reset(SCREEN_GAME, {spectate: true, gameIdAndServerUrl, password})
    // A rejected check is logged here instead of being thrown; the callback then takes a missing
    // game as the failure.
    const checking = friendApi.checkIfGameHasPassword({gameServerUrl: serverUrl, gameId}).catch(Logger.logFailure)
    // Set only when an answer without a game arrives while the player is still here. A check that
    // was left behind therefore yields true, and orAlert stays silent about it.
    let hasFailed = false
    await passwordChecks(checking, game => {
      if (!isStillHere()) return
      if (!game) hasFailed = true
      else if (game.hasPassword)
        dispatch(showModal(MODAL_CUSTOM_GAME_PASSWORD, {gameIdAndServerUrl, passwordEntered: enter}))
      else void enter()
    })
    return !hasFailed
  }

export const joinGameOfAFriend =
  (game: GameIdAndServerUrl): Operation =>
  (dispatch, getState) => {
    // Decides which note about the chat is appended to the question; the way into the game is the
    // same.
    const mayLackChat = featureFlag('tournamentSettingsForCustomGameActive')(getState())
    const chatInfo = mayLackChat ? strings.spectator_info_msg_maybe_no_death_chat : strings.spectator_info_msg
    const question = {
      title: strings.common_spectate,
      msg: `${strings.friends_watch_msg}\n\n${chatInfo}`,
      positiveBtnText: strings.common_spectate,
      negativeBtnText: strings.common_cancel,
    }
    // The game is checked and entered from the callback given to the hint alert, not before.
    dispatch(showHintAlert(question, hintIds.SPECTATE_JOIN_HINT, () => dispatch(orAlert(watchGame(game)))))
  }

export const confirmMassRemoval = (): Operation => (dispatch, getState) => {
  // Read when the question opens, so the number in the warning and the friends removed are the
  // same even if the selection changes while the alert is up.
  const ids = KEY_SELECTION(getState())
  dispatch(
    showAlert({
      title: strings.common_warning,
      msg: strings.formatString(strings.friends_mass_remove_warning, ids.length),
      positiveBtnText: strings.friends_remove,
      handlePositive() {
        // The selection goes as soon as the player agrees, before the outcome is known; friends
        // whose removal fails are not selected again.
        dispatch(selectionCleared())
        void dispatch(orAlert(removeFriends(ids)))
      },
      negativeBtnText: strings.common_cancel,
    }),
  )
}

/**
 * Unlike the mass removal, this asks nothing first and hands the clearing of the selection to the
 * marking operation as a callback. The clearing compares the list by identity, so even a new list
 * with the same ids is kept.
 */
export const markSelection =
  (isFavourite: boolean): Attempt =>
  (dispatch, getState) => {
    const mark = isFavourite ? markFriendsAsFavourite : unmarkFriendsAsFavourite
    const ids = KEY_SELECTION(getState())
    // Others may have been selected meanwhile.
    const clear = () => ids === KEY_SELECTION(getState()) && dispatch(selectionCleared())
    return dispatch(orAlert(mark(ids, clear)))
  }
