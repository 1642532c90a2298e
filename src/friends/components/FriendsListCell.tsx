/** The rows of the friends list. Each reads its own state, so a change for one friend renders one row. */
import {memo} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {reuseEqual} from '~/base/reuseEqual'
import type {Operation} from '~/base/store'
import {timeAgo} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {KEY_PLAYER, ownPlayerId} from '~/core/state/ownPlayer'
import {FriendsFavouriteIcon, PlayerStatusIcon, statusMark} from '~/friends/components/marks'
import {MODAL_FRIENDS_PRIVACY_SETTINGS, MODAL_SORT_FRIENDS} from '~/friends/dialogIds'
import {friendsRequestAcceptAll} from '~/friends/operations/friendRequests'
import {
  declineAllRequests,
  joinGameOfAFriend,
  orAlert,
  showCareerProfile,
  showFriendRequestModal,
} from '~/friends/operations/listActions'
import {openPrivateChat} from '~/friends/operations/privateChat'
import {Friend} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {drawerChat, KEY_BUSY_REQUESTS, KEY_SELECTION, selectionToggled} from '~/friends/state/drawer'
import {friendsSortIsChanged, KEY_GAMES_OF_PLAYERS, type FriendsListRow} from '~/friends/state/friends'
import {KEY_UNREAD_PRIVATE_MESSAGES} from '~/friends/state/privateChat'
import {featureFlag} from '~/settings/featureFlags/state'
import {useBusy} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {LevelIcon} from '~/ui/indicators/Progress'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Tells the kinds of row apart in the same order as the list's key function: the two record
 * classes first, then plain objects by whether they have a subtitle. A new kind of row has to be
 * added in both places, or it ends up as the row with the answer buttons.
 */
export function FriendsListCell({row}: {readonly row: FriendsListRow}) {
  if (row instanceof Friend) return <FriendRow friend={row} />
  if (row instanceof FriendRequest) return <RequestRow request={row} />
  return 'subtitle' in row ? <Heading {...row} /> : <AnswerAll />
}

/**
 * The type picks the heading out of the union of rows, so its props follow the row's definition.
 * The status and sort buttons belong to the friends' heading alone.
 */
function Heading({subtitle, count, isFriends, color}: Extract<FriendsListRow, {subtitle: unknown}>) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // The own player may be missing from the state, in which case the status is undefined.
  const ownStatus = useQuery(state => KEY_PLAYER(state)?.playerStatus)
  const isSorted = useQuery(friendsSortIsChanged)
  // A count of 0 is still written as (0); just an undefined count leaves the brackets out. The
  // status button is 30 high and takes touches 7 further on each side, 30 + 14 = 44, which is the
  // heading's minimum height.
  return (
    <View style={styles.heading}>
      <ThemedText variant="caption" role="heading" secondary accent={!!color} style={styles.grow}>
        {count === undefined ? strings[subtitle] : `${strings[subtitle]} (${count})`}
      </ThemedText>
      {isFriends && (
        <>
          <Touchable
            accessibilityLabel={strings.your_status}
            onPress={() => dispatch(showModal(MODAL_FRIENDS_PRIVACY_SETTINGS))}
            hitSlop={7}
            style={styles.status}
          >
            <PlayerStatusIcon status={ownStatus} showStatusType />
            <ThemedText variant="small" secondary>
              {strings.your_status}
            </ThemedText>
          </Touchable>
          <ThemedIcon
            name="sort-amount-down-alt"
            size={18}
            accent={isSorted}
            accessibilityLabel={strings.friends_sort}
            onPress={() => dispatch(showModal(MODAL_SORT_FRIENDS))}
            containerStyle={styles.tool}
          />
        </>
      )}
    </View>
  )
}

/**
 * Accepts or declines all requests at once.
 */
function AnswerAll() {
  const styles = useStyles()
  const dispatch = useDispatch()
  // Both buttons share one busy state, so while either answer is under way both show it. The flag
  // passed on press decides which operation runs, and its failure is handled by the wrapper around
  // it.
  const [isBusy, answer] = useBusy((accepts: boolean) =>
    dispatch(orAlert(accepts ? friendsRequestAcceptAll() : declineAllRequests())),
  )
  return (
    <View style={styles.answers}>
      <MainButton
        medium
        title={strings.decline_all}
        loading={isBusy}
        onPress={() => answer?.(false)}
        style={styles.grow}
      />
      <MainButton
        medium
        isFilled
        title={strings.accept_all}
        loading={isBusy}
        onPress={() => answer?.(true)}
        style={styles.grow}
      />
    </View>
  )
}

