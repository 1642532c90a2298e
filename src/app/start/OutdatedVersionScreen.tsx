/*
 * Tells the player that the app must be updated and offers the way that fits the platform. The
 * operating system picks a store address: with one, the update button appears after the device has
 * confirmed that it can open it; without one, a reload button appears instead. The latest version
 * is named if the store knows it.
 */
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {config} from '~/base/config'
import {useQuery} from '~/base/react'
import {SCREEN_OUTDATED_VERSION} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {KEY_LATEST_APP_VERSION} from '~/core/state/startUp'
import {device} from '~/platform/current'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedText} from '~/ui/Text'

/**
 * A system missing here, such as web, yields undefined, and that is what selects the reload
 * button.
 */
const stores: Readonly<Record<string, string | undefined>> = {
  android: config.storeUrls.playStore,
  ios: config.storeUrls.appStore,
}

/** The end of the road for a version that the servers no longer understand. */
export function OutdatedVersionScreen() {
  const latest = useQuery(KEY_LATEST_APP_VERSION)
  const store = stores[device.os]
  // Starts as false, so the update button stays hidden until the device has answered.
  const [canOpenStoreUrl, setCanOpenStoreUrl] = useState(false)
  useEffect(() => {
    if (store) void device.canOpen(store).then(setCanOpenStoreUrl)
  }, [store])
  return (
    <AuthContainerView
      id={SCREEN_OUTDATED_VERSION}
      title={strings.formatString(strings.update_app_update_message, 'Brindlemoor')}
      medal="icon_bodyguard_filled"
      fixedWidth
    >
      <ThemedText style={styles.text}>{strings.update_app_no_passing}</ThemedText>
      {store && canOpenStoreUrl && (
        <MainButton isFilled title={strings.update_app_update_now} onPress={() => device.open(store)} />
      )}
      {!store && <MainButton isFilled title={strings.reload_now} onPress={device.reload} />}
      {!!latest?.versionString && (
        <ThemedText variant="small" secondary style={styles.text}>
          {strings.update_app_latest_version}: {latest.versionString}
        </ThemedText>
      )}
    </AuthContainerView>
  )
}
const styles = StyleSheet.create({text: {textAlign: 'center'}})
