import {succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {coreApi} from '~/core/api'
import {allOffers, allOffersSet} from '~/shop/state/releasedSets'

/** A list that holds anything is kept for the session. */
export const loadAllOffers = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    if (allOffers(getState())?.length) return
    dispatch(allOffersSet({offers: await coreApi.getAllItemSetOffers()}))
  })
