import {inOrder} from '~/base/answers'
import type {Operation} from '~/base/store'
import {ApiClient} from '~/support/api'
import type {SupportPin} from '~/support/records/supportPin'
import {SET_SUPPORT_PIN} from '~/support/state/supportPin'

const pins = inOrder()

/** Both reject when the request fails. */
export const supportPinActionCreators = {
  fetchSupportPin: (): Operation<Promise<SupportPin>> => dispatch =>
    pins(ApiClient.getSupportPin(), supportPin => dispatch(SET_SUPPORT_PIN({supportPin}))),
  /** The old PIN goes first: it may be void even when the answer is lost. */
  refreshSupportPin: (): Operation<Promise<SupportPin>> => dispatch => {
    dispatch(SET_SUPPORT_PIN({supportPin: undefined}))
    return pins(ApiClient.refreshSupportPin(), supportPin => dispatch(SET_SUPPORT_PIN({supportPin})))
  },
}
