/*
 * Lets the player choose whether owned offers and offers outside the wishlist are shown. A press
 * on a tile dispatches the change at once, so the OK button has nothing to save.
 */
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {setFilter} from '~/shop/wishlist/operations'
import {KEY_SHOW_NON_WISHLISTED_OFFERS, KEY_SHOW_OWNED_OFFERS} from '~/shop/wishlist/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {ChoiceTile, ChoiceTiles} from '~/ui/inputs/ChoiceTile'

export function OfferWishlistFilterModal() {
  const dispatch = useDispatch()
  // An unset value counts as false, so the first press turns the option on. Both presses pass the
  // two flags together, one flipped and the other as it stands.
  const showOwnedOffers = !!useQuery(KEY_SHOW_OWNED_OFFERS)
  const showNonWishlistedOffers = !!useQuery(KEY_SHOW_NON_WISHLISTED_OFFERS)
  return (
    <Dialog title={strings.common_filter} positiveBtnText={strings.common_ok}>
      <ChoiceTiles>
        <ChoiceTile
          icon="check"
          title={strings.modal_wishlist_filter_owned_outfits}
          checked={showOwnedOffers}
          onPress={() => void dispatch(setFilter({showOwnedOffers: !showOwnedOffers, showNonWishlistedOffers}))}
        />
        <ChoiceTile
          icon="bell-slash"
          title={strings.modal_wishlist_filter_not_wishlist}
          checked={showNonWishlistedOffers}
          onPress={() => void dispatch(setFilter({showOwnedOffers, showNonWishlistedOffers: !showNonWishlistedOffers}))}
        />
      </ChoiceTiles>
    </Dialog>
  )
}
