import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {isFresh} from '~/base/loads'
import {modalActionCreators} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SEARCH_FRIEND} from '~/base/screenIds'
import type {Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {ownId} from '~/core/state/ownPlayer'
import {friendsAdd} from '~/friends/operations/friendRequests'
import {clearSearchPlayersByUsername, searchPlayersByUsername} from '~/friends/operations/friends'
import {orAlert, showCareerProfile} from '~/friends/operations/listActions'
import type {PlayerSearchView} from '~/friends/records/playerSearchView'
import {friendsSelectors, KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {canOpenPlayerProfile} from '~/profile/openPlayerProfile'
import {featureFlagSelectors} from '~/settings/featureFlags/state'
import {SearchField} from '~/ui/inputs/SearchField'
import {KeyboardAvoidingViewPadded} from '~/ui/layout/layout'
import {List} from '~/ui/layout/List'
import {EmptyState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {Screen} from '~/ui/layout/Screen'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {themedStyles} from '~/ui/theme'

/** From this length on, typing searches by itself. */
const AUTO_SEARCH_LENGTH = 5

export function SearchFriendScreen() {
  const dispatch = useDispatch()
  const players = useQuery(friendsSelectors.playerSearchResults)
  const [term, setTerm] = useState('')
  const [status, setStatus] = useState<'idle' | 'searching' | 'failed'>('idle')
  const lastSearch = useRef<number>(undefined)

  const search = async (name: string) => {
    lastSearch.current = Date.now()
    setStatus('searching')
    setStatus((await dispatch(searchPlayersByUsername(name.trim()))) ? 'idle' : 'failed')
  }
  const changeTerm = (next: string) => {
    setTerm(next)
    const isTooSoon = isFresh(lastSearch.current, config.friendsSearchTimeInSeconds * 1000)
    if (!next) {
      setStatus('idle')
      dispatch(clearSearchPlayersByUsername())
    } else if (next.length >= AUTO_SEARCH_LENGTH && !isTooSoon) void search(next)
  }

  return (
    <Screen id={SCREEN_SEARCH_FRIEND} width={620} header={<Navbar title={strings.friends_find} withBorder />}>
      <KeyboardAvoidingViewPadded style={sheet.fill}>
        <View style={sheet.field}>
          <SearchField
            autoFocus
            value={term}
            onChangeText={changeTerm}
            onSubmit={name => void search(name)}
            isSearching={status === 'searching'}
          />
        </View>
        {status === 'failed' ? (
          <EmptyState
            role="alert"
            picture="state_failed"
            title={strings.search_friend_failed}
            text={strings.load_failed_advice}
            action={{title: strings.common_try_again, onPress: () => search(term)}}
          />
        ) : (
          <List
            items={players ?? []}
            keyOf={player => player.id ?? player.username}
            draw={player => <Hit player={player} />}
            padding={14}
            gap={8}
            empty={
              <EmptyState
                role="status"
                picture="state_no_results"
                text={players ? strings.search_friend_nothing_found : strings.search_friend}
              />
            }
          />
        )}
      </KeyboardAvoidingViewPadded>
    </Screen>
  )
}

const relationTo =
  (id: string): Query<TextKey | undefined> =>
  state => {
    if (id === ownId(state)) return 'common_good'
    if (KEY_FRIENDS(state).some(friend => friend.id === id)) return 'friend_search_status_friend'
    return KEY_FRIEND_REQUESTS(state).some(({target}) => target?.id === id) ? 'friend_search_status_pending' : undefined
  }

function Hit({player}: {readonly player: PlayerSearchView}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const {id = '', username} = player
  const relation = useQuery(relationTo(id))
  const withChat = useQuery(featureFlagSelectors.friendRequestChatEnabled)
  const showProfile = () => dispatch(showCareerProfile(id, {withChat}))
  const askToAdd = () =>
    dispatch(
      modalActionCreators.showModalDeprecated({
        title: strings.friends_request_received_title,
        msg: strings.formatString(strings.friend_search_add, username),
        positiveBtnText: strings.common_yes,
        handlePositive: () => dispatch(orAlert(friendsAdd(id))),
        ...(canOpenPlayerProfile() && {neutral1BtnText: strings.common_career, handleNeutral1: showProfile}),
        negativeBtnText: strings.common_cancel,
        handleNegativeOnBackgroundTouch: true,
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
