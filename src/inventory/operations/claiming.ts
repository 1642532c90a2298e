/** Buying an item of the inventory, and the checks before it. */
import {succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {config} from '~/base/config'
import {showAlert, showError, showModal, showOnFailure} from '~/base/modals'
import type {Operation, Query, RootState} from '~/base/store'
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
import {loadInventory, receiveInventory} from '~/inventory/operations/inventory'
import {checkMinLevel} from '~/inventory/operations/outfit'
import {costOf, type Claimable} from '~/inventory/records/claimable'
import type {Inventory} from '~/inventory/records/inventory'
import {KEY_INVENTORY, ownedAvatarItemIds, ownedEmojiIds, ownedLoyaltyTokens} from '~/inventory/state/inventory'
import {crossPromotionItemIds} from '~/inventory/state/offeredItems'
import {checkBalance} from '~/shop/purchase/operations'
import {XpBooster} from '~/shop/records/xpBooster'

/** Opens the dialog that sells the item, unless level, gold or roses are lacking. */
export const handleClaimItem =
  (item: Claimable, handleCloseModal?: () => void): Operation =>
  dispatch => {
    if (!dispatch(checkMinLevel(item.minLevel))) return
    const cost = costOf(item)
    if (cost && cost.currency !== 'gems' && !dispatch(checkBalance(cost))) return
    const isPromoted = crossPromotionItemIds.has(item.id)
    dispatch(
      showModal(isPromoted ? MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM : MODAL_CLAIM_ITEM, {
        item,
        handleCloseModal,
      }),
    )
  }

export const isClaimedInQuantity = (item: Claimable) =>
  item instanceof Talisman || item instanceof RosePackage || item instanceof XpBooster

function requestClaim(item: Claimable, count: number, previous: Inventory | undefined) {
  const {id} = item
  if (item instanceof Talisman) return inventoryApi.claimTalisman({talismanId: id, count, previous})
  if (item instanceof RosePackage) return inventoryApi.claimRosePackage({rosePackageId: id, count, previous})
  if (item instanceof XpBooster) return inventoryApi.claimXpBooster({xpBoosterId: id, count, previous})
  if (item instanceof ProfileIcon) return inventoryApi.claimProfileIcon({profileIconId: id})
  if (item instanceof Emoji) return inventoryApi.claimEmoji({emojiId: id})
  return inventoryApi.claimAvatarItem({avatarItemId: id})
}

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

/** Resolves to whether `amount` has risen. `id` names the change. */
export const increase =
  (
    id: string,
    amount: Query<number>,
    request: (previous: Inventory | undefined) => Promise<Inventory | undefined>,
  ): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() =>
      dispatch(
        carryOut({
          id,
          request: (_, getState) => dispatch(receiveInventory(request(KEY_INVENTORY(getState())))),
          reload: loadInventory(),
          hasHappened: (before, now) => amount(now) > amount(before),
        }),
      ),
    )

export const claimItem = (item: Claimable, count = 1) =>
  increase(
    `claim ${item.id}`,
    state => ownedCount(state, item),
    previous => requestClaim(item, count, previous),
  )

const avatarItemCount: Query<number> = state => KEY_INVENTORY(state)?.avatarItemIds.length ?? 0
/** A gift for a button: the player is told when it fails. */
const claimGift = (id: string, request: () => Promise<Inventory | undefined>): Operation<Promise<boolean>> =>
  showOnFailure(increase(id, avatarItemCount, request), showError(strings.reward_claim_failed))
/** No content means that it has been claimed before, perhaps by a request whose answer was lost. */
export const claimServerRestartingItem = () =>
  claimGift(
    'item for waiting',
    async () => (await inventoryApi.claimServerRestartingItem()) ?? inventoryApi.getInventory({}),
  )
export const claimBanPanItem = () => claimGift('item for a promise', () => inventoryApi.claimBanPanItem())
export const claimFreeDarkModeReward = () =>
  increase('item for dark mode', avatarItemCount, () => inventoryApi.claimFreeDarkModeReward())

export const handleShowUpgradeTalismanModal = (): Operation => dispatch => {
  if (dispatch(checkBalance({currency: 'gold', price: config.talismans.upgradeCostInSilver})))
    dispatch(showModal(MODAL_UPGRADE_TALISMAN))
}

export const showLoyaltyTokensModal =
  (neededTokens: number): Operation =>
  (dispatch, getState) => {
    const missing = Math.max(0, neededTokens - ownedLoyaltyTokens(getState()))
    dispatch(
      showAlert({
        title: strings.common_loyalty_token,
        msg: strings.formatString(strings.loyalty_token_unlock_this, missing),
        positiveBtnText: strings.common_more_info,
        handlePositive: () => dispatch(showModal(MODAL_LOYALTY_TOKENS_INFO)),
        negativeBtnText: strings.common_cancel,
      }),
    )
  }
