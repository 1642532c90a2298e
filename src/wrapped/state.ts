/*
 * Keeps the list of yearly summaries, which a load replaces whole and a claim changes in one
 * entry, and derives from it the one on offer.
 */
import {select, slice, update} from '~/base/store'
import type {WrappedData} from '~/wrapped/records'

const wrapped = slice('wrapped')
export const KEY_WRAPPED_DATA = wrapped.key<readonly WrappedData[]>('wrapped-data', [])

export const wrappedLoaded = wrapped.sets('SET_WRAPPED_DATA', {wrappedData: KEY_WRAPPED_DATA})
/**
 * List and record are copied, not changed in place. An index without a summary gives back the same
 * list.
 */
export const setWrappedRewardClaimed = wrapped.on<{index: number}>('SET_WRAPPED_REWARD_CLAIMED', (state, {index}) =>
  update(state, KEY_WRAPPED_DATA, list =>
    list[index] ? list.with(index, list[index].copy({alreadyOwnsReward: true})) : list,
  ),
)

/** Only the first summary is ever offered at home. */
export const activeWrappedData = select([KEY_WRAPPED_DATA], ([first]) =>
  first?.isActive && !first.alreadyOwnsReward ? first : undefined,
)
