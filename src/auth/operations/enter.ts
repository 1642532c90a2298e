import {authApi} from '~/auth/api'
import {clearAuthError, enterApp, setAuthError} from '~/auth/operations/account'
import {keepSignIn} from '~/auth/operations/signIn'
import {AccountLeftError} from '~/base/errors'
import type {Operation} from '~/base/store'

/** Signs in and goes on into the village. What fails is left for the screen's error line. */
export const enter =
  (signIn: Operation<Promise<boolean | object | undefined>>): Operation<Promise<void>> =>
  async dispatch => {
    try {
      if ((await dispatch(signIn)) === true) await dispatch(enterApp())
    } catch (error) {
      // Somebody else has signed in meanwhile.
      if (!(error instanceof AccountLeftError)) dispatch(setAuthError(error))
    }
  }

export const signInAsReadyPlayer =
  (veteran = false): Operation<Promise<boolean>> =>
  async dispatch => {
    dispatch(clearAuthError())
    return keepSignIn(authApi.signInAsReadyPlayer({veteran}))
  }
