import {forAccount, succeeds} from '~/base/answers'
import {ServerError} from '~/base/http/requests'
import {showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {loadInventory, receiveInventory} from '~/inventory/operations/inventory'
import {wrappedApi} from '~/wrapped/api'
import {MODAL_WRAPPED} from '~/wrapped/dialogIds'
import {setWrappedRewardClaimed, wrappedLoaded} from '~/wrapped/state'

const isAlreadyOwned = (error: unknown) =>
  error instanceof ServerError && error.code === 400 && error.message === 'You already own this'

export const loadWrapped = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(wrappedLoaded({wrappedData: (await forAccount(wrappedApi.getWrapped())) ?? []}))
  })

export const handleClickWrapped = (selectedIndex = 0) => showModal(MODAL_WRAPPED, {selectedIndex})

/** Resolves to whether the player owns the reward afterwards. */
export const claimWrappedReward =
  (index: number): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      try {
        await dispatch(receiveInventory(wrappedApi.claimReward()))
      } catch (error) {
        if (!isAlreadyOwned(error)) throw error
        // The response to an earlier claim may have been lost.
        void dispatch(loadInventory())
      }
      dispatch(setWrappedRewardClaimed({index}))
    })
