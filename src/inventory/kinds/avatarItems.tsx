/** What an avatar wears: one kind for each layer. */
import {StyleSheet} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {SCREEN_INVENTORY} from '~/base/screenIds'
import {select, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownLevel} from '~/core/state/ownPlayer'
import {AvatarItemImage} from '~/inventory/components/AvatarItemImage'
import {AvatarPreview, GravestonePreview} from '~/inventory/components/AvatarPreview'
import type {ItemKind, Marks} from '~/inventory/kinds/kind'
import {AVATAR_TOOLS} from '~/inventory/kinds/tools'
import {handleClaimItem} from '~/inventory/operations/claiming'
import {
  ALWAYS_WORN,
  handleAvatarPreviewItem,
  handleSelectItem,
  playEquipSound,
  updateFashionAvatar,
} from '~/inventory/operations/outfit'
import {saveInventoryChanges} from '~/inventory/operations/saving'
import {handleShopAvatarItem, howItIsEarned, showLimitedOffer} from '~/inventory/operations/shopRoutes'
import {toggleFavoriteItems, toggleHiddenItems} from '~/inventory/operations/visit'
import {AvatarItem, AvatarItemType} from '~/inventory/records/avatarItem'
import {costOf} from '~/inventory/records/claimable'
import {slotOf, type SlotType} from '~/inventory/records/slots'
import {specialItemIds} from '~/inventory/records/specialIds'
import {
  KEY_FASHIONED_AVATAR,
  KEY_FAVORITE_ITEM_MODE,
  KEY_HIDE_ITEM_MODE,
  KEY_PREVIEW_MODE,
} from '~/inventory/state/dressing'
import {ownedAvatarItemIds, ownedBadges} from '~/inventory/state/inventory'
import {favoriteItemIdsAsSet, hiddenItemIdsAsSet, newIdsAsSet, visibleAvatarItems} from '~/inventory/state/lists'
import {avatarItemName} from '~/inventory/state/itemNames'
import {activeFashionedAvatar} from '~/inventory/state/outfit'
import {isClanQuestReward, limitedOfferOf} from '~/inventory/state/sources'
import {featureFlag} from '~/settings/featureFlags/state'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/** The cell that empties the layer. */
const NO_ITEM = new AvatarItem({id: specialItemIds.ITEM_NONE})

/**
 * Whether a tap on an item that is not owned goes to `handleClaimItem`, and whether its cell shows
 * prices. An item of a bundle never counts, even when it is purchasable. One of the collection
 * event counts only if `costOf` finds a cost, and everything else goes by `isPurchasable`.
 */
const isSoldHere = (item: AvatarItem) => {
  if (item.event === 'BUNDLE_OFFER') return false
  return item.event === 'ITEMS_COLLECTION' ? !!costOf(item) : !!item.isPurchasable
}

/**
 * Tells three cases apart in turn: the empty cell, an owned item and one that is lacking. Only
 * owned items carry the marks of the hide and favourite modes, and only lacking ones carry prices,
 * a level or a way to the item.
 */
const avatarItemMarks =
  (item: AvatarItem, slot: SlotType): Query<Marks> =>
  state => {
    const {id, rarity} = item
    const outfit = activeFashionedAvatar(state)
    // Compared by identity, as the list and this check share the one `NO_ITEM`. The cell counts as
    // owned so that nothing offers to sell it, and it is selected when the slot is bare or when
    // there is no outfit at all.
    if (item === NO_ITEM)
      return {rarity, playerOwnsItem: true, isSelected: !outfit?.getItemForAvatarItemTypeForInventory(slot)}

    const marks: Marks = {
      rarity,
      isSelected: outfit?.hasItemEquipped(id),
      isNew: newIdsAsSet('newAvatarItemIds')(state).has(id),
    }
    if (ownedAvatarItemIds(state).has(id)) {
      return {
        ...marks,
        playerOwnsItem: true,
        hiddenSelectionActive: KEY_HIDE_ITEM_MODE(state),
        favoriteSelectionActive: KEY_FAVORITE_ITEM_MODE(state),
        itemHidden: hiddenItemIdsAsSet(state).has(id),
        favorite: favoriteItemIdsAsSet(state).has(id),
      }
    }
    // An earned item shows the info button, and that rules out the buy button. The buy button is
    // left for items that are neither earned, purchasable nor of the collection event.
    const isEarned = !!howItIsEarned(item) || isClanQuestReward(state, id)
    // `minLevel` is set only while it is out of reach: with a minimum of 10, a player at level 7
    // sees 10 and a player at level 10 sees nothing. `isLimited` is turned into a boolean because
    // marks must be plain values.
    return {
      ...marks,
      ...(isSoldHere(item) && {silverPrice: item.costInSilver, rosePrice: item.costInRoses, gemPrice: item.costInGems}),
      showInfoButton: isEarned,
      showBuyButton: !isEarned && !item.isPurchasable && item.event !== 'ITEMS_COLLECTION',
      minLevel: item.minLevel > ownLevel(state) ? item.minLevel : undefined,
      isLimited: !!limitedOfferOf(state, 'avatarItems', id),
    }
  }

