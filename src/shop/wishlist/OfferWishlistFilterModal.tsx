import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {setFilter} from '~/shop/wishlist/operations'
import {KEY_SHOW_NON_WISHLISTED_OFFERS, KEY_SHOW_OWNED_OFFERS} from '~/shop/wishlist/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'

export function OfferWishlistFilterModal() {
  const dispatch = useDispatch()
  const showOwnedOffers = !!useQuery(KEY_SHOW_OWNED_OFFERS)
  const showNonWishlistedOffers = !!useQuery(KEY_SHOW_NON_WISHLISTED_OFFERS)
  return (
    <Dialog title={strings.common_filter} positiveBtnText={strings.common_ok} handleNegativeOnBackgroundTouch>
      <ThemedCheckBox
        title={strings.modal_wishlist_filter_owned_outfits}
        checked={showOwnedOffers}
        onPress={() => void dispatch(setFilter({showOwnedOffers: !showOwnedOffers, showNonWishlistedOffers}))}
      />
      <ThemedCheckBox
        title={strings.modal_wishlist_filter_not_wishlist}
        checked={showNonWishlistedOffers}
        onPress={() => void dispatch(setFilter({showOwnedOffers, showNonWishlistedOffers: !showNonWishlistedOffers}))}
      />
    </Dialog>
  )
}
