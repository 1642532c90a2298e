import {useEffect, useEffectEvent, useState} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownedGems, ownedLoyaltyTokens} from '~/inventory/state/inventory'
import {MODAL_GEM_OFFER_CLAIM_CONFIRMATION} from '~/shop/dialogIds'
import {priceOfOrder} from '~/shop/operations/offers'
import {payGemOrder} from '~/shop/purchase/gemOffers'
import {PayingDialog} from '~/shop/purchase/PayingDialog'
import {priceButton} from '~/shop/purchase/state'
import {useCloseWhenEnded} from '~/shop/purchase/useCloseWhenEnded'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useHasPassed} from '~/ui/indicators/clock'

/** The one dialog through which gems are spent on an offer. It asks, unless the player has confirmed the price already. */
export function GemOfferClaimConfirmationModal() {
  const dispatch = useDispatch()
  const order = useDialogData(MODAL_GEM_OFFER_CLAIM_CONFIRMATION)
  const close = useCloseDialog()
  const gems = useQuery(ownedGems)
  const tokens = useQuery(ownedLoyaltyTokens)
  const hasEnded = useHasPassed(order.expireDate)
  const price = priceOfOrder(order)
  const canPay = gems >= price && order.gemOffer.minLoyaltyTokenCount <= tokens
  const [isPaying, setIsPaying] = useState(!!order.isConfirmed && canPay)
  useCloseWhenEnded(hasEnded && !isPaying, close)

  const pay = async () => {
    // Not awaited: the dialog has done its work, whatever follows.
    const succeed = (isBought: boolean) => void (isBought && order.handlePurchaseSuccess?.())
    await dispatch(payGemOrder(order)).then(succeed).finally(close)
  }
  const payAtOnce = useEffectEvent(() => {
    if (isPaying) void pay()
  })
  useEffect(() => payAtOnce(), [])
  const refusal = (msg: string) => <Dialog msg={msg} positiveBtnText={strings.common_ok} />

  if (isPaying) return <PayingDialog />
  if (gems < price) return refusal(strings.common_not_enough_gems)
  if (order.gemOffer.minLoyaltyTokenCount > tokens) return refusal(strings.min_loyalty_tokens_description_error)
  return (
    <Dialog
      msg={order.msg ?? strings.inventory_buy_this_item}
      {...priceButton({price, currency: 'gems'})}
      handlePositive={() => {
        setIsPaying(true)
        return pay()
      }}
      negativeBtnText={strings.common_cancel}
      handleNegative={close}
      doNotHideOnBtnTouch
    />
  )
}
