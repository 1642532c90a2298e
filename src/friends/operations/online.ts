/** Friends see who is here: the app says so from time to time. */
import {accountEpoch} from '~/base/account'
import {config} from '~/base/config'
import {isFresh} from '~/base/loads'
import type {Operation} from '~/base/store'
import {succeeds} from '~/base/answers'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {friendApi} from '~/friends/api'

let last: {readonly at: number; readonly epoch: number} | undefined

/** Never fails, so that the next time comes whatever happened. */
export const markAsOnline = (): Operation<Promise<boolean>> => async (_, getState) => {
  if (!ownPlayerId(getState())) return false
  const now = {at: Date.now(), epoch: accountEpoch()}
  return succeeds(async () => {
    await friendApi.markAsOnline()
    if (now.epoch === accountEpoch()) last = now
  })
}

/** Due when the last mark is older than the time between two. */
export const markAsOnlineIfRequired = (): Operation<Promise<boolean>> => async dispatch => {
  const marked = last?.epoch === accountEpoch() ? last.at : undefined
  return isFresh(marked, config.playerOnlineHeartBeatInSeconds * 1000) || dispatch(markAsOnline())
}

/** Once after a launch; the answer says nothing. */
export const callOrigin = (): Operation<Promise<boolean>> => () => succeeds(() => friendApi.callOrigin())
