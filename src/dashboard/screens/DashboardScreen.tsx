import {useEffect, useSyncExternalStore} from 'react'
import {MINUTE} from '~/base/durations'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GAME} from '~/base/screenIds'
import {useIsInFront, useWhenBack} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {useRefreshOnFocus} from '~/base/useRefreshOnFocus'
import {Questions} from '~/dashboard/components/Questions'
import {useRejoinQuestion} from '~/dashboard/components/useRejoinQuestion'
import {tellOfBan} from '~/dashboard/operations/ban'
import {checkReminders, initDashboard} from '~/dashboard/operations/load'
import {KEY_SETTLED} from '~/dashboard/state'
import {DashboardComponentLarge} from '~/dashboard/screens/DashboardComponentLarge'
import {DashboardComponentSmall} from '~/dashboard/screens/DashboardComponentSmall'
import {usePollOldPalsInvitations} from '~/friends/oldPals/invitationButton'
import {gameScreens} from '~/game/screens'
import {KEY_ERROR_BANNED} from '~/game/state/lobby'
import {usePollGameInvitations} from '~/lobby/components/gameInvitationButton'
import {device} from '~/platform/current'
import {useIsLargeWindow} from '~/ui/layout/window'

/** A wide window lower than this has no room for the row of medals. */
const LOW = 620
const isLow = () => device.windowSize().height < LOW

/** Then the game's code is fetched, while the player looks around. */
const SETTLED_IN_MS = 3000

/** Home. What it shows is loaded when the player comes here, and again on return, unless that was a moment ago. */
export function DashboardScreen() {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const smallScreen = useSyncExternalStore(device.onWindowResize, isLow)
  const load = useLoad(initDashboard())
  const isUsable = load.hasLoaded || load.status === 'failed'
  const isInFront = useIsInFront()
  useWhenBack(() => {
    load.refresh()
    dispatch(checkReminders())
  })
  // Over night, or beside another window, home goes out of date.
  useRefreshOnFocus(() => load.refresh(5 * MINUTE))
  useEffect(() => {
    const waiting = setTimeout(() => void gameScreens[SCREEN_GAME]!().catch(() => undefined), SETTLED_IN_MS)
    return () => clearTimeout(waiting)
  }, [])
  useRejoinQuestion()
  usePollGameInvitations(isUsable && isInFront)
  usePollOldPalsInvitations()
  const isSettled = useQuery(KEY_SETTLED)
  const isBanned = useQuery(state => !!KEY_ERROR_BANNED(state))
  useEffect(() => {
    if (isBanned) dispatch(tellOfBan())
  }, [dispatch, isBanned])
  return (
    <>
      {isLarge ? (
        <DashboardComponentLarge smallScreen={smallScreen} load={load} />
      ) : (
        <DashboardComponentSmall isUsable={isUsable} />
      )}
      {isSettled && <Questions />}
    </>
  )
}
