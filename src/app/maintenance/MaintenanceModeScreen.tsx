/*
 * Tells the player that maintenance is on and keeps asking whether it is over. The component asks
 * once when it mounts, behind a spinner, and then every 30 seconds until it unmounts. Each
 * question goes through `checkServerState`, which leaves for the splash screen on a clear no and
 * otherwise changes nothing, so the notice simply stays.
 */
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {maintenanceApi} from '~/app/maintenance/api'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {config} from '~/base/config'
import {Logger} from '~/base/logger'
import {NavigationService} from '~/base/navigation'
import {SCREEN_MAINTENANCE_MODE, SCREEN_SPLASH} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {ThemedText} from '~/ui/Text'

const PAUSE_IN_MS = 30_000

/** Only an answer that says so ends the maintenance: a server that fails would send the player round in circles. */
export async function checkServerState() {
  // Taken before the request, so that the answer is judged against the place where the question
  // was asked.
  const isStillHere = NavigationService.rememberPlace()
  try {
    const {maintenanceModeEnabled} = await maintenanceApi.getServerState()
    // Another answer may have led into the village already.
    if (!maintenanceModeEnabled && isStillHere()) await NavigationService.reset(SCREEN_SPLASH)
  } catch (error) {
    // Caught here so that the promise still fulfils: after a failed first question the screen
    // drops its spinner and starts its interval all the same.
    Logger.logErrorDev('Asking for the maintenance failed', error)
  }
}

export function MaintenanceModeScreen() {
  const [loading, setLoading] = useState(true)
  useEffect(() => {
    let timer: ReturnType<typeof setInterval> | undefined
    let isShown = true
    void checkServerState().then(() => {
      // If the screen went away during the first request, the cleanup has already run with no
      // timer to clear. An interval started now would never end.
      if (!isShown) return
      setLoading(false)
      timer = setInterval(() => void checkServerState(), PAUSE_IN_MS)
    })
    return () => {
      isShown = false
      clearInterval(timer)
    }
  }, [])
  return (
    <AuthContainerView
      id={SCREEN_MAINTENANCE_MODE}
      title={loading ? undefined : strings.maintenance_mode_title}
      medal="maintenance_mode"
      fixedWidth
    >
      {loading ? (
        <ThemedActivityIndicator accent size="large" />
      ) : (
        <>
          <ThemedText style={styles.text}>{strings.maintenance_mode_message}</ThemedText>
          <MainButton
            isFilled
            title={strings.common_join_discord}
            onPress={() => device.open(config.discordInviteUrl)}
          />
        </>
      )}
    </AuthContainerView>
  )
}
const styles = StyleSheet.create({text: {textAlign: 'center'}})
