/*
 * Picks at most one of two ad offers. Double experience goes first, and coins get their turn when
 * it isn't on offer or has been pressed.
 */
import {useEffect} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import {hasFreeCoins, mayDoubleXp} from '~/game/over/offers'
import {introIds} from '~/intros/ids'
import {countVisit} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'

/** Which of the two ad buttons shows. The first time one does is remembered. */
export function useAdOffers(doubleXpPressed: boolean) {
  const dispatch = useDispatch()
  const showDoubleXp = useQuery(mayDoubleXp) && !doubleXpPressed
  const showCoins = useQuery(hasFreeCoins) && !showDoubleXp
  const hintAdShown = useQuery(introWasVisited(introIds.HINT_ADS_SHOWN))
  const isFirstOffer = (showDoubleXp || showCoins) && !hintAdShown
  // The recorded visit turns `isFirstOffer` false again, so later offers aren't counted.
  useEffect(() => {
    if (isFirstOffer) void dispatch(countVisit(introIds.HINT_ADS_SHOWN))
  }, [dispatch, isFirstOffer])
  return {showDoubleXp, showCoins}
}