/**
 * Goes by the mark first, so the text agrees with the icon on the portrait for the three active
 * states. Without one of them it tells how long ago the friend was seen. A status of OFFLINE skips
 * the time, and an empty time text also ends at the plain offline text.
 */
function presenceText({playerStatus: status, lastOnline}: Friend) {
  const mark = statusMark({status, lastOnline})
  if (mark === 'online') return strings.friends_online
  if (mark === 'play') return strings.player_status_play
  if (mark === 'busy') return strings.player_status_dnd
  return (status !== 'OFFLINE' && timeAgo(lastOnline)) || strings.friends_offline
}

/**
 * One press has two meanings. While something is selected it adds or removes this friend, and once
 * the last one is removed a press opens the chat again.
 */
const pressFriend =
  (friend: Friend): Operation =>
  (dispatch, getState) => {
    // The selection is read at the moment of the press and not at render, so the handler cannot
    // act on an old one.
    if (KEY_SELECTION(getState()).length) dispatch(selectionToggled({id: friend.id}))
    else void dispatch(openPrivateChat(friend))
  }

/** Every heartbeat moves the time of a friend who is online, which changes nothing in the row. */
function looksTheSame(before: Friend | undefined, after: Friend | undefined) {
  // Covers the same record on both sides and a missing one: two missing records are equal, a
  // missing and a present one are not. After this line both are present.
  if (before === after || !before || !after) return before === after
  // Puts the old time into the new record and compares the rest. A friend online at 12:00 and
  // again at 12:01 with nothing else changed counts as the same. For a friend who is not online a
  // new time does count, because the row may show it as text.
  return before.isOnline && after.isOnline && reuseEqual(before, after.copy({lastOnline: before.lastOnline})) === before
}

/**
 * The comparison at the end concerns the prop alone. A change in the queries below still renders
 * the row, which is how the selection, the open chat and a game reach it.
 */
const FriendRow = memo(
  function FriendRow({friend}: {readonly friend: Friend}) {
    const styles = useStyles()
    const dispatch = useDispatch()
    const {id, username, clanTag, level} = friend
    // Reduced to a yes or no for this friend, so that selecting somebody else leaves the result as
    // it was.
    const isSelected = useQuery(state => KEY_SELECTION(state).includes(id))
    const isChatOpen = useQuery(state => drawerChat(state) === id)
    // Undefined when no running game is known. A known one replaces the presence text and adds the
    // button for watching.
    const game = useQuery(state => KEY_GAMES_OF_PLAYERS(state)[id])
    const canSelect = useQuery(featureFlag('friendListMassActionsActive'))
    const showProfile = () => dispatch(showCareerProfile(id, {withChat: true}))
    // Without the flag for mass actions there is no long press, and so no way to start a selection
    // from this row. The highlight serves both the selection and the open chat; the check mark
    // tells them apart.
    return (
      <PlayerRow
        player={{username, clanTag}}
        subtitle={game ? strings.friends_in_game : presenceText(friend)}
        isHighlighted={isSelected || isChatOpen}
        icon={<Portrait player={friend} showsStatus onPress={showProfile} />}
        marks={friend.favourite && <FriendsFavouriteIcon size={15} />}
        onPress={() => dispatch(pressFriend(friend))}
        onLongPress={canSelect ? () => dispatch(selectionToggled({id})) : undefined}
        right={
          <>
            {isSelected && <ThemedIcon name="check-circle" size={20} accent />}
            <Unread playerId={id} />
            {game && (
              <Touchable
                accessibilityLabel={strings.formatString(strings.friends_watch, username)}
                onPress={() => dispatch(joinGameOfAFriend(game))}
                style={styles.tool}
              >
                <Picture name="spectator_popcorn_small" size={26} />
              </Touchable>
            )}
            {level !== undefined && <LevelIcon level={level} width={30} onPress={showProfile} />}
          </>
        }
      />
    )
  },
  (before, after) => looksTheSame(before.friend, after.friend),
)

