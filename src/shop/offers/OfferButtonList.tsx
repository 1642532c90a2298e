import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {DashboardImageButton} from '~/dashboard/components/DashboardImageButton'
import {PlatformServices} from '~/platform/current'
import type {Offer} from '~/shop/offers/kind'
import {kindOf, offerKey, offersWithButton, openOffer} from '~/shop/offers/listing'
import {useHasPassed} from '~/ui/indicators/clock'

function OfferButton({offer}: {offer: Offer}) {
  const dispatch = useDispatch()
  const hasEnded = useHasPassed(offer.expireDate)
  const {button, title} = kindOf(offer)
  if (hasEnded || !button) return null
  const imageSource =
    button === 'own icon'
      ? {uri: `${config.api.cosmeticsCdnUrl}/icons/${offer.iconName ?? 'default'}.png`}
      : PlatformServices.createImageSource(button, 'png')
  return (
    <DashboardImageButton
      imageSource={imageSource}
      label={title(offer)}
      onPress={() => dispatch(openOffer(offer))}
      animationPulse
      movesOnWeb={button === 'own icon'}
    />
  )
}

export function OfferButtonList() {
  return useQuery(offersWithButton).map(offer => <OfferButton key={offerKey(offer)} offer={offer} />)
}
