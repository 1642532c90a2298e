import {inOrder} from '~/base/answers'
import type {Operation} from '~/base/store'
import {supportApi} from '~/support/api'
import type {SupportPin} from '~/support/records/supportPin'
import {supportPinSet} from '~/support/state/supportPin'

const pins = inOrder()

/** Both reject when the request fails. */

export const fetchSupportPin = (): Operation<Promise<SupportPin>> => dispatch =>
  pins(supportApi.getSupportPin(), supportPin => dispatch(supportPinSet({supportPin})))
/** The old PIN goes first: it may be void even when the answer is lost. */
export const refreshSupportPin = (): Operation<Promise<SupportPin>> => dispatch => {
  dispatch(supportPinSet({supportPin: undefined}))
  return pins(supportApi.refreshSupportPin(), supportPin => dispatch(supportPinSet({supportPin})))
}
