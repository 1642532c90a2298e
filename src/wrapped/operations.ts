/*
 * Loads the yearly summaries, opens their dialog and claims a reward. Loading and claiming both
 * pass through `summaries` and end in the same stored list.
 */
import {inOrder, succeeds} from '~/base/answers'
import {ServerError} from '~/base/http/requests'
import {showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {claimReward, receiveInventory} from '~/inventory/operations/inventory'
import {wrappedApi} from '~/wrapped/api'
import {MODAL_WRAPPED} from '~/wrapped/dialogIds'
import {KEY_WRAPPED_DATA, setWrappedRewardClaimed, wrappedLoaded} from '~/wrapped/state'

/**
 * The text is compared exactly, capitals included; another wording counts as a failure.
 */
const isAlreadyOwned = (error: unknown) =>
  error instanceof ServerError && error.code === 400 && error.message === 'You already own this'

/**
 * Shared by loads and claims, since with one for each the two could not be ordered against one
 * another.
 */
const summaries = inOrder()
export const loadWrapped = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() =>
    summaries(wrappedApi.getWrapped(), wrappedData => dispatch(wrappedLoaded({wrappedData: wrappedData ?? []}))),
  )

export const handleClickWrapped = (selectedIndex = 0) => showModal(MODAL_WRAPPED, {selectedIndex})

/** An earlier claim may have been made without an answer. */
const claimOrKeep: Operation<Promise<unknown>> = dispatch =>
  dispatch(receiveInventory(wrappedApi.claimReward())).catch(error => {
    // Owning the reward already is what the claim wants, so this refusal passes as success. Other
    // errors go on to the caller.
    if (!isAlreadyOwned(error)) throw error
  })
/** Resolves to whether the player owns the reward afterwards. */
export const claimWrappedReward = (index: number) =>
  claimReward({
    id: `reward of summary ${index}`,
    request: dispatch =>
      summaries(
        dispatch(claimOrKeep),
        () => dispatch(setWrappedRewardClaimed({index})),
        () => dispatch(loadWrapped()),
      ),
    reload: loadWrapped(),
    // An index without a summary counts as not claimed.
    hasHappened: (_, now) => !!KEY_WRAPPED_DATA(now)[index]?.alreadyOwnsReward,
  })
