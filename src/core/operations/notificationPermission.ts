import type {Operation} from '~/base/store'
import {succeeds} from '~/base/answers'
import {getAndSetPlayer} from '~/core/operations/player'
import {setRequestNotificationPermission} from '~/core/state/ownPlayer'
import {isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'

/** Asked when there is something to be told about. Only browsers have to be asked here, and each player only once. */
export const checkAndRequestNotificationPermission = (): Operation<Promise<void>> => async dispatch => {
  const {pushMessaging} = PlatformServices
  await succeeds(async () => {
    if (!isWeb() || (await pushMessaging.hasPermission()) !== 'notDetermined') return
    dispatch(setRequestNotificationPermission(true))
    const isGranted = await pushMessaging.requestPermission().finally(() => {
      dispatch(setRequestNotificationPermission(false))
    })
    // The reload sends the device's token, without which no message would arrive.
    if (isGranted) await dispatch(getAndSetPlayer(true))
  })
}
