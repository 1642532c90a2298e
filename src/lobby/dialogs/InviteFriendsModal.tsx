/*
 * Builds the tabbed dialog from which players are invited to the current game. The friends tab
 * loads friends and friend requests, puts accepted and pending people into one list and narrows it
 * by the search term, while the clan tab draws a list that is read ready-made. Both tabs use the
 * same row, which derives from the store where its player stands and picks a subtitle and control
 * to match. Pressing a control only dispatches an operation, so a row changes when the store does
 * and holds no state of its own.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {FriendsFavouriteIcon, PlayerStatusIcon} from '~/friends/components/marks'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import type {Friend} from '~/friends/records/friend'
import {playerStatus} from '~/friends/records/playerStatus'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS, sortedFriends} from '~/friends/state/friends'
import {featureHooks} from '~/game/operations/featureHooks'
import {cancelGameInvite, inviteToGame} from '~/game/operations/lobby'
import {KEY_GAME_INVITED_FRIENDS, KEY_GAME_UNINVITED_FRIENDS} from '~/game/state/lobby'
import {playerAndSpecsAsObject} from '~/game/state/queries/people'
import {isConnected} from '~/game/state/rules'
import {usePollWithoutPush} from '~/notifications/usePollWithoutPush'
import {featureFlag} from '~/settings/featureFlags/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {TabbedListDialog} from '~/ui/dialog/TabbedListDialog'
import {matchesSearch, NoResults, SearchField} from '~/ui/inputs/SearchField'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {Icon} from '~/ui/pictures/Icon'
import {useTheme} from '~/ui/theme'

type Standing = 'joined' | 'invited' | 'withdrawn' | 'busy' | 'free'
/**
 * Undefined for somebody who is not a friend, such as a clan mate, so callers must allow for that.
 */
const friendOf =
  (id: string): Query<Friend | undefined> =>
  state =>
    KEY_FRIENDS(state).find(friend => friend.id === id)

/**
 * The first match wins, so the order of the checks matters. Somebody connected reads as joined
 * even while an invited entry for them remains, and an invited friend whose status is DND still
 * reads as invited, which keeps the withdraw control reachable. A clan mate who is no friend has
 * no status here and comes out as free.
 */
const standingOf =
  (id: string): Query<Standing> =>
  state => {
    if (isConnected(playerAndSpecsAsObject(state)[id])) return 'joined'
    if (KEY_GAME_INVITED_FRIENDS(state)[id]) return 'invited'
    if (KEY_GAME_UNINVITED_FRIENDS(state)[id]) return 'withdrawn'
    return friendOf(id)(state)?.playerStatus === playerStatus.DND ? 'busy' : 'free'
  }

/** Without the id a row opens no profile, which would take this dialog's place. */
const labelOf = ({username, clanTag, profileIconInfo}: Friend) => ({username, clanTag, profileIconInfo})

