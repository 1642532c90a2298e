/** Buying a gem offer: from the tap on its price to the screen on which the goods are seen. */
import {succeeds} from '~/base/answers'
import {behindSpinner, hideAllModals, showAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_LOOTBOX} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {receiveInventory} from '~/inventory/operations/inventory'
import {ownedGems, ownedLoyaltyTokens} from '~/inventory/state/inventory'
import {shopApi} from '~/shop/api'
import {MODAL_GEM_OFFER_CLAIM_CONFIRMATION, type GemOrder} from '~/shop/dialogIds'
import {rememberBoughtOutfit} from '~/shop/operations/offers'
import {openShopAtGems, purchase, showShortage} from '~/shop/purchase/operations'
import {ITEM_SETS} from '~/shop/records/offerTypes'

export const priceOfOrder = ({priceInGems, gemOffer}: GemOrder) => priceInGems || gemOffer.costInGems

/** Asks before it buys. */
export const confirmGemOffer = (order: GemOrder) => showModal(MODAL_GEM_OFFER_CLAIM_CONFIRMATION, order)

/** Buys what was confirmed, runs its success step, and reports every failure. Resolves to whether it was bought. */
export const payGemOrder = (order: GemOrder): Operation<Promise<boolean>> => {
  const {gemOffer, avatarItemsSet, load, handlePurchaseSuccess} = order
  const {giftRecipientId, giftMessage, calendarId, bundleOfferId, avatarItemIds, emojiIds} = order
  const {type, xpBooster} = gemOffer
  const wanted = {
    type,
    avatarItemsSetOfferId: avatarItemsSet?.id,
    giftRecipientId,
    giftMessage,
    calendarId,
    xpBoosterId: xpBooster?.id,
    bundleOfferId,
    avatarItemIds,
    emojiIds,
  }
  return behindSpinner(dispatch => {
    const isSamePlace = NavigationService.rememberPlace()
    return dispatch(
      purchase({
        // The same gift with another card is not paid again when nobody knows yet what became of the first.
        id: `buy ${JSON.stringify({...wanted, giftMessage: undefined})}`,
        price: priceOfOrder(order),
        currency: 'gems',
        confirm: false,
        isGift: !!giftRecipientId,
        request: () => dispatch(receiveInventory(shopApi.purchaseGemOffer(wanted))),
        load,
        async onDone(_, isAwaited) {
          const outfitId = avatarItemsSet?.id
          if (outfitId && !giftRecipientId && ITEM_SETS.some(set => set === type))
            await succeeds(() => dispatch(rememberBoughtOutfit(outfitId)))
          // Not awaited, so that the spinner does not cover what it opens.
          void handlePurchaseSuccess?.(isAwaited && isSamePlace())
        },
      }),
    )
  })
}

/** The price button of an offer's dialog, which is the question. With too few gems the dialog closes and the shop opens at its gems. */
export const buyWithGems =
  (order: GemOrder, closeOffer: () => void): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const price = priceOfOrder(order)
    if (ownedGems(getState()) < price) {
      closeOffer()
      await dispatch(openShopAtGems())
      dispatch(showShortage({currency: 'gems', price}))
    } else if (order.gemOffer.minLoyaltyTokenCount > ownedLoyaltyTokens(getState())) {
      dispatch(showAlert({msg: strings.min_loyalty_tokens_description_error}))
    } else await dispatch(payGemOrder(order))
  }

/** Leads to what was bought. Nobody is pulled out of a game or a lobby that has begun meanwhile. */
export const leadTo =
  <R>(open: Operation<R>): Operation<R | undefined> =>
  dispatch => {
    if (NavigationService.isPlayingInForeground()) return undefined
    dispatch(hideAllModals())
    return dispatch(open)
  }
/** What follows most purchases: the goods come out of a chest. */
export const openLootBoxes = () => leadTo(() => void NavigationService.push(SCREEN_LOOTBOX))
