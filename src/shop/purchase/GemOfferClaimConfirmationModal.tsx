/*
 * Puts a gem order, handed over as the dialog's data, before the player and pays it on consent.
 * Price and balances are compared on each render, so the dialog turns into a refusal if gems or
 * tokens no longer suffice while it is open. Once the order's end date has passed it closes.
 */
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownedGems, ownedLoyaltyTokens} from '~/inventory/state/inventory'
import {MODAL_GEM_OFFER_CLAIM_CONFIRMATION} from '~/shop/dialogIds'
import {payGemOrder, priceOfOrder} from '~/shop/purchase/gemOffers'
import {priceButton} from '~/shop/purchase/state'
import {useCloseWhenEnded} from '~/shop/purchase/useCloseWhenEnded'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useHasPassed} from '~/ui/indicators/clock'

/** Asks before gems are spent on an offer. */
export function GemOfferClaimConfirmationModal() {
  const dispatch = useDispatch()
  const order = useDialogData(MODAL_GEM_OFFER_CLAIM_CONFIRMATION)
  const close = useCloseDialog()
  const gems = useQuery(ownedGems)
  const tokens = useQuery(ownedLoyaltyTokens)
  const price = priceOfOrder(order)
  // Stands above the early returns because hooks must run in the same order on every render.
  useCloseWhenEnded(useHasPassed(order.expireDate), close)

  const refusal = (msg: string) => <Dialog msg={msg} positiveBtnText={strings.common_ok} />
  // Having exactly the price is enough: 300 gems buy an offer for 300, 299 do not.
  if (gems < price) return refusal(strings.common_not_enough_gems)
  if (order.gemOffer.minLoyaltyTokenCount > tokens) return refusal(strings.min_loyalty_tokens_description_error)
  return (
    <Dialog
      msg={order.msg ?? strings.inventory_buy_this_item}
      {...priceButton({price, currency: 'gems'})}
      handlePositive={() => dispatch(payGemOrder(order))}
      negativeBtnText={strings.common_cancel}
    />
  )
}
