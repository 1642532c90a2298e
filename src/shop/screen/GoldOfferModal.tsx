import {strings} from '~/base/texts/strings'
import {ShopOfferGold} from '~/shop/screen/packs'
import {Dialog} from '~/ui/dialog/Dialog'

/** The gold packs, for a player who has run short somewhere else. */
export function GoldOfferModal() {
  return (
    <Dialog title={strings.common_purchase_gold} negativeBtnText={strings.common_close}>
      <ShopOfferGold columns={3} hasBanner={false} />
    </Dialog>
  )
}
