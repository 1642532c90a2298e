import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useQuery} from '~/base/react'
import {SCREEN_OUTDATED_VERSION} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {startUpSelectors} from '~/core/state/startUp'
import {device} from '~/platform/current'
import {MainButton} from '~/ui/buttons/MainButton'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

const stores: Readonly<Record<string, string | undefined>> = {
  android: config.storeUrls.playStore,
  ios: config.storeUrls.appStore,
}

/** The end of the road for a version that the servers no longer understand. */
export function OutdatedVersionScreen() {
  const latest = useQuery(startUpSelectors.latestAppVersion)
  const store = stores[device.os]
  const [canOpenStoreUrl, setCanOpenStoreUrl] = useState(false)
  useEffect(() => {
    if (store) void device.canOpen(store).then(setCanOpenStoreUrl)
  }, [store])
  return (
    <ThemeProvider isDark>
      <View testID={SCREEN_OUTDATED_VERSION} style={styles.screen}>
        <BackgroundTile darkStyle />
        <View style={styles.column}>
          <Picture name="icon_bodyguard_filled" size={96} />
          <ThemedText variant="display" style={styles.text}>
            {strings.formatString(strings.update_app_update_message, 'Brindlemoor')}
          </ThemedText>
          <ThemedText style={styles.text}>{strings.update_app_no_passing}</ThemedText>
          {store && canOpenStoreUrl && (
            <MainButton large isFilled title={strings.update_app_update_now} onPress={() => device.open(store)} />
          )}
          <ThemedText variant="small" style={styles.text}>
            {strings.update_app_latest_version}: {latest?.versionString}
          </ThemedText>
        </View>
      </View>
    </ThemeProvider>
  )
}
const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  column: {maxWidth: 300, gap: 16, alignItems: 'center'},
  text: {textAlign: 'center'},
})