/**
 * Draws a request of either direction, showing the player on the other side.
 */
const RequestRow = memo(
  function RequestRow({request}: {readonly request: FriendRequest}) {
    const dispatch = useDispatch()
    const own = useQuery(ownPlayerId)
    // A request may have no id, and the empty text stands in for it in the lookup.
    const isBusy = useQuery(state => KEY_BUSY_REQUESTS(state).includes(request.id ?? ''))
    const opensChat = useQuery(featureFlag('friendRequestChatEnabled'))
    const showsUnread = useQuery(featureFlag('season33QOLEnabled'))
    // Depends on the own id, since the same request shows its sender to the receiver and its
    // receiver to the sender.
    const other = request.otherSide(own)
    // Without another side there is no name or portrait to show, so the row stays empty. The
    // return stands after the hooks, which have to run on each render.
    if (!other) return null
    // With request chats switched on, both directions open the chat. Otherwise a received request
    // opens the dialog for it, and an own one leads to the other player's profile.
    const press = () => {
      if (opensChat) void dispatch(openPrivateChat(request))
      else dispatch(request.target?.id === own ? showFriendRequestModal(request) : showCareerProfile(other.id))
    }
    // The comparison after this function looks at the id and the two players only. A request whose
    // other fields change does not render again by itself, so a newly shown field has to be added
    // there.
    return (
      <PlayerRow
        player={{username: other.username, clanTag: other.clanTag}}
        subtitle={timeAgo(request.creationTime)}
        icon={<Portrait player={other} onPress={() => dispatch(showCareerProfile(other.id))} />}
        onPress={press}
        right={
          <>
            {showsUnread && <Unread playerId={other.id} />}
            {isBusy ? <ThemedActivityIndicator /> : <ThemedIcon name="chevron-right" size={14} disabled />}
          </>
        }
      />
    )
  },
  ({request: before}, {request: after}) =>
    before.id === after.id &&
    looksTheSame(before.originator, after.originator) &&
    looksTheSame(before.target, after.target),
)

/**
 * The status in the corner is left out for requests, whose rows do not pass the flag. The label
 * names the player, which tells the portraits apart for screen readers.
 */
function Portrait({player, showsStatus, onPress}: {player: Friend; showsStatus?: boolean; onPress: () => void}) {
  const styles = useStyles()
  return (
    <Touchable
      accessibilityLabel={strings.formatString(strings.friends_profile_of, player.username)}
      onPress={onPress}
      style={styles.portrait}
    >
      <ProfileIconImage profileIconInfo={player.profileIconInfo} size={40} />
      {showsStatus && (
        <View style={styles.corner}>
          <PlayerStatusIcon status={player.playerStatus} lastOnline={player.lastOnline} style={styles.ring} />
        </View>
      )}
    </Touchable>
  )
}

/**
 * Used by friends and requests alike, keyed by the player's id. The entry is reduced to a yes or
 * no, as the envelope shows no number; a missing entry counts as read.
 */
function Unread({playerId}: {readonly playerId: string}) {
  const hasUnread = useQuery(state => !!KEY_UNREAD_PRIVATE_MESSAGES(state)[playerId])
  return (
    hasUnread && (
      <View role="img" aria-label={strings.friends_unread}>
        <ThemedIcon name="envelope" size={18} accent />
      </View>
    )
  )
}

/**
 * The corner and the margins use start and end instead of left and right, so they swap sides in
 * languages written from right to left. The ring has the page's colour, which sets the status icon
 * off from the portrait it overlaps.
 */
const useStyles = themedStyles(({look}) => ({
  heading: {flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44, paddingTop: 10, paddingHorizontal: 8},
  grow: {flex: 1},
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 30,
    paddingHorizontal: 8,
    borderRadius: 15,
    backgroundColor: look.card,
  },
  tool: {width: 34, height: 34, alignItems: 'center', justifyContent: 'center'},
  answers: {flexDirection: 'row', gap: 8, padding: 8},
  portrait: {marginStart: 6, marginEnd: 4},
  corner: {position: 'absolute', end: -4, bottom: -3},
  ring: {backgroundColor: look.page},
}))
