import type {Operation} from '~/base/store'
import {succeeds} from '~/base/answers'
import {setRequestNotificationPermission} from '~/core/state/ownPlayer'
import {isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'

/** For when there is something to be told about: home offers to turn notifications on. Browsers ask only in answer to a tap. */
export const checkAndRequestNotificationPermission = (): Operation<Promise<void>> => async dispatch => {
  const {pushMessaging} = PlatformServices
  await succeeds(async () => {
    if (isWeb() && pushMessaging.isSupported() && (await pushMessaging.hasPermission()) === 'notDetermined')
      dispatch(setRequestNotificationPermission(true))
  })
}
