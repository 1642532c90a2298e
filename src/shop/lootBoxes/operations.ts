/*
 * Opens boxes and redeems voucher codes, each as a request handed to carryOut with a reload and a
 * test for whether it has taken effect after all. Both put what was won into the same list in the
 * store, from which the chest shows it. When the work is done but no answer tells the reward,
 * showUnseenPrize steps in.
 */
import {succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {ServerError} from '~/base/http/requests'
import {showError, showOnFailure} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {featureHooks} from '~/game/operations/featureHooks'
import {hasRisen, loadInventory} from '~/inventory/operations/inventory'
import {KEY_INVENTORY} from '~/inventory/state/inventory'
import {refreshRoleCards} from '~/rolecards/operations/collection'
import {showUnseenPrize} from '~/shop/draws/operations'
import {lootBoxApi} from '~/shop/lootBoxes/api'
import {
  availableLootBoxes,
  boxesOpened,
  lootBoxOpenedItems,
  itemsOpened,
  openLootBoxClear,
} from '~/shop/lootBoxes/state'

/** Opens one box, or all of them without an id. Resolves to whether there are items to show; otherwise the player is told. */
export const openLootBox =
  (lootBoxId?: string): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Taken before the request, because marking the boxes as opened removes them from this very
    // list.
    const ids = lootBoxId ? [lootBoxId] : availableLootBoxes(getState()).map(({id}) => id)
    // Leftovers of an earlier opening would otherwise pass the check for items at the end.
    dispatch(openLootBoxClear())
    const open = carryOut({
      id: `chests ${ids.join()}`,
      async request() {
        const items = await (lootBoxId ? lootBoxApi.openLootBox({lootBoxId}) : lootBoxApi.openAll())
        // The boxes are marked before their items are shown, so an opened one is no longer offered
        // while the inventory still lists it.
        dispatch(boxesOpened({ids}))
        dispatch(itemsOpened({items}))
        return items
      },
      reload: loadInventory(),
      // With the ids a and b, a list that still holds b means no; both must be gone.
      hasHappened: (_, now) => !availableLootBoxes(now).some(({id}) => ids.includes(id)),
      onDone(items) {
        if (items) void dispatch(loadInventory())
        else dispatch(showUnseenPrize())
        // Without items nobody knows what was inside, so the role cards and challenges are
        // refreshed just in case.
        if (!items || items.some(item => item.roleCard)) void dispatch(refreshRoleCards())
        if (!items || items.some(item => item.dailyChallengeShuffleVoucherCount))
          void dispatch(featureHooks().refreshChallenges(true))
      },
    })
    const isOpen = await dispatch(
      showOnFailure(() => succeeds(() => dispatch(open)), showError(strings.loot_box_open_failed)),
    )
    // An opening can succeed without an answer, so success alone does not mean that there are
    // items.
    return isOpen && !!lootBoxOpenedItems(getState())
  }

/** What most vouchers give. */
const possessions: Query<number> = state => {
  const {silverCount = 0, gemCount = 0, lootBoxes = [], avatarItemIds = []} = KEY_INVENTORY(state) ?? {}
  // A plain sum of unlike things is enough to notice a gain: 100 silver, 5 gems, 2 boxes and 3
  // avatar items make 110, and one more box makes 111.
  return silverCount + gemCount + lootBoxes.length + avatarItemIds.length
}
const isUsedUp = (error: unknown) => error instanceof ServerError && error.code === 409
/**
 * A code works once for each player: when it is used up at a later try, an earlier one has worked. Nothing is known of its
 * reward then.
 */
function redeemOnce(code: string) {
  // Lives as long as the returned function, so repeated tries of one redeeming share it.
  let isFirst = true
  return async () => {
    try {
      return await lootBoxApi.sendRedeemCode({code})
    } catch (error) {
      // A 409 at the first try is thrown as a failure; after a first try that failed, say by a
      // lost connection, it resolves to undefined.
      if (!isFirst && isUsedUp(error)) return undefined
      isFirst = false
      throw error
    }
  }
}
/** Resolves to whether it was redeemed. */
export const sendRedeemCode =
  (
    code: string,
    {onRedeemed, onUsedUp}: {onRedeemed?: () => void; onUsedUp?: () => void} = {},
  ): Operation<Promise<boolean>> =>
  dispatch => {
    const redeem = carryOut({
      id: `voucher ${code}`,
      request: redeemOnce(code),
      isRepeatable: true,
      reload: loadInventory(),
      hasHappened: hasRisen(possessions),
      onDone(voucher) {
        void dispatch(loadInventory())
        // The dialog is closed before the items are put into the store.
        onRedeemed?.()
        if (voucher) dispatch(itemsOpened({items: [voucher.toOpenedItem()]}))
        else dispatch(showUnseenPrize())
      },
    })
    return succeeds(async () => {
      try {
        await dispatch(redeem)
      } catch (error) {
        // The callback runs before the error goes on to `succeeds`, so the caller knows the reason
        // before it learns of the failure.
        if (isUsedUp(error)) onUsedUp?.()
        throw error
      }
    })
  }
