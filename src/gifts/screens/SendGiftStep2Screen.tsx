/*
 * Asks who gets the gift and passes the answer to setRecipient, which takes over from there. The
 * candidates are one list made of friends and of players with an open request, narrowed by a
 * search term that lives only in this component. A button below the list leads to the search for
 * further friends.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SEARCH_FRIEND, SCREEN_SEND_GIFT_STEP_2} from '~/base/screenIds'
import {select} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {FriendsFavouriteIcon} from '~/friends/components/marks'
import type {Friend} from '~/friends/records/friend'
import {KEY_FRIEND_REQUESTS, sortedFriends} from '~/friends/state/friends'
import {SendGiftStepComponent} from '~/gifts/components/SendGiftStepComponent'
import {setRecipient} from '~/gifts/operations/sending'
import {useBusy} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {matchesSearch, NoResults, SearchField} from '~/ui/inputs/SearchField'
import {List} from '~/ui/layout/List'
import {EmptyState} from '~/ui/layout/LoadState'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {useIsLargeWindow} from '~/ui/layout/window'
import {themedStyles} from '~/ui/theme'

/** Friends, then the players with whom a request is open: they may allow gifts with it. */
const recipients = select([sortedFriends, KEY_FRIEND_REQUESTS, ownPlayerId], (friends, requests, own) => [
  ...friends,
  ...requests
    .flatMap(request => request.otherSide(own) ?? [])
    .filter(({id}) => !friends.some(friend => friend.id === id)),
])

/** Who gets the gift. */
export function SendGiftStep2Screen() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  // A friend with whom a request is open as well is listed once, among the friends; a second entry
  // would repeat the id that the list uses as its key.
  const all = useQuery(recipients)
  const [term, setTerm] = useState('')
  // The busy flag is left out because the rows do not show it. The function itself can be
  // undefined, which is why a row calls it with ?. and a tap then does nothing.
  const [, choose] = useBusy((friend: Friend) => dispatch(setRecipient(friend)))
  // The search field depends on the whole list and not on the matches, so it stays in place when a
  // term finds nobody and can still be corrected. The empty text makes the same distinction: three
  // candidates without a match give the text for no results, no candidates at all the one for
  // having no friends.
  return (
    <SendGiftStepComponent id={SCREEN_SEND_GIFT_STEP_2} title={strings.gift_send_step_2_title}>
      {all.length > 0 && (
        <View style={styles.search}>
          <SearchField value={term} onChangeText={setTerm} />
        </View>
      )}
      <List
        items={all.filter(({username}) => matchesSearch(term, username))}
        keyOf={({id}) => id}
        columns={isLarge ? 2 : 1}
        gap={10}
        padding={16}
        draw={friend => (
          <View style={styles.friend}>
            <PlayerRow
              player={friend}
              marks={friend.favourite && <FriendsFavouriteIcon size={15} />}
              onPress={() => choose?.(friend)}
            />
          </View>
        )}
        empty={all.length ? <NoResults term={term} /> : <EmptyState text={strings.gift_no_friends} />}
        footer={
          <MainButton
            icon={{name: 'user-plus'}}
            title={strings.friends_find}
            onPress={() => NavigationService.push(SCREEN_SEARCH_FRIEND)}
            style={styles.find}
          />
        }
      />
    </SendGiftStepComponent>
  )
}

const useStyles = themedStyles(({look}) => ({
  search: {paddingHorizontal: 16},
  friend: {borderRadius: 16, backgroundColor: look.card, boxShadow: `0px 3px 0px ${look.cardEdge}`},
  find: {alignSelf: 'center'},
}))