/**
 * The order of the branches is the rule. Hide and favourite modes come first but take owned items
 * only, so a lacking item falls through to the later branches. Preview mode then accepts anything,
 * and after it owned items and the empty cell are worn. What remains is claimed if it is sold
 * here, and otherwise leads to the shop.
 */
export const tapAvatarItem =
  (item: AvatarItem, slot: SlotType): Operation =>
  (dispatch, getState) => {
    const state = getState()
    const isOwned = ownedAvatarItemIds(state).has(item.id)
    // The empty cell is passed on as undefined, which is how a slot is cleared.
    const toWear = item === NO_ITEM ? undefined : item
    if (isOwned && KEY_HIDE_ITEM_MODE(state)) dispatch(toggleHiddenItems([item.id]))
    else if (isOwned && KEY_FAVORITE_ITEM_MODE(state)) dispatch(toggleFavoriteItems([item.id]))
    else if (KEY_PREVIEW_MODE(state)) dispatch(handleAvatarPreviewItem(toWear, slot))
    else if (isOwned || !toWear) dispatch(handleSelectItem(toWear, slot))
    else if (isSoldHere(item)) {
      const wear = () => {
        // Read again instead of using `state`, which dates from the tap: the outfit may have
        // changed by the time `handleClaimItem` runs this callback. Without an outfit there is
        // nothing to put the item on, so it is neither worn nor saved here.
        const outfit = KEY_FASHIONED_AVATAR(getState())
        if (!outfit) return
        dispatch(updateFashionAvatar(outfit.withItem(item, slot)))
        playEquipSound()
        // Otherwise it is saved when the inventory is left.
        if (!NavigationService.isScreenOpen(SCREEN_INVENTORY)) void dispatch(saveInventoryChanges())
      }
      dispatch(handleClaimItem(item, wear))
    } else dispatch(handleShopAvatarItem(item))
  }

/**
 * Any item without a `storeImage` gets the cross and the caption for none, not just `NO_ITEM`.
 */
function AvatarItemPicture({item, marks}: {item: AvatarItem; marks: Marks}) {
  if (item.storeImage)
    return (
      <AvatarItemImage imageInfo={item.storeImage} style={[styles.picture, !marks.playerOwnsItem && styles.notOwned]} />
    )
  return (
    <>
      <ThemedIcon name="times" size={22} />
      <ThemedText variant="caption" numberOfLines={1}>
        {strings.inventory_none}
      </ThemedText>
    </>
  )
}

/**
 * Undefined means that no condition applies, and `hasList` then treats the category as offered.
 * Badges need at least one entry that is visible or owned, so owned badges keep the category in
 * place while the visible list is empty. Slots that end in `_2` depend on the feature flag.
 */
function isOffered(slot: SlotType): Query<boolean> | undefined {
  if (slot === 'BADGE') return state => visibleAvatarItems('BADGE')(state).length > 0 || ownedBadges(state).length > 0
  return slot.endsWith('_2') ? featureFlag('additionalAvatarItemLayersEnabled') : undefined
}

/**
 * A slot and its type differ for a second layer: both layers list the items of the same type,
 * while wearing an item and the empty cell's selection go by slot. `NO_ITEM` is put in front only
 * when there are items and the slot is not in `ALWAYS_WORN`, so an empty list stays empty instead
 * of showing a lone cell for none.
 */
export function avatarItemKind(slot: SlotType): ItemKind<AvatarItem> {
  // `slot` has to be one that `slotOf` knows. The table in `all.ts` calls this while the module
  // loads, so an unknown slot would throw there and not when its category is opened.
  const {type} = slotOf(slot)!
  const name = () => AvatarItemType.typeToString(type)
  return {
    title: () => (slot === type ? name() : strings.formatString(strings.inventory_second_layer, name())),
    isOffered: isOffered(slot),
    canBeTriedOn: true,
    items: select([visibleAvatarItems(type)], items =>
      items.length && !ALWAYS_WORN.includes(slot) ? [NO_ITEM, ...items] : items,
    ),
    keyOf: ({id}) => id,
    label: (item, state) => (item === NO_ITEM ? strings.inventory_none : avatarItemName(item)(state)),
    marks: item => avatarItemMarks(item, slot),
    Picture: AvatarItemPicture,
    tap: item => tapAvatarItem(item, slot),
    showOffer: ({id}) => showLimitedOffer('avatarItems', id),
    Preview: type === 'GRAVESTONE' ? GravestonePreview : AvatarPreview,
    showsAvatar: () => true,
    tools: AVATAR_TOOLS,
  }
}

const styles = StyleSheet.create({
  picture: {width: '100%', height: '100%'},
  notOwned: {opacity: 0.8},
})
