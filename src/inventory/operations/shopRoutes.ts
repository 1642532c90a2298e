/** Leads from an item that the inventory does not sell to where it can be had. */
import {KEY_WHEEL_REWARD_ITEMS} from '~/ads/state'
import {config} from '~/base/config'
import {showAlert, showModal} from '~/base/modals'
import {MODAL_BATTLE_PASS} from '~/shop/dialogIds'
import {NavigationService} from '~/base/navigation'
import {SCREEN_LOOTBOX, SCREEN_WHEEL_OF_FORTUNE_GOLD} from '~/base/screenIds'
import type {Operation, RootState} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {MODAL_ACTIVE_CLAN_QUEST, MODAL_AVAILABLE_CLAN_QUESTS} from '~/clans/dialogIds'
import type {ItemKind} from '~/core/records/compactCatalogue'
import {showLoyaltyTokensModal} from '~/inventory/operations/claiming'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import type {EmojiPack} from '~/inventory/state/emojis'
import {communityItemIds, crossPromotionItemIds} from '~/inventory/state/offeredItems'
import {itemSources, limitedOfferOf, type ItemSource} from '~/inventory/state/sources'
import {MODAL_INVITE_FRIENDS_REWARDS} from '~/friends/dialogIds'
import {MODAL_GIFT_OFFER_INFO} from '~/gifts/dialogIds'
import {infoDialogOf} from '~/linking/promotions/infoDialogOf'
import * as shop from '~/shop/dialogIds'
import {
  introOffer2IsPurchasable,
  introOffer3IsPurchasable,
  introOfferIsPurchasable,
  isSeriesForSale,
} from '~/shop/state/limitedOffers'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {storeProduct} from '~/shop/store/state'

/**
 * Only builds the alert, so the result has to be dispatched. Taking a TextKey lets the keys from
 * howItIsEarned be passed straight in.
 */
const explain = (text: TextKey) => showAlert({title: strings.inventory_source_title, msg: strings[text]})

/**
 * The push happens when the operation is dispatched, not when it is built, so openSource can
 * return a screen and a dialog in the same way.
 */
const toScreen =
  (id: string): Operation =>
  () =>
    void NavigationService.push(id)

/** Each is sold once, and the third only after one of the others. */
const starterPacks = {
  introOfferItemIds: [config.productIds.introOffer, shop.MODAL_INTRO_OFFER, introOfferIsPurchasable],
  introOffer2ItemIds: [config.productIds.introOffer2, shop.MODAL_INTRO_OFFER_2, introOffer2IsPurchasable],
  introOffer3ItemIds: [config.productIds.introOffer3, shop.MODAL_INTRO_OFFER_3, introOffer3IsPurchasable],
} as const
/**
 * These keys double as field names in config.avatarItemIds, where offerHolding looks up the items
 * of each pack. Renaming one here without the other breaks that lookup.
 */
type StarterPack = keyof typeof starterPacks

/**
 * Gives an operation instead of dispatching it, so that each caller picks its own fallback:
 * openSource explains, while offerHolding goes on to the other offers. Both conditions have to
 * hold: the pack can be bought in this state, and the store has a product for it.
 */
function openStarterPack(pack: StarterPack, state: RootState): Operation | undefined {
  const [productId, dialogId, isPurchasable] = starterPacks[pack]
  return isPurchasable(state) && storeProduct(productId)(state) ? showModal(dialogId) : undefined
}

/**
 * There is no default case on purpose of typing: with strict null checks, a new source type that
 * is not handled here fails to compile instead of silently opening nothing.
 */
function openSource(source: ItemSource): Operation {
  switch (source.type) {
    case 'battlePass':
      return showModal(MODAL_BATTLE_PASS, {highlightIndex: source.highlightIndex})
    case 'battlePassPurchase':
      return showModal(shop.MODAL_GET_BATTLE_PASS)
    case 'coinShop':
      // The same dialog as for 'battlePass', but with no highlightIndex passed.
      return showModal(MODAL_BATTLE_PASS)
    case 'lootBox':
      return toScreen(SCREEN_LOOTBOX)
    case 'goldenWheel':
      return toScreen(SCREEN_WHEEL_OF_FORTUNE_GOLD)
    case 'activeClanQuest':
      return showModal(MODAL_ACTIVE_CLAN_QUEST)
    case 'availableClanQuest':
      return showModal(MODAL_AVAILABLE_CLAN_QUESTS)
    case 'introOffer3':
      // Whether the pack can be bought depends on the state, which openSource does not receive, so
      // the check waits until the operation is dispatched. A pack that cannot be opened ends in
      // the alert.
      return (dispatch, getState) => {
        const openPack = openStarterPack('introOffer3ItemIds', getState())
        if (openPack) dispatch(openPack)
        else dispatch(explain('inventory_source_offer'))
      }
    case 'itemSet':
      return showModal(shop.MODAL_AVATAR_ITEMS_SET_OFFER, {avatarItemSetOffer: source.offer})
    case 'collection':
      return showModal(shop.MODAL_AVATAR_ITEMS_OFFER, {avatarItemsOffer: source.offer})
    case 'emojiCollection':
      return showModal(shop.MODAL_EMOJI_OFFER, {emojisOffer: source.offer})
    case 'bundle':
      return showModal(shop.MODAL_BUNDLE_OFFER, {bundleOffer: source.offer})
    case 'advancedRoleCard':
      return showModal(shop.MODAL_ADVANCED_ROLE_CARD_OFFER, {offer: source.offer})
    case 'baseRoleCard':
      return showModal(shop.MODAL_BASE_ROLE_CARD_OFFER, {offer: source.offer})
  }
}

