import {useEffect, useSyncExternalStore} from 'react'
import {useDispatch} from '~/base/react'
import {Questions} from '~/dashboard/components/Questions'
import {initDashboard} from '~/dashboard/operations/load'
import {DashboardComponentLarge} from '~/dashboard/screens/DashboardComponentLarge'
import {DashboardComponentSmall} from '~/dashboard/screens/DashboardComponentSmall'
import {device} from '~/platform/current'
import {useIsLargeWindow} from '~/ui/window'

/** A wide window lower than this has no room for everything at once. */
const LOW = 720
const isLow = () => device.windowSize().height < LOW

/** Home. What it shows is loaded each time the player comes here. */
export function DashboardScreen() {
  const dispatch = useDispatch(), isLarge = useIsLargeWindow(), smallScreen = useSyncExternalStore(device.onWindowResize, isLow)
  useEffect(() => { void dispatch(initDashboard()) }, [dispatch])
  return (
    <>
      {isLarge ? <DashboardComponentLarge smallScreen={smallScreen} /> : <DashboardComponentSmall />}
      <Questions />
    </>
  )
}
