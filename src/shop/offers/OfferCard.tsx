/*
 * Shows an offer as a shop card with its title, price and picture, and opens the offer when
 * pressed. The price can be an amount of gems or a ready-made text, and the clock mark appears
 * only for an offer with an end, unless the surrounding list hides it.
 */
import {useEffect} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import type {Offer} from '~/shop/offers/kind'
import {kindOf, openOffer, priceOf} from '~/shop/offers/listing'
import {OfferTimer} from '~/shop/offers/OfferTimer'
import {OfferPicture} from '~/shop/offers/OfferPicture'
import {Mark} from '~/shop/offers/pictureMarks'
import {getRotatingLimitedOffers} from '~/shop/operations/offers'
import {GemOffer} from '~/shop/records/offers'
import {ShopOfferCard} from '~/shop/screen/cells'
import {useHasPassed} from '~/ui/indicators/clock'
import {Icon} from '~/ui/pictures/Icon'

/** An offer in a list. When it ends, the offers are reloaded once. */
export function OfferCard({offer, hidesTimer}: {offer: Offer; hidesTimer?: boolean}) {
  const dispatch = useDispatch()
  const price = useQuery(priceOf(offer))
  const hasEnded = useHasPassed(offer.expireDate)
  // Runs when hasEnded turns true, or on mount if the offer is already over. As the flag does not
  // change again on later renders, the reload is not repeated.
  useEffect(() => {
    if (hasEnded) void dispatch(getRotatingLimitedOffers(true))
  }, [hasEnded, dispatch])
  // For a gem offer the card gets the bare number of gems, for other prices their text, and
  // without a price undefined.
  return (
    <ShopOfferCard
      title={kindOf(offer).title(offer)}
      price={price instanceof GemOffer ? price.costInGems : price?.priceText}
      onPress={() => dispatch(openOffer(offer))}
    >
      <OfferPicture offer={offer}>
        {offer.expireDate && !hidesTimer && (
          <Mark corner="topLeft">
            <Icon name="clock" size={12} color="white" />
            <OfferTimer endDate={offer.expireDate} style={{color: 'white', fontSize: 13}} />
          </Mark>
        )}
      </OfferPicture>
    </ShopOfferCard>
  )
}