/** A role icon opens every offer that holds it; anything else the first. What is in none is explained. */
export const handleShop =
  (kind: ItemKind, id: string): Operation =>
  (dispatch, getState) => {
    // The order of this list matters: with sources A, B and C, a role icon dispatches A, B and C
    // in turn, while another kind dispatches A alone. For an empty list the loop below has nothing
    // to do, so the alert is all that appears.
    const sources = itemSources(getState()).of(kind, id)
    if (!sources.length) dispatch(explain('inventory_source_offer'))
    for (const source of kind === 'roleIcons' ? sources : sources.slice(0, 1)) dispatch(openSource(source))
  }

/**
 * Unlike handleShop, this does nothing at all when no limited offer is found, so a caller cannot
 * count on a dialog appearing.
 */
export const showLimitedOffer =
  (kind: ItemKind, id: string): Operation =>
  (dispatch, getState) => {
    const source = limitedOfferOf(getState(), kind, id)
    if (source) dispatch(openSource(source))
  }

export const showEmojiPack = (emojiPackToShow: EmojiPack['key']) =>
  showModal(shop.MODAL_EMOJI_PURCHASE, {emojiPackToShow})

/** How an avatar item is earned; nothing for one that is sold. */
export function howItIsEarned({id, event}: AvatarItem): TextKey | undefined {
  // The first match wins, so the order of the checks decides for an item that fits several. One in
  // loyaltyItemsMap whose event is 'WHEEL' gives 'common_loyalty_token', not
  // 'inventory_source_wheel'. The keys are more than texts: handleShopAvatarItem compares the
  // result with 'inventory_source_gift' to choose a dialog.
  const {giftOfferItem1, giftOfferItem2} = config.avatarItemIds
  if (config.loyaltyItemsMap.has(id)) return 'common_loyalty_token'
  if (communityItemIds.has(id) || crossPromotionItemIds.has(id)) return 'inventory_source_community'
  if (id === giftOfferItem1 || id === giftOfferItem2) return 'inventory_source_gift'
  if (config.friendInviteItems.has(id)) return 'inventory_source_invitation'
  if (config.webItemIds.has(id)) return 'inventory_source_web'
  if (event === 'BATTLE_PASS') return 'inventory_source_battle_pass'
  return event === 'WHEEL' ? 'inventory_source_wheel' : undefined
}

/** The starter pack, feature or running series of items that holds it. */
function offerHolding(id: string, state: RootState): Operation<unknown> | undefined {
  // Only the first pack that lists the item is considered. If it cannot be opened, the search
  // moves on to the offers below, not to another pack.
  const pack = (Object.keys(starterPacks) as StarterPack[]).find(items => config.avatarItemIds[items].has(id))
  const openPack = pack && openStarterPack(pack, state)
  if (openPack) return openPack

  // A single id, not a set, and it is offered without asking whether it is for sale.
  if (id === config.avatarItemIds.customGames) return showModal(shop.MODAL_GET_CUSTOM_GAMES)

  // Belonging to a series is not enough; it must also be for sale, or the next check gets its
  // turn. A zodiac gravestone outside the zodiac sale can therefore still lead to the gravestones
  // dialog, if it is in purchasableGravestoneItemIds and a 'GRAVESTONE' gem offer exists.
  const isZodiac = config.zodiacItemsGravestones.has(id) || config.zodiacItemsOther.has(id)
  if (isZodiac && isSeriesForSale('ZODIAC_ITEMS')(state)) return showModal(shop.MODAL_ZODIAC_ITEMS_PURCHASE)
  const isPuppy = config.puppiesGravestones.has(id) || config.puppiesOther.has(id)
  if (isPuppy && isSeriesForSale('PUPPIES_ITEMS')(state)) return showModal(shop.MODAL_PUPPIES_PURCHASE)
  const isGravestone = config.purchasableGravestoneItemIds.has(id)
  if (isGravestone && gemOfferByType('GRAVESTONE')(state)) return showModal(shop.MODAL_GRAVESTONES_PURCHASE)
  return undefined
}

export const handleShopAvatarItem =
  (item: AvatarItem): Operation =>
  (dispatch, getState) => {
    // Nothing opens yet: this is an operation that is dispatched only if the chain below gets as
    // far as its branch.
    const openOffer = offerHolding(item.id, getState())
    const loyalty = config.loyaltyItemsMap.get(item.id)
    const infoDialog = infoDialogOf(item.id)
    // Exactly one branch runs, so the order is the priority. Listed sources come before the ways
    // of earning, and openOffer comes after both: an item with a listed source and a starter pack
    // goes through handleShop. While the wheel's rewards are absent, their check counts as no
    // match. The friend invite branch asks the config directly, because howItIsEarned names the
    // community first for an item in both sets. The last branch explains the remaining ways of
    // earning, or points to offers when there is none.
    if (infoDialog) dispatch(showModal(infoDialog))
    else if (itemSources(getState()).has('avatarItems', item.id)) dispatch(handleShop('avatarItems', item.id))
    else if (KEY_WHEEL_REWARD_ITEMS(getState())?.some(({avatarItemId}) => avatarItemId === item.id))
      dispatch(showModal(shop.MODAL_WHEEL_ITEMS_INFO, {avatarItem: item}))
    else if (loyalty) dispatch(showLoyaltyTokensModal(loyalty.neededTokens))
    else if (howItIsEarned(item) === 'inventory_source_gift') dispatch(showModal(MODAL_GIFT_OFFER_INFO))
    else if (config.friendInviteItems.has(item.id)) dispatch(showModal(MODAL_INVITE_FRIENDS_REWARDS))
    else if (openOffer) dispatch(openOffer)
    else dispatch(explain(howItIsEarned(item) ?? 'inventory_source_offer'))
  }
