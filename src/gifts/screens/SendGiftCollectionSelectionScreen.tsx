/*
 * Lets the player pick which items of the limited offer chosen earlier are to be given. The list
 * is worked out from the offer in the gift product and the catalogue, while the picked ids live in
 * the store: each cell toggles its own id there, and the footer button waits until there is at
 * least one. The button then hands over to the operation that continues to the recipient. Without
 * an offer there is nothing to pick from, so the screen closes itself.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SEND_GIFT_COLLECTION_SELECTION} from '~/base/screenIds'
import {sameItems, type Query} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {Emoji} from '~/core/records/emoji'
import {avatarItemsById, emojisById} from '~/core/state/catalogue'
import {SendGiftStepComponent} from '~/gifts/components/SendGiftStepComponent'
import {continueToRecipient} from '~/gifts/operations/sending'
import {KEY_GIFT_COLLECTION_ITEM_IDS, KEY_GIFT_PRODUCT, toggleSelectedCollectionItem} from '~/gifts/state'
import {InventoryItemCell} from '~/inventory/components/InventoryItemCell'
import {AvatarItemType, type AvatarItem} from '~/inventory/records/avatarItem'
import {costText} from '~/shop/purchase/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {EmptyState} from '~/ui/layout/LoadState'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'

type Item = AvatarItem | Emoji

/** Without the bonus items, and without what has no price in gems. */
const collectionItems: Query<readonly Item[]> = state => {
  const offer = KEY_GIFT_PRODUCT(state).rotatingLimitedOffer
  // An offer with avatarItemIds is read as avatar items, even when that list is empty, since an
  // empty array is truthy; otherwise the emoji lists are used. The defaults turn lists that are
  // undefined into empty ones, so a product without an offer gives no items.
  const [ids = [], bonusIds = [], catalogue] = offer?.avatarItemIds
    ? ([offer.avatarItemIds, offer.bonusAvatarItemIds, avatarItemsById(state)] as const)
    : ([offer?.emojiIds, offer?.bonusEmojiIds, emojisById(state)] as const)
  // From ids a, b and c, where b costs 0 gems and c is a bonus, only a remains. An id the
  // catalogue lacks becomes an empty array, which flatMap drops.
  return ids
    .filter(id => !bonusIds.includes(id))
    .flatMap((id): Item | Item[] => catalogue?.get(id) ?? [])
    .filter(item => (item.costInGems ?? 0) > 0)
}

/** Which items of a collection to give. */
export function SendGiftCollectionSelectionScreen() {
  const dispatch = useDispatch()
  const offer = useQuery(KEY_GIFT_PRODUCT).rotatingLimitedOffer
  // The query builds a new array at each run, so the lists are compared by their items and not by
  // identity.
  const items = useQuery(collectionItems, sameItems)
  const hasSelection = useQuery(state => KEY_GIFT_COLLECTION_ITEM_IDS(state).length > 0)
  // The hook stands first in the condition so that it runs on every render, as React demands;
  // after a false !offer it would be skipped. Being in front matters because going back while
  // another screen lies on top would close that one instead.
  const isWithoutOffer = useIsInFront() && !offer
  useEffect(() => {
    if (isWithoutOffer) NavigationService.back()
  }, [isWithoutOffer])
  return (
    <SendGiftStepComponent
      id={SCREEN_SEND_GIFT_COLLECTION_SELECTION}
      title={offer?.avatarItemIds ? strings.avatar_items_offer_title : strings.emoji_items_offer_title}
      msg={strings.gift_send_step_selection_subtitle}
      scrolls
      showCurrencies
      footer={
        <View style={styles.footer}>
          <MainButton
            large
            isFilled
            title={strings.common_continue}
            disabled={!hasSelection}
            onPress={() => dispatch(continueToRecipient())}
          />
        </View>
      }
    >
      <View style={styles.grid}>
        {items.map(item => (
          <CollectionItemCell key={item.id} item={item} />
        ))}
      </View>
      {!items.length && <EmptyState text={strings.gift_collection_empty} />}
    </SendGiftStepComponent>
  )
}

function CollectionItemCell({item}: {readonly item: Item}) {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const itemId = item.id ?? ''
  // Each cell asks about its own id only, so a tap changes the answer for one cell and not for the
  // whole grid.
  const isSelected = useQuery(state => KEY_GIFT_COLLECTION_ITEM_IDS(state).includes(itemId))
  const isEmoji = item instanceof Emoji
  const name = isEmoji ? item.spokenName : AvatarItemType.typeToString(item.type ?? '')
  return (
    <InventoryItemCell
      rarity={item.rarity}
      gemPrice={item.costInGems}
      isSelected={isSelected}
      equipped={isSelected}
      isSquare
      itemWidthOverwrite={isLarge ? 160 : 104}
      accessibilityLabel={listText([name, costText({price: item.costInGems ?? 0, currency: 'gems'})])}
      handleClick={() => dispatch(toggleSelectedCollectionItem({itemId}))}
    >
      <Picture source={isEmoji ? item.staticImageSource : item.storeImage?.imageSrc} style={styles.picture} />
    </InventoryItemCell>
  )
}

const styles = StyleSheet.create({
  grid: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  picture: {width: '100%', height: '100%'},
  footer: {padding: 12},
})
