import {useIsFocused} from '@react-navigation/native'
import {useEffect, useRef} from 'react'
import {type Alert, showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch} from '~/base/react'
import {SCREEN_ALERT_MODAL_DISPATCHER} from '~/base/screenIds'

const STAYS_MS = 1000

/** Shows an alert for those who cannot reach the store, and leaves; if another screen has come over it, as soon as that one is gone. */
export function AlertModalDispatcherScreen({route}: {route: {params?: Alert}}) {
  const dispatch = useDispatch()
  const inFront = useIsFocused()
  const since = useRef<number>(undefined)
  const alert = route.params
  useEffect(() => {
    if (!inFront) return
    if (since.current === undefined) {
      since.current = Date.now()
      dispatch(showAlert(alert ?? {}))
    }
    const timer = setTimeout(
      () => {
        if (NavigationService.isScreenInForeground(SCREEN_ALERT_MODAL_DISPATCHER)) NavigationService.back()
      },
      Math.max(0, since.current + STAYS_MS - Date.now()),
    )
    return () => clearTimeout(timer)
  }, [inFront, alert, dispatch])
  return null
}
