/*
 * Shows the single items of an outfit as a row of small cells, with a caption above that says how
 * many of them the player has. The caption and the marks on the cells read the same set of owned
 * items, so they change together after a purchase.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {RewardPicture} from '~/core/components/RewardPicture'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import type {Offer} from '~/shop/offers/kind'
import {OwnedSticker} from '~/shop/offers/pictureMarks'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const useStyles = themedStyles(({look}) => ({
  cell: {
    width: 54,
    height: 54,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.well,
  },
  owned: {opacity: 0.45},
}))

/** How many of an outfit's items the player has already. Nothing while there are none. */
export function useOwnedPart(itemIds: readonly string[] = []) {
  // With two of five items owned, the text is formatted with 2 and 5. A count of zero is falsy and
  // gives undefined, which lets callers fall back to their own text.
  const ownedCount = useQuery(state => itemIds.filter(id => ownedAvatarItemIds(state).has(id)).length)
  return ownedCount ? strings.formatString(strings.offer_partly_owned, ownedCount, itemIds.length) : undefined
}

/** What an outfit consists of, before it is paid for. What the player has already is marked. */
export function OfferContents({offer: {itemSets = []}}: {offer: Offer}) {
  const themed = useStyles()
  // Only an offer with exactly one set is broken down. With none or several the list is empty and
  // nothing is drawn.
  const itemIds = itemSets.length === 1 ? (itemSets[0]?.avatarItemIds ?? []) : []
  const ownedIds = useQuery(ownedAvatarItemIds)
  const ownedPart = useOwnedPart(itemIds)
  // Has to stay below the hooks, which must run on every render.
  if (!itemIds.length) return null
  return (
    <View style={styles.contents}>
      <ThemedText variant="caption" accent={!!ownedPart} secondary={!ownedPart}>
        {ownedPart ?? strings.offer_contents}
      </ThemedText>
      <View style={styles.items}>
        {itemIds.map(avatarItemId => (
          <View key={avatarItemId} style={themed.cell}>
            <RewardPicture
              reward={{type: 'AVATAR_ITEM', avatarItemId}}
              size={44}
              style={ownedIds.has(avatarItemId) && themed.owned}
            />
            {ownedIds.has(avatarItemId) && <OwnedSticker isSmall />}
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  contents: {alignItems: 'center', gap: 8, marginTop: 14},
  items: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 7},
})
