/** For what cannot be fetched: some browsers never request a missing script again, and a new release takes it away. */
import {showAlert} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'

export const newReleaseTitle = () => strings.formatString(strings.update_app_update_message, 'Brindlemoor')

/** Says that something was not fetched, or that there is a new release, and offers to reload the page. */
export const offerReload =
  (msg: string): Operation<Promise<void>> =>
  async dispatch => {
    const isReplaced = await device.hasNewRelease?.()
    dispatch(
      showAlert({
        title: isReplaced ? newReleaseTitle() : strings.common_error,
        msg: isReplaced ? strings.new_release_details : msg,
        positiveBtnText: strings.reload_now,
        handlePositive: device.reload,
        negativeBtnText: strings.common_cancel,
      }),
    )
  }
