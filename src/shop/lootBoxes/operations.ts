import {forAccount, succeeds} from '~/base/answers'
import {showAlert, showError} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {featureHooks} from '~/game/operations/featureHooks'
import {loadInventory} from '~/inventory/operations/inventory'
import {refreshRoleCards} from '~/rolecards/operations/collection'
import {lootBoxApi} from '~/shop/lootBoxes/api'
import {availableLootBoxes, boxesOpened, openedItemsSet, openLootBoxClear} from '~/shop/lootBoxes/state'

/** Opens one box, or all of them without an id. Resolves as soon as the items are stored. */
export const openLootBox =
  (lootBoxId?: string): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const ids = lootBoxId ? [lootBoxId] : availableLootBoxes(getState()).map(({id}) => id)
    dispatch(openLootBoxClear())
    const isOpen = await succeeds(async () => {
      const items = await forAccount(lootBoxId ? lootBoxApi.openLootBox({lootBoxId}) : lootBoxApi.openAll())
      dispatch(boxesOpened({ids}))
      dispatch(openedItemsSet({items}))
      if (items.some(item => item.roleCard)) void dispatch(refreshRoleCards())
      if (items.some(item => item.dailyChallengeShuffleVoucherCount))
        void dispatch(featureHooks().refreshChallenges(true))
    })
    if (!ownPlayerId(getState())) return false
    const reloaded = dispatch(loadInventory())
    if (isOpen) return true
    await reloaded
    if (!ownPlayerId(getState())) return false
    // It may be only the answer that was lost: then the box is gone, and its items are in the inventory.
    const isStillClosed = availableLootBoxes(getState()).some(({id}) => ids.includes(id))
    const alreadyOpened = showAlert({title: strings.reward_claim_failed, msg: strings.reward_claim_advice})
    dispatch(isStillClosed ? showError(strings.loot_box_open_failed) : alreadyOpened)
    return false
  }

export const sendRedeemCode =
  (code: string): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      dispatch(openLootBoxClear())
      const voucher = await forAccount(lootBoxApi.sendRedeemCode({code}))
      await forAccount(dispatch(loadInventory()))
      dispatch(openedItemsSet({items: [voucher.toOpenedItem()]}))
    })
