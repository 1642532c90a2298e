import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {server} from '~/base/http/requests'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {Logger} from '~/base/logger'
import {NavigationService} from '~/base/navigation'
import {flag, record} from '~/base/record'
import {SCREEN_MAINTENANCE_MODE, SCREEN_SPLASH} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {MainButton} from '~/ui/buttons/MainButton'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

const PAUSE_IN_MS = 30_000
class ServerState extends record({maintenanceModeEnabled: flag}) {}
const ApiClient = {
  getServerState: server(ServerUrlManager.getBaseUrlServerCore).get('/maintenanceMode/serverState', {}, ServerState, {
    signedOut: true,
  }),
}

/** Only an answer that says so ends the maintenance: a server that fails would send the player round in circles. */
export async function checkServerState() {
  try {
    if (!(await ApiClient.getServerState()).maintenanceModeEnabled) await NavigationService.reset(SCREEN_SPLASH)
  } catch (error) {
    Logger.logErrorDev('Asking for the maintenance failed', error)
  }
}

export function MaintenanceModeScreen() {
  const [loading, setLoading] = useState(true)
  useEffect(() => {
    let timer: ReturnType<typeof setInterval> | undefined
    let isShown = true
    void checkServerState().then(() => {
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
    <ThemeProvider isDark>
      <View testID={SCREEN_MAINTENANCE_MODE} style={styles.screen}>
        <BackgroundTile darkStyle />
        {loading ? (
          <ThemedActivityIndicator size="large" />
        ) : (
          <View style={styles.column}>
            <Picture name="icon_bodyguard_filled" style={styles.picture} />
            <ThemedText variant="display" style={styles.text}>
              {strings.maintenance_mode_title}
            </ThemedText>
            <ThemedText style={styles.text}>{strings.maintenance_mode_message}</ThemedText>
            <MainButton title={strings.common_join_discord} onPress={() => device.open(config.discordInviteUrl)} />
          </View>
        )}
      </View>
    </ThemeProvider>
  )
}
const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  column: {maxWidth: 300, gap: 16, alignItems: 'center'},
  picture: {width: 96, height: 96},
  text: {textAlign: 'center'},
})
