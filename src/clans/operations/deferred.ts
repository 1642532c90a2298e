import type {Operation} from '~/base/store'
import type {updates} from '~/clans/operations/updates'
import {isInClan} from '~/clans/state/clan'

/** Runs one of the clan's updates, whose code is not part of the first scripts. */
export const clanUpdate = (name: keyof typeof updates) => (): Operation<Promise<unknown>> => async dispatch =>
  dispatch((await import('~/clans/operations/updates')).updates[name]())

export const refreshClan =
  (message?: string): Operation<Promise<unknown>> =>
  async dispatch =>
    dispatch((await import('~/clans/operations/updates')).updates.refreshClan(message))

export const refreshOpenClanChat = (): Operation<Promise<void>> => async (dispatch, getState) => {
  if (isInClan(getState())) await dispatch(clanUpdate('refreshOpenChat')())
}
