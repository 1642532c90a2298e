/** Buying a gem offer: from the tap on its price to the screen on which the goods are seen. */
import {accountEpoch} from '~/base/account'
import {ExpectedError} from '~/base/errors'
import {behindSpinner, KEY_ALERT, hideAllModals, showAlert, showError, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_LOOTBOX} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownedGems, ownedLoyaltyTokens} from '~/inventory/state/inventory'
import {MODAL_GEM_OFFER_CLAIM_CONFIRMATION, type GemOrder} from '~/shop/dialogIds'
import {priceOfOrder, purchaseGemOffer} from '~/shop/operations/offers'
import {openShopAtGems, showShortage} from '~/shop/purchase/operations'

/** Asks before it buys. */
export const confirmGemOffer = (order: GemOrder) => showModal(MODAL_GEM_OFFER_CLAIM_CONFIRMATION, order)

/** Buys what was confirmed, runs its success step, and reports every failure. */
export const payGemOrder = (order: GemOrder): Operation<Promise<boolean>> =>
  behindSpinner(async (dispatch, getState) => {
    const epoch = accountEpoch()
    try {
      if (await dispatch(purchaseGemOffer(order))) return true
    } catch (error) {
      if (!(error instanceof ExpectedError)) throw error
      const msg = order.giftRecipientId ? strings.purchase_error_owned_recipient : strings.purchase_error_owned_self
      dispatch(showError(msg))
    }
    if (epoch !== accountEpoch() || KEY_ALERT(getState())) return false
    dispatch(showAlert({title: strings.purchase_failed_title, msg: strings.load_failed_advice}))
    return false
  })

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

/** What follows most purchases: the goods come out of a chest. */
export const openLootBoxes = (): Operation => dispatch => {
  dispatch(hideAllModals())
  void NavigationService.push(SCREEN_LOOTBOX)
}
