/** The one creator whom the player supports. Failures reach the caller, and the stored pledge stays. */
import {inOrder, succeeds} from '~/base/answers'
import {inTurn, sendWhileAwaited} from '~/base/resend'
import type {Operation} from '~/base/store'
import {creatorApi} from '~/linking/creators/api'
import type {CreatorPledgeInfo} from '~/linking/creators/records'
import {ownPledgeSet} from '~/linking/creators/state'

/**
 * One instance serves loading, setting and removing, so that their answers are put in order among
 * each other and not just within one kind.
 */
const newest = inOrder()
export const getOwnPledge = (): Operation<Promise<unknown>> => dispatch =>
  newest(creatorApi.getOwnPledge(), pledge => dispatch(ownPledgeSet({pledge})))
/**
 * Shared by setting and removing, since a separate one for each would order nothing between a
 * pledge and its removal.
 */
const changes = inTurn()
/**
 * Turns the outcome of the load into a boolean, so a caller need not handle a rejection.
 */
const reload = (): Operation<Promise<boolean>> => dispatch => succeeds(() => dispatch(getOwnPledge()))

/** Resolves to nothing when the code is refused. */
export const setPledge =
  (code: string): Operation<Promise<CreatorPledgeInfo | undefined>> =>
  dispatch =>
    newest(
      dispatch(sendWhileAwaited(() => creatorApi.setPledge({code}), {inTurn: changes, reload: getOwnPledge()})),
      pledge => pledge && dispatch(ownPledgeSet({pledge})),
      () => dispatch(reload()),
    )

/**
 * On success the setter gets no `pledge`, which leaves undefined in the store.
 */
export const removePledge = (): Operation<Promise<unknown>> => dispatch =>
  newest(
    dispatch(sendWhileAwaited(() => creatorApi.removePledge(), {inTurn: changes, reload: getOwnPledge()})),
    () => dispatch(ownPledgeSet({})),
    () => dispatch(reload()),
  )
