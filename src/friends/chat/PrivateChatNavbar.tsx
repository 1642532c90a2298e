/*
 * Draws the bar above a private chat from the partner, an optional friend request and the window
 * size. The request decides the mode: without one the bar offers gifts and the favourite mark,
 * with one it offers the answers to that request in the footer. The presses dispatch operations or
 * push a screen, and what they change comes back through the props and queries. Refusing answers
 * also close the chat through the onClose handed down from the parent, while accepting leaves it
 * open.
 */
import {StyleSheet, View} from 'react-native'
import {HOUR} from '~/base/durations'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SEND_GIFT_STEP_1} from '~/base/screenIds'
import {dateText, labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {PrivateChatButtonInviteToClan} from '~/clans/requests/PrivateChatButtonInviteToClan'
import {FriendsFavouriteIcon} from '~/friends/components/marks'
import {
  friendRequestBlock,
  friendRequestDelete,
  friendsRequestAccept,
  friendsRequestDecline,
} from '~/friends/operations/friendRequests'
import {markFriendAsFavourite, unmarkFriendAsFavourite} from '~/friends/operations/friends'
import {answerRequest, orAlert, showStatsModalForFriend} from '~/friends/operations/listActions'
import type {Friend} from '~/friends/records/friend'
import type {FriendRequest} from '~/friends/records/friendRequest'
import {hintIds} from '~/intros/ids'
import {showHintAlert} from '~/intros/operations'
import {featureFlag} from '~/settings/featureFlags/state'
import {useBusy} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {ChatNavbar, chatToolStyle} from '~/ui/chat/ChatNavbar'
import {LevelIcon} from '~/ui/indicators/Progress'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'

/**
 * Checks in order: online, no known time, then the age of the last visit. The age is counted in
 * elapsed hours and not in calendar days. The current time is a parameter, so a caller can pass a
 * fixed one.
 */
export function lastOnlineText(friend: Friend, now = Date.now()) {
  const {lastOnline, username} = friend
  // A friend who is online but invisible falls through to the lines below and is described by the
  // last visit, so the invisibility is kept here.
  if (friend.isOnline && !friend.isInvisible()) return strings.formatString(strings.common_online, username)
  // Without a time there is nothing to subtract from, so this must come before the hours are
  // computed.
  if (!lastOnline) return strings.friends_offline
  // Rounded down to whole hours: a visit 90 minutes ago gives 1 and reads as today, one 30 hours
  // ago gives 30 and reads as yesterday, one 49 hours ago keeps its date.
  const hours = Math.floor((now - lastOnline.getTime()) / HOUR)
  let day = dateText(lastOnline)
  if (hours <= 24) day = strings.common_today
  else if (hours <= 48) day = strings.common_yesterday
  return labelled(strings.common_player_last_online, day)
}

interface PrivateChatNavbarProps {
  readonly partner: Friend
  /**
   * Undefined when no request is open between the two players. Its presence switches the footer
   * and the tools, so it must be cleared once the request is settled for the gift and favourite
   * buttons to appear.
   */
  readonly request: FriendRequest | undefined
  /**
   * True when the own player received the request and may accept, decline or block; false when the
   * own player sent it and can merely take it back.
   */
  readonly selfIsRequestTarget: boolean
  /**
   * True when the chat stands beside the friends list instead of filling a screen of its own.
   */
  readonly isPanel: boolean
  readonly onClose: () => void
}

/** The partner, and what can be done with them: as labelled buttons in wide windows, as icons in small ones. */
export function PrivateChatNavbar({partner, request, selfIsRequestTarget, isPanel, onClose}: PrivateChatNavbarProps) {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  // Gifts are offered only when no request is open. The footer button and the small icon both
  // depend on this, so the two layouts agree.
  const canGive = !request
  // Shared by the wide button and the small icon. The whole friend record travels as the screen's
  // parameter, not just the id.
  const sendGift = () => void NavigationService.push(SCREEN_SEND_GIFT_STEP_1, {friend: partner})
  const showProfile = () => dispatch(showStatsModalForFriend(partner))
  // The footer exists in wide windows, and in small ones just for a request, whose answers need
  // their labels at any size. In a small window without a request this is falsy and no empty
  // padded row is drawn.
  const buttons = (isLarge || request) && (
    <View style={styles.buttons}>
      {isLarge && <PrivateChatButtonInviteToClan playerId={partner.id} style={styles.button} />}
      {request && <RequestButtons {...{request, selfIsRequestTarget, onClose}} />}
      {isLarge && canGive && (
        <MainButton
          medium
          icon={{name: 'gift'}}
          title={strings.gift_shop_title}
          onPress={sendGift}
          style={styles.button}
        />
      )}
      {isLarge && (
        <MainButton
          medium
          icon={{name: 'user'}}
          title={strings.common_career}
          onPress={showProfile}
          style={styles.button}
        />
      )}
    </View>
  )
  // The children are the icon tools. The clan invitation and the gift appear here exactly when the
  // footer leaves them out, so neither is shown twice. The level opens the same profile as the
  // career button and is therefore the way to it in small windows. Focus is requested just for a
  // panel with a request waiting for the own player's answer.
  return (
    <ChatNavbar
      icon={<ProfileIconImage profileIconInfo={partner.profileIconInfo} size={isLarge ? 46 : 38} />}
      title={partner.username}
      subtitle={lastOnlineText(partner)}
      isPanel={isPanel}
      onClose={onClose}
      takesFocus={isPanel && selfIsRequestTarget}
      footer={buttons}
    >
      {!request && <FriendsFavouriteButton friend={partner} />}
      {!isLarge && <PrivateChatButtonInviteToClan playerId={partner.id} style={chatToolStyle} />}
      {canGive && !isLarge && (
        <ThemedIcon
          name="gift"
          size={22}
          onPress={sendGift}
          accessibilityLabel={strings.gift_shop_title}
          containerStyle={chatToolStyle}
        />
      )}
      {partner.level !== undefined && (
        <LevelIcon level={partner.level} width={34} onPress={showProfile} containerStyle={styles.level} />
      )}
    </ChatNavbar>
  )
}

function FriendsFavouriteButton({friend}: {readonly friend: Friend}) {
  const dispatch = useDispatch()
  const isFavourite = !!friend.favourite
  // The operation is picked from the mark as it was at this render: a favourite is unmarked,
  // another friend is marked. The toggle can be missing, which is why both calls below use the
  // optional form.
  const [isBusy, toggle] = useBusy(() =>
    dispatch(orAlert((isFavourite ? unmarkFriendAsFavourite : markFriendAsFavourite)(friend.id))),
  )
  const press = () => {
    // Removing the mark needs no explanation, so it skips the hint and runs at once.
    if (isFavourite) return toggle?.()
    const hint = {
      title: strings.common_favourites,
      msg: strings.friends_add_favourite_info,
      negativeBtnText: strings.common_cancel,
    }
    // Marking runs as the callback of the hint, so the explanation comes before the change and the
    // hint's id identifies it.
    dispatch(showHintAlert(hint, hintIds.FRIENDS_FAVOURITE, () => toggle?.()))
  }
  return (
    <Touchable
      onPress={press}
      accessibilityLabel={isFavourite ? strings.friends_unfavorite : strings.friends_favorite}
      style={chatToolStyle}
    >
      {isBusy ? <ThemedActivityIndicator /> : <FriendsFavouriteIcon size={22} isFriend={isFavourite} />}
    </Touchable>
  )
}

/**
 * Shows one button to the sender of a request and up to three to its receiver.
 */
function RequestButtons({
  request,
  selfIsRequestTarget,
  onClose,
}: {
  request: FriendRequest
  selfIsRequestTarget: boolean
  onClose: () => void
}) {
  const dispatch = useDispatch()
  // Read before the early return below, because hooks must run in the same order on each render
  // even though the sender's view has no use for the flag.
  const canBlock = useQuery(featureFlag('antiHarassmentEnabled'))
  // For the answers after which there is nobody left to chat with: delete, block and decline. The
  // chat closes first and does not wait for the answer. The parameter takes its type from the
  // delete operation, so another answer passed here must have the same signature.
  const end = (answer: typeof friendRequestDelete) => {
    onClose()
    return dispatch(answerRequest(request, answer))
  }
  if (!selfIsRequestTarget)
    return (
      <MainButton
        medium
        title={strings.friends_remove}
        onPress={() => end(friendRequestDelete)}
        style={styles.button}
      />
    )
  // Accepting goes around the helper above and does not call onClose, so the conversation can go
  // on with the new friend.
  return (
    <>
      {canBlock && (
        <MainButton
          medium
          title={strings.friends_block}
          onPress={() => end(friendRequestBlock)}
          style={styles.button}
        />
      )}
      <MainButton
        medium
        title={strings.friends_decline}
        onPress={() => end(friendsRequestDecline)}
        style={styles.button}
      />
      <MainButton
        medium
        isFilled
        title={strings.friends_accept}
        onPress={() => dispatch(answerRequest(request, friendsRequestAccept))}
        style={styles.button}
      />
    </>
  )
}

/**
 * The growing buttons share the width of a row, and wrapping moves those that do not fit to the
 * next one, which long translations may need.
 */
const styles = StyleSheet.create({
  level: {marginHorizontal: 6},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 12, paddingBottom: 8},
  button: {flexGrow: 1},
})
