/** Buying an item of the inventory, and the checks before it. */
import {succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {showAlert, showError, showModal, showOnFailure} from '~/base/modals'
import type {Operation, RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {Emoji} from '~/core/records/emoji'
import {ProfileIcon} from '~/core/records/profileIcons'
import {RosePackage} from '~/core/records/roses'
import {Talisman} from '~/core/records/talisman'
import {inventoryApi} from '~/inventory/api'
import {
  MODAL_CLAIM_ITEM,
  MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM,
  MODAL_LOYALTY_TOKENS_INFO,
  MODAL_UPGRADE_TALISMAN,
} from '~/inventory/dialogIds'
import {changeInventory, hasRisen, ownsMoreItems, receiveInventory} from '~/inventory/operations/inventory'
import {checkMinLevel} from '~/inventory/operations/outfit'
import {costOf, type Claimable} from '~/inventory/records/claimable'
import type {Inventory} from '~/inventory/records/inventory'
import {
  canClaimDarkOwlHat,
  KEY_INVENTORY,
  ownedAvatarItemIds,
  ownedEmojiIds,
  ownedLoyaltyTokens,
  serverRestartRewardClaimed,
} from '~/inventory/state/inventory'
import {crossPromotionItemIds} from '~/inventory/state/offeredItems'
import {checkBalance, sendPayment, type Payment} from '~/shop/purchase/operations'
import {XpBooster} from '~/shop/records/xpBooster'

/** Opens the dialog that sells the item, unless level, gold or roses are lacking. */
export const handleClaimItem =
  (item: Claimable, onClaimed?: () => void): Operation =>
  dispatch => {
    // The level comes before the balance, and a failed check ends the operation, so a player who
    // lacks both is stopped by the level alone.
    if (!dispatch(checkMinLevel(item.minLevel))) return
    const cost = costOf(item)
    // Items without a cost skip this check, and so do those priced in gems: their dialog opens
    // whatever the balance is.
    if (cost && cost.currency !== 'gems' && !dispatch(checkBalance(cost))) return
    // Promotion decides only which dialog opens; both get the same item and callback.
    const isPromoted = crossPromotionItemIds.has(item.id)
    const dialog = isPromoted ? MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM : MODAL_CLAIM_ITEM
    dispatch(showModal(dialog, {item, onClaimed}))
  }

/**
 * These are the kinds for which `requestClaim` passes on a count. The two lists have to stay in
 * step.
 */
export const isClaimedInQuantity = (item: Claimable) =>
  item instanceof Talisman || item instanceof RosePackage || item instanceof XpBooster

/**
 * Picks the endpoint by the item's class. `count` and `previous` reach only talismans, rose
 * packages and boosters; for the rest callers must keep to a count of 1, since `paymentFor`
 * multiplies the price regardless.
 */
function requestClaim(item: Claimable, count: number, previous: Inventory | undefined) {
  const {id} = item
  if (item instanceof Talisman) return inventoryApi.claimTalisman({talismanId: id, count, previous})
  if (item instanceof RosePackage) return inventoryApi.claimRosePackage({rosePackageId: id, count, previous})
  if (item instanceof XpBooster) return inventoryApi.claimXpBooster({xpBoosterId: id, count, previous})
  if (item instanceof ProfileIcon) return inventoryApi.claimProfileIcon({profileIconId: id})
  if (item instanceof Emoji) return inventoryApi.claimEmoji({emojiId: id})
  // Whatever matched no class above is taken for an avatar item, so a new kind of claimable needs
  // its own branch here and in `ownedCount`.
  return inventoryApi.claimAvatarItem({avatarItemId: id})
}

/**
 * Gives 0 both when the item is not owned and when no inventory is loaded. Kinds that are held
 * without a count give 0 or 1, so a successful claim shows as a rise for them too.
 */
export function ownedCount(state: RootState, item: Claimable): number {
  const {id} = item
  const owned = KEY_INVENTORY(state)
  if (!owned) return 0
  if (item instanceof Talisman) return owned.ownedTalismans.find(held => held.talismanId === id)?.count ?? 0
  if (item instanceof RosePackage) return owned.ownedRosePackages.find(held => held.rosePackageId === id)?.count ?? 0
  if (item instanceof XpBooster) return owned.ownedXpBoosters.find(held => held.xpBoosterId === id)?.count ?? 0
  if (item instanceof ProfileIcon) return Number(owned.ownedProfileIcons.some(held => held.profileIconId === id))
  if (item instanceof Emoji) return Number(ownedEmojiIds(state).has(id))
  return Number(ownedAvatarItemIds(state).has(id))
}

/**
 * Describes the purchase for `sendPayment`. A price of 50 with a count of 3 gives a price of 150
 * and an id starting with "3 of"; an item without a cost becomes a payment of 0 gold.
 * `hasHappened` judges by a rise in `ownedCount`, so that function must cover the item's kind.
 */
export function paymentFor(item: Claimable, count = 1): Payment {
  const {price, currency} = costOf(item) ?? ({price: 0, currency: 'gold'} as const)
  return {
    id: `${count} of ${item.id}`,
    price: price * count,
    currency,
    // The inventory is read when the request is made, not when the payment is built, so `previous`
    // is the one held at that moment.
    request: (dispatch, getState) => dispatch(receiveInventory(requestClaim(item, count, KEY_INVENTORY(getState())))),
    hasHappened: hasRisen(state => ownedCount(state, item)),
  }
}
/** For what costs nothing: `purchase` also asks and reports a failure. */
export const claimItem =
  (item: Claimable, onDone?: () => void): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() => dispatch(sendPayment({...paymentFor(item), onDone})))

/** For a button: the player is told when it fails. */
const claimGift = (...gift: Parameters<typeof changeInventory>) =>
  showOnFailure(changeInventory(...gift), showError(strings.reward_claim_failed))
/** No content means that it has been claimed before, perhaps by a request whose answer was lost. */
export const claimServerRestartingItem = () =>
  claimGift(
    'item for waiting',
    async () => (await inventoryApi.claimServerRestartingItem()) ?? inventoryApi.getInventory({}),
    (_, now) => serverRestartRewardClaimed(now),
  )
/**
 * Judged by whether more items are owned afterwards, whereas the server restart gift has its own
 * mark in the inventory.
 */
export const claimBanPanItem = () =>
  claimGift('item for a promise', () => inventoryApi.claimBanPanItem(), ownsMoreItems)
/**
 * Goes to `changeInventory` directly, without `claimGift`, so no failure message is attached here.
 * The claim counts as done once the inventory no longer offers the hat.
 */
export const claimFreeDarkModeReward = () =>
  changeInventory(
    'item for dark mode',
    () => inventoryApi.claimFreeDarkModeReward(),
    (_, now) => !canClaimDarkOwlHat(now),
  )

export const handleShowUpgradeTalismanModal = (): Operation => dispatch => {
  // The silver price from the config is checked under the currency name 'gold'. The dialog stays
  // closed if the check fails.
  if (dispatch(checkBalance({currency: 'gold', price: config.talismans.upgradeCostInSilver})))
    dispatch(showModal(MODAL_UPGRADE_TALISMAN))
}

export const showLoyaltyTokensModal =
  (neededTokens: number): Operation =>
  (dispatch, getState) => {
    // With 10 tokens needed and 4 owned, 6 are missing; with 4 needed and 10 owned the result is 0
    // and not -6.
    const missing = Math.max(0, neededTokens - ownedLoyaltyTokens(getState()))
    dispatch(
      showAlert({
        title: strings.common_loyalty_token,
        msg: strings.formatString(strings.loyalty_token_unlock_this, missing),
        positiveBtnText: strings.common_more_info,
        // The dialog with more information opens only on this button.
        handlePositive: () => dispatch(showModal(MODAL_LOYALTY_TOKENS_INFO)),
        negativeBtnText: strings.common_cancel,
      }),
    )
  }