function InviteRow({player}: {readonly player: Friend}) {
  const {id, username} = player
  const dispatch = useDispatch()
  const {look} = useTheme()
  const standing = useQuery(standingOf(id))
  // Looked up again by id because a row may also be given a clan mate. The favourite and status
  // marks are drawn only when this finds a friend.
  const friend = useQuery(friendOf(id))
  const askToWithdraw = () =>
    dispatch(
      showAlert({
        msg: strings.cancel_invite_player,
        negativeBtnText: strings.common_no,
        positiveBtnText: strings.lobby_invite_withdraw,
        // Runs only from the positive button, so the other answer leaves the invitation as it is.
        handlePositive: () => dispatch(cancelGameInvite(id)),
      }),
    )
  const invite = () => dispatch(inviteToGame(id))
  // All five variants are built on every render and the standing picks one, so a new Standing
  // needs an entry here or the destructuring fails. Withdrawn and busy have no control, hence no
  // second invitation from such a row. A level that is missing or not a number becomes NaN or 0,
  // fails the comparison with 0 and leaves the subtitle out.
  const {subtitle, right} = {
    joined: {subtitle: strings.lobby_invite_joined, right: <Icon name="check" size={22} color={look.success} />},
    invited: {
      subtitle: strings.common_invited,
      right: (
        <Icon
          name="times"
          size={24}
          color={look.danger}
          onPress={askToWithdraw}
          accessibilityLabel={strings.formatString(strings.lobby_invite_withdraw_name, username)}
        />
      ),
    },
    withdrawn: {subtitle: strings.lobby_invite_withdrawn, right: null},
    busy: {subtitle: strings.lobby_invite_busy, right: null},
    free: {
      subtitle: Number(player.level) > 0 ? strings.formatString(strings.level_label, player.level) : undefined,
      right: (
        <MainButton
          medium
          title={strings.common_invite}
          accessibilityLabel={strings.formatString(strings.lobby_invite_name, username)}
          onPress={invite}
        />
      ),
    },
  }[standing]
  return (
    <PlayerRow
      player={labelOf(player)}
      subtitle={subtitle}
      right={right}
      marks={
        friend && (
          <>
            {friend.favourite && <FriendsFavouriteIcon size={14} />}
            <PlayerStatusIcon status={friend.playerStatus} lastOnline={friend.lastOnline} />
          </>
        )
      }
    />
  )
}

function FriendsTab() {
  const dispatch = useDispatch()
  const load = useLoad(getFriendsAndFriendRequests())
  // Somebody may say yes while the dialog is open.
  usePollWithoutPush(() => dispatch(getFriendsAndFriendRequests()))
  const [term, setTerm] = useState('')
  const self = useQuery(ownPlayerId)
  const friends = useQuery(sortedFriends)
  const requests = useQuery(KEY_FRIEND_REQUESTS)
  // Pending requests do not count here: one friend and five requests give no search field, two
  // friends do once the flag is on.
  const hasSearch = useQuery(featureFlag('season31ChangesEnabled')) && friends.length > 1
  // Keeps the other side of each request: the target when the player sent it, otherwise the
  // originator. A request lacking that side yields an empty array, which flatMap drops.
  const pending = requests.flatMap(({originator, target}) => (originator?.id === self ? target : originator) ?? [])
  // Friends come before pending people. Filtering keeps the same objects, and the list relies on
  // that: it recognises a pending person by identity, so copying the players here would give them
  // an invite button.
  const shown = [...friends, ...pending].filter(({username}) => matchesSearch(term, username))
  return (
    <View style={{flex: 1, minHeight: 0, gap: 8}}>
      {hasSearch && <SearchField value={term} onChangeText={setTerm} />}
      <LoadState load={load} hasData={friends.length + pending.length > 0}>
        <List
          items={shown}
          keyOf={({id}) => id}
          draw={player =>
            pending.includes(player) ? (
              <PlayerRow player={labelOf(player)} subtitle={strings.friends_pending} />
            ) : (
              <InviteRow player={player} />
            )
          }
          empty={term ? <NoResults term={term} /> : <EmptyState text={strings.friends_no_friend_to_invite} />}
        />
      </LoadState>
    </View>
  )
}

export function InviteFriendsModal() {
  // A missing list leaves only the friends tab, whereas an empty one still adds the clan tab with
  // its empty text.
  const clanMates = useQuery(featureHooks().clanMates)
  const tabs = [{key: 'friends', title: strings.common_friends, content: <FriendsTab />}]
  if (clanMates)
    tabs.push({
      key: 'clan',
      title: strings.common_clan,
      content: (
        <List
          items={clanMates}
          keyOf={({id}) => id}
          draw={player => <InviteRow player={player} />}
          empty={<EmptyState text={strings.lobby_no_clan_mates} />}
        />
      ),
    })
  return <TabbedListDialog title={strings.lobby_invite_title} tabs={tabs} />
}
