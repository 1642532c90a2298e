/** Finds players to invite to the own clan, by name or among the friends. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_CLAN_SEARCH_PLAYER} from '~/base/screenIds'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ClanMemberStatus} from '~/clans/records/clan'
import {showInviteModal} from '~/clans/requests/operations'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {PlayerSearchResults, usePlayerSearch} from '~/friends/components/PlayerSearch'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import type {Friend} from '~/friends/records/friend'
import type {PlayerSearchView} from '~/friends/records/playerSearchView'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {MainButton} from '~/ui/buttons/MainButton'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {SearchField} from '~/ui/inputs/SearchField'
import {Card} from '~/ui/layout/Card'
import {KeyboardAvoidingViewPadded} from '~/ui/layout/layout'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {Screen} from '~/ui/layout/Screen'
import {ThemedIcon} from '~/ui/pictures/Icon'

/**
 * Builds a store query for one player id. A friend request to that player counts as much as a
 * friendship, and a request without a target matches nobody who has an id.
 */
const countsAsFriend =
  (id: string): Query<boolean> =>
  state =>
    KEY_FRIENDS(state).some(friend => friend.id === id) ||
    KEY_FRIEND_REQUESTS(state).some(({target}) => target?.id === id)

/** For those who have an entry in the own clan: what their row says, and what a tap on it does. */
const ENTRY_TEXTS = {
  [ClanMemberStatus.ACCEPTED]: {mark: 'clan_player_is_member', notice: 'clan_player_already_in_clan'},
  [ClanMemberStatus.INVITED]: {mark: 'friends_pending', notice: 'clan_player_already_invited'},
  [ClanMemberStatus.JOIN_REQUESTED]: {mark: 'clan_member_asks', notice: 'clan_player_already_asks'},
} as const

/**
 * Both lists of the screen draw their rows with this, though they know different things about a
 * player.
 */
interface CandidateProps {
  player: PlayerSearchView | Friend
  /**
   * Given by the search results. Rows in the friends list leave it out and rely on the `clanTag`
   * of the friend.
   */
  clanName?: string | undefined
  /**
   * Set for search results only; among the friends the mark would stand on each row and say
   * nothing.
   */
  marksFriends?: boolean
}

function Candidate({player, clanName, marksFriends}: CandidateProps) {
  const dispatch = useDispatch()
  const {id = '', username, clanTag} = player
  const isFriend = useQuery(countsAsFriend(id))
  // The own clan is asked directly, because an invited or asking player has an entry there without
  // being a member. While the own clan is not loaded, this is `undefined` and only the clan name
  // and tag decide.
  const status = useQuery(state => KEY_OWN_CLAN(state)?.member(id)?.status)
  const entry = status && ENTRY_TEXTS[status]
  // All three must be absent. An invited player without a clan has an entry, so the row reads
  // `friends_pending` and a tap shows `clan_player_already_invited`. A member of another clan has
  // no entry; the row then shows the clan's name, if given, and a tap falls back on
  // `clan_player_already_in_clan`.
  const canBeInvited = !entry && !clanName && !clanTag

  // Parts that do not apply are `false` or `undefined` and are filtered out before joining, so the
  // dot appears only between two real notes, as for a friend who is already invited.
  const notes = [
    marksFriends && isFriend && strings.friend_search_status_friend,
    entry ? strings[entry.mark] : clanName,
  ]
  const showNotice = () =>
    dispatch(
      showAlert({
        title: strings.common_invite_clan,
        msg: strings.formatString(strings[entry?.notice ?? 'clan_player_already_in_clan'], username),
      }),
    )
  return (
    <Card flush>
      <PlayerRow
        player={player}
        subtitle={notes.filter(Boolean).join(' · ')}
        marks={canBeInvited && <ThemedIcon name="user-plus" size={16} accent />}
        onPress={canBeInvited ? () => dispatch(showInviteModal(id)) : showNotice}
      />
    </Card>
  )
}

function Friends() {
  const load = useLoad(getFriendsAndFriendRequests())
  const friends = useQuery(KEY_FRIENDS)
  // Friends who can be invited come first. Filtering twice keeps the order within each group: A
  // (tag), B, C (tag), D becomes B, D, A, C.
  const clanlessFirst = [...friends.filter(({clanTag}) => !clanTag), ...friends.filter(({clanTag}) => clanTag)]
  return (
    <LoadState
      load={load}
      hasData={friends.length > 0}
      failedTitle={strings.friends_load_failed}
      isEmpty={!friends.length}
      empty={strings.clan_invite_no_friends}
    >
      <List
        items={clanlessFirst}
        keyOf={({id}) => id}
        draw={friend => <Candidate player={friend} />}
        padding={14}
        gap={8}
      />
    </LoadState>
  )
}

export function SearchPlayerScreen() {
  const search = usePlayerSearch()
  // Chooses between the friends list and the search results; the search field stays in place for
  // both.
  const [isFriends, setIsFriends] = useState(false)
  // Typing leads back from the friends list to the results. It takes effect because `onChangeText`
  // is passed after `search.field` is spread, and so replaces the handler in there.
  const changeTerm = (term: string) => {
    setIsFriends(false)
    search.field.onChangeText(term)
  }
  // Clears the term through the search's own handler, since `changeTerm` would also switch the
  // friends list off. An old term therefore does not linger in the field above the friends.
  const showFriends = () => {
    hideKeyboard()
    search.field.onChangeText('')
    setIsFriends(true)
  }
  return (
    <Screen
      id={SCREEN_CLAN_SEARCH_PLAYER}
      panel
      width={620}
      header={<Navbar title={strings.clan_invite_players} withBorder />}
    >
      <KeyboardAvoidingViewPadded style={styles.fill}>
        <View style={styles.bar}>
          <SearchField autoFocus {...search.field} onChangeText={changeTerm} containerStyle={styles.fill} />
          {!isFriends && <MainButton medium title={strings.common_friends} onPress={showFriends} />}
        </View>
        {isFriends ? (
          <Friends />
        ) : (
          <PlayerSearchResults
            search={search}
            prompt={strings.clan_invite_search_prompt}
            draw={player => <Candidate player={player} clanName={player.clan} marksFriends />}
          />
        )}
      </KeyboardAvoidingViewPadded>
    </Screen>
  )
}

const styles = StyleSheet.create({
  fill: {flex: 1, minWidth: 0},
  bar: {flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 14, paddingTop: 16},
})
