/*
 * Explains the offer for giving and leads to the first step of sending a gift. The text depends on
 * whether the player already owns the first of the two items: if so, it speaks of the second.
 */
import {NavigationService} from '~/base/navigation'
import {useQuery} from '~/base/react'
import {SCREEN_SEND_GIFT_STEP_1} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {GiftBanner} from '~/gifts/components/GiftPromoView'
import {ownsFirstGiftOffer} from '~/inventory/state/inventory'
import {Dialog} from '~/ui/dialog/Dialog'

export function GiftOfferInfoModal() {
  const isSecond = useQuery(ownsFirstGiftOffer)
  return (
    <Dialog
      header={<GiftBanner />}
      title={strings.gift_shop_title}
      msg={isSecond ? strings.gift_item_2_msg : strings.gift_item_1_msg}
      positiveBtnText={strings.common_open}
      handlePositive={() => NavigationService.push(SCREEN_SEND_GIFT_STEP_1)}
      negativeBtnText={strings.common_cancel}
    />
  )
}
