/** The one creator whom the player supports. Failures reach the caller, and the stored pledge stays. */
import {forAccount} from '~/base/answers'
import {sendUntilAnswered} from '~/base/resend'
import type {Operation} from '~/base/store'
import {creatorApi} from '~/linking/creators/api'
import type {CreatorPledgeInfo} from '~/linking/creators/records'
import {ownPledgeSet} from '~/linking/creators/state'

export const getOwnPledge = (): Operation<Promise<void>> => async dispatch => {
  dispatch(ownPledgeSet({pledge: await forAccount(creatorApi.getOwnPledge())}))
}

/** Resolves to nothing when the code is refused. */
export const setPledge =
  (code: string): Operation<Promise<CreatorPledgeInfo | undefined>> =>
  async dispatch => {
    const pledge = await sendUntilAnswered(() => creatorApi.setPledge({code}))
    if (pledge) dispatch(ownPledgeSet({pledge}))
    return pledge
  }

export const removePledge = (): Operation<Promise<void>> => async dispatch => {
  await sendUntilAnswered(() => creatorApi.removePledge())
  dispatch(ownPledgeSet({}))
}
