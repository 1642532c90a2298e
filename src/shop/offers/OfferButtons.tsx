import {lazy, Suspense} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {playerSelectors} from '~/core/state/ownPlayer'
import {limitedOfferSelectors} from '~/shop/state/limitedOffers'
import {Boundary} from '~/ui/Boundary'

const OfferButtonList = lazy(async () => ({default: (await import('~/shop/offers/OfferButtonList')).OfferButtonList}))

const isShown: Query<boolean> = state =>
  playerSelectors.playerHasLevelForShop(state) && !!limitedOfferSelectors.rotatingLimitedOffers(state)

function Buttons() {
  if (!useQuery(isShown)) return null
  return (
    <Boundary recovers>
      <Suspense fallback={null}>
        <OfferButtonList />
      </Suspense>
    </Boundary>
  )
}

/** Home's buttons for all offers. Their table is fetched once home stands. */
export const OfferButtons = Object.assign(Buttons, {isShown})
