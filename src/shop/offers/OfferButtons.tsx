import {lazy, Suspense, type ComponentType} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {playerHasLevelForShop} from '~/core/state/ownPlayer'
import type {SideButtonComponent} from '~/dashboard/components/sideButton'
import {KEY_INVENTORY} from '~/inventory/state/inventory'
import {limitedOfferByType} from '~/shop/state/limitedOffers'

/** The table of offers is large, so it is fetched only when there may be something to show. */
function lazyButtons(
  name: 'OfferButtonList' | 'RandomSetDiscountButtons',
  isNeeded: Query<boolean>,
): SideButtonComponent {
  const List = lazy<ComponentType>(async () => ({default: (await import('~/shop/offers/OfferButtonList'))[name]}))
  const isShown: Query<boolean> = state => playerHasLevelForShop(state) && isNeeded(state)
  function Buttons() {
    if (!useQuery(isShown)) return null
    return (
      <Suspense fallback={null}>
        <List />
      </Suspense>
    )
  }
  return Object.assign(Buttons, {isShown})
}

/** Home's buttons for all offers. Some depend on what the player owns and on no limited offer. */
export const OfferButtons = lazyButtons('OfferButtonList', state => !!KEY_INVENTORY(state))
/** The one offer that a wide home shows. */
export const RandomAvatarItemsSetDiscountedOfferButton = lazyButtons(
  'RandomSetDiscountButtons',
  state => !!limitedOfferByType('RANDOM_AVATAR_ITEMS_SET_DISCOUNTED')(state),
)
