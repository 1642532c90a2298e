/*
 * Starts the app behind a full-size picture and shows how far the start has come. On mounting, the
 * outer component asks whether the device is online and then either runs the start-up or reports
 * the missing connection. The start-up writes its step and its error into the store, from where
 * they come back here as props for the inner component. A missing server response replaces the
 * whole view, while another error appears below the picture's content with a button to try again.
 */
import {useEffect, useState, useSyncExternalStore} from 'react'
import {ActivityIndicator, StatusBar, StyleSheet, View} from 'react-native'
import {init} from '~/app/start/start'
import {KEY_LOADING_STATE, KEY_START_ERROR, type Step} from '~/app/start/state'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SPLASH} from '~/base/screenIds'
import {LanguageUtils, strings, type TextKey} from '~/base/texts/strings'
import {setNoResponse} from '~/core/operations/appVersion'
import {DEFAULT_LOADING_SCREEN, type LoadingScreen} from '~/core/records/scenery'
import {equippedLoadingScreen} from '~/inventory/state/inventory'
import {KEY_NO_SERVER_RESPONSE, markInitCompleted} from '~/core/state/startUp'
import {loadStoredLoadingScreen} from '~/inventory/storage'
import {device} from '~/platform/current'
import {LoadingScreenImageLarge} from '~/inventory/components/LoadingScreenImage'
import {MainButton} from '~/ui/buttons/MainButton'
import {NoInternetConnection} from '~/ui/layout/NoInternetConnection'
import {colors} from '~/ui/palette'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/** Shows the player's loading screen while the app starts, and runs the start-up each time it is shown. */
export function SplashScreen() {
  const dispatch = useDispatch()
  const {setIsDark} = useTheme()
  const noServerResponse = useQuery(KEY_NO_SERVER_RESPONSE)
  const equipped = useQuery(equippedLoadingScreen)
  const loadingState = useQuery(KEY_LOADING_STATE)
  const loadingError = useQuery(KEY_START_ERROR)
  // Undefined until the device's storage has answered; meanwhile the equipped or the default
  // loading screen is shown.
  const [stored, setStored] = useState<LoadingScreen>()

  // The picture, the connection check and the completion mark are started side by side. The mark
  // is set at once, without waiting for the start-up to finish. A connection check that fails
  // counts as online, so a device that cannot tell still gets its start.
  useEffect(() => {
    void loadStoredLoadingScreen().then(setStored)
    void device
      .isOnline()
      .catch(() => true)
      .then(online => dispatch(online ? init(setIsDark) : setNoResponse(strings.no_connection_headline)))
    dispatch(markInitCompleted())
  }, [dispatch, setIsDark])

  // Skips the connection check and goes straight to the start-up, which clears the previous error
  // and missing response first.
  const handleTryAgain = () => dispatch(init(setIsDark))
  return (
    <SplashScreenComponent
      noServerResponse={noServerResponse}
      loadingScreen={equipped ?? stored ?? DEFAULT_LOADING_SCREEN}
      {...{handleTryAgain, loadingState, loadingError}}
    />
  )
}

/**
 * Steps without an entry, and the time before the first step, fall back to the general loading
 * text.
 */
const CAPTIONS: Partial<Record<Step, TextKey>> = {
  LOADING_SOUND: 'common_loading_sounds',
  LOADING_OUTFITS: 'common_loading_outfits',
  LOADING_INVENTORY: 'common_loading_inventory',
  LOADING_FRIEND_REFERRAL: 'common_loading_friend_referral',
  LOADING_NOTIFICATIONS: 'common_loading_notifications',
}
/**
 * Turns whatever was thrown into readable text. An Error gives its name and message, whereas
 * {code: 500} would become '[object Object]' and is written as {"code":500} instead. Arrays go to
 * JSON directly.
 */
function errorText(error: unknown) {
  const own = Array.isArray(error) ? '' : String(error)
  return own && own !== '[object Object]' ? own : JSON.stringify(error)
}

interface SplashScreenProps {
  /**
   * Both the switch and the message: a non-empty text brings up the connection view.
   */
  noServerResponse?: string | false
  loadingScreen: LoadingScreen
  handleTryAgain: () => unknown
  loadingState?: Step
  loadingError?: unknown
}
/**
 * The language is subscribed to before the early return, because hooks must run in the same order
 * on each render. It is also handed to the caption lookup, so the caption follows a change of
 * language.
 */
function SplashScreenComponent({
  noServerResponse,
  loadingScreen,
  handleTryAgain,
  loadingState,
  loadingError,
}: SplashScreenProps) {
  // The player's language arrives while this screen is shown.
  const language = useSyncExternalStore(LanguageUtils.onChange, LanguageUtils.getLanguage)
  if (noServerResponse) return <NoInternetConnection handleTryAgain={handleTryAgain} errorMsg={noServerResponse} />
  return (
    <View testID={SCREEN_SPLASH} style={styles.screen}>
      <StatusBar barStyle="light-content" />
      <LoadingScreenImageLarge loadingScreen={loadingScreen} style={StyleSheet.absoluteFill} />
      <View style={styles.bottom}>
        {!!loadingError && (
          <View style={[styles.box, styles.column]}>
            <ThemedText style={styles.text}>{strings.login_no_connection_hint}</ThemedText>
            <MainButton isFilled title={strings.common_try_again} onPress={handleTryAgain} />
          </View>
        )}
        <View style={styles.box} role="status">
          <ThemedText style={styles.text}>
            {strings.getString((loadingState && CAPTIONS[loadingState]) ?? 'common_loading', language)}
          </ThemedText>
          {!!loadingError && (
            <ThemedText accent style={styles.text}>
              {errorText(loadingError)}
            </ThemedText>
          )}
          {!loadingError && (
            <ActivityIndicator size="small" color={colors.textLight} accessibilityLabel={strings.common_loading} />
          )}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: '#171a3c'},
  bottom: {position: 'absolute', left: 0, right: 0, bottom: 32, gap: 16, alignItems: 'center', paddingHorizontal: 32},
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    paddingVertical: 16,
    paddingHorizontal: 32,
    borderRadius: 14,
    backgroundColor: '#00000077',
  },
  column: {flexDirection: 'column'},
  text: {color: colors.textLight, fontWeight: '800', textAlign: 'center'},
})
