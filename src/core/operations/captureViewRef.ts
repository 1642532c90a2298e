import {showError} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {captureView} from '~/platform/captureView'
import {PlatformServices} from '~/platform/current'

/** The picture's address, for sharing; nothing when it could not be taken, which the player is told. */
export const captureViewRef =
  (view: unknown): Operation<Promise<string | undefined>> =>
  async dispatch => {
    try {
      return await captureView(view)
    } catch (error) {
      if (error instanceof Error && error.message !== 'Write Permission not available')
        PlatformServices.crashReporting.report(error)
      dispatch(showError(strings.error_capture_screen))
      return undefined
    }
  }
