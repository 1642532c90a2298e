/*
 * Lets the player look for others by name and ask them to be friends. One result of
 * `usePlayerSearch` serves both the field and the list of hits, so what is typed and what is shown
 * stay together. Each hit asks the store how its player relates to the own one, and that relation
 * decides both its look and what a press does: a known player opens the career profile, a stranger
 * brings up a question before anything is sent.
 */
import {StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SEARCH_FRIEND} from '~/base/screenIds'
import type {Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {PlayerSearchResults, usePlayerSearch} from '~/friends/components/PlayerSearch'
import {friendsAdd} from '~/friends/operations/friendRequests'
import {orAlert, showCareerProfile} from '~/friends/operations/listActions'
import type {PlayerSearchView} from '~/friends/records/playerSearchView'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {featureFlag} from '~/settings/featureFlags/state'
import {SearchField} from '~/ui/inputs/SearchField'
import {KeyboardAvoidingViewPadded} from '~/ui/layout/layout'
import {Navbar} from '~/ui/layout/Navbar'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {Screen} from '~/ui/layout/Screen'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {themedStyles} from '~/ui/theme'

export function SearchFriendScreen() {
  const search = usePlayerSearch()
  return (
    <Screen id={SCREEN_SEARCH_FRIEND} panel width={620} header={<Navbar title={strings.friends_find} withBorder />}>
      <KeyboardAvoidingViewPadded style={sheet.fill}>
        <View style={sheet.field}>
          <SearchField autoFocus {...search.field} />
        </View>
        <PlayerSearchResults search={search} prompt={strings.search_friend} draw={player => <Hit player={player} />} />
      </KeyboardAvoidingViewPadded>
    </Screen>
  )
}

/**
 * The first relation that holds wins, in the order self, friend, pending. The returned key names
 * the subtitle, and undefined means that the player can be asked.
 */
const relationTo =
  (id: string): Query<TextKey | undefined> =>
  state => {
    if (id === ownPlayerId(state)) return 'friend_search_status_self'
    if (KEY_FRIENDS(state).some(friend => friend.id === id)) return 'friend_search_status_friend'
    // Only the target is compared, so somebody who has sent a request to the player is not shown
    // as pending and can still be added from here.
    return KEY_FRIEND_REQUESTS(state).some(({target}) => target?.id === id) ? 'friend_search_status_pending' : undefined
  }

function Hit({player}: {readonly player: PlayerSearchView}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // The id of a found player can be missing, while the query and the actions need a string.
  const {id = '', username} = player
  const relation = useQuery(relationTo(id))
  const withChat = useQuery(featureFlag('friendRequestChatEnabled'))
  const showProfile = () => dispatch(showCareerProfile(id, {withChat}))
  const askToAdd = () =>
    dispatch(
      showAlert({
        title: strings.friends_request_received_title,
        msg: strings.formatString(strings.friend_search_add, username),
        positiveBtnText: strings.common_yes,
        // Nothing is sent until the player confirms; the extra button opens the career profile
        // instead.
        handlePositive: () => dispatch(orAlert(friendsAdd(id, username))),
        buttons: [{title: strings.common_career, onPress: showProfile}],
        negativeBtnText: strings.common_cancel,
      }),
    )
  return (
    <View style={styles.hit}>
      <PlayerRow
        player={player}
        subtitle={relation && strings[relation]}
        marks={!relation && <ThemedIcon name="user-plus" size={16} accent />}
        onPress={relation ? showProfile : askToAdd}
      />
    </View>
  )
}

const sheet = StyleSheet.create({fill: {flex: 1}, field: {paddingHorizontal: 14, paddingTop: 16}})
const useStyles = themedStyles(({look}) => ({
  hit: {borderRadius: 16, backgroundColor: look.card, boxShadow: `0px 3px 0px ${look.cardEdge}`},
}))
