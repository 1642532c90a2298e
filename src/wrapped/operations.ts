import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {ServerError} from '~/base/http/requests'
import {showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {loadInventory, receiveInventory} from '~/inventory/operations/inventory'
import {wrappedApi} from '~/wrapped/api'
import {MODAL_WRAPPED} from '~/wrapped/dialogIds'
import {KEY_WRAPPED_DATA, setWrappedRewardClaimed, wrappedLoaded} from '~/wrapped/state'

const isAlreadyOwned = (error: unknown) =>
  error instanceof ServerError && error.code === 400 && error.message === 'You already own this'

const summaries = inOrder()
export const loadWrapped = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() =>
    summaries(wrappedApi.getWrapped(), wrappedData => dispatch(wrappedLoaded({wrappedData: wrappedData ?? []}))),
  )

export const handleClickWrapped = (selectedIndex = 0) => showModal(MODAL_WRAPPED, {selectedIndex})

/** Resolves to whether the player owns the reward afterwards. */
export const claimWrappedReward =
  (index: number): Operation<Promise<boolean>> =>
  dispatch => {
    const claim = () =>
      dispatch(receiveInventory(wrappedApi.claimReward())).catch(error => {
        if (!isAlreadyOwned(error)) throw error
        return dispatch(loadInventory())
      })
    return succeeds(() =>
      dispatch(
        carryOut({
          id: `wrapped reward ${index}`,
          request: () => summaries<unknown>(claim(), () => dispatch(setWrappedRewardClaimed({index}))),
          reload: loadWrapped(),
          hasHappened: (_, now) => !!KEY_WRAPPED_DATA(now)[index]?.alreadyOwnsReward,
          onDone: answer => answer ?? dispatch(loadInventory()),
        }),
      ),
    )
  }
