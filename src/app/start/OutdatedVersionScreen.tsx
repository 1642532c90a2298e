import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useQuery} from '~/base/react'
import {SCREEN_OUTDATED_VERSION} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {startUpSelectors} from '~/core/state/startUp'
import {device} from '~/platform/current'
import {MainButton} from '~/ui/buttons/MainButton'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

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
    <View testID={SCREEN_OUTDATED_VERSION} style={styles.screen}>
      <ThemedText variant="title" style={styles.text}>
        {strings.formatString(strings.update_app_update_message, 'Brindlemoor')}
      </ThemedText>
      {store && canOpenStoreUrl && (
        <MainButton
          large
          isFilled
          title={strings.update_app_update_now.toUpperCase()}
          onPress={() => device.open(store)}
        />
      )}
      <Picture name="icon_bodyguard_filled" style={styles.guard} />
      <ThemedText variant="title" style={styles.text}>
        {strings.update_app_no_passing}
      </ThemedText>
      <ThemedText style={[styles.text, styles.version]}>
        {strings.update_app_latest_version}: {latest?.versionString}
      </ThemedText>
    </View>
  )
}
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 28,
    padding: '12%',
    backgroundColor: colors.blueBackground,
  },
  text: {color: 'white', textAlign: 'center', fontSize: 22, lineHeight: 30},
  guard: {width: '50%', height: '35%'},
  version: {fontSize: 18},
})
