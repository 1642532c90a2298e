/*
 * Offers each way into the game: trying it as a ready-made player, signing in through Google,
 * Facebook or Apple, or going on to the e-mail forms. A stored switch turns the whole screen
 * between signing up and logging in. The outside providers share one function that marks the
 * pressed button as loading until the attempt ends, while the e-mail buttons merely open another
 * screen. Failures appear through the shared auth error.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {ErrorMessage} from '~/auth/components/ErrorMessage'
import {GoogleButton, LoginButton} from '~/auth/components/LoginButton'
import {ReadyPlayerButton} from '~/auth/components/ReadyPlayerButton'
import {
  clearAuthError,
  signInWithApple,
  signInWithFacebook,
  signInWithGoogle,
  toggleShowSignUp,
} from '~/auth/operations/account'
import {enter, signInAsReadyPlayer} from '~/auth/operations/enter'
import {AuthProviderId, type AuthProvider} from '~/auth/records/account'
import {KEY_SHOW_SIGN_UP} from '~/auth/state'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_LOGIN_CHOOSER, SCREEN_LOGIN_WITH_EMAIL, SCREEN_REGISTER_WITH_EMAIL} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {KEY_EMAIL_SIGN_UP_DISABLED} from '~/core/state/startUp'
import {isWeb} from '~/platform/checks'
import {limitedWait} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {useIsLowWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'

const {GOOGLE, FACEBOOK, APPLE} = AuthProviderId
/**
 * E-mail is missing because it has screens of its own; since `logIn` accepts only the keys of this
 * table, passing it there does not compile.
 */
const ways = {
  [GOOGLE]: signInWithGoogle,
  [FACEBOOK]: signInWithFacebook,
  [APPLE]: signInWithApple,
}
/** A browser does not always tell that Google's window has been left: then the player may try again. */
const LONGEST_WAIT_FOR_GOOGLE_MS = 5000

/** The village gate: every way in, for newcomers and for those who come back. */
export function LoginChooserScreen() {
  const dispatch = useDispatch()
  const showSignUp = useQuery(KEY_SHOW_SIGN_UP)
  const emailSignUpDisabled = useQuery(KEY_EMAIL_SIGN_UP_DISABLED)
  // Holds the one provider whose button is loading, or undefined when none is.
  const [loading, setLoading] = useState<AuthProvider>()

  const logIn = async (provider: keyof typeof ways) => {
    // While one provider is loading, presses on the others are ignored.
    if (loading) return
    setLoading(provider)
    // Clears the mark only if it is still this provider's. Say Google's timer frees the buttons
    // after 5 seconds and the player presses Facebook at 6: when the Google attempt ends at 8, the
    // mark is 'facebook.com' and stays.
    const done = () => setLoading(current => (current === provider ? undefined : current))
    // Only Google in a browser gets the timer. It frees the buttons but does not stop the attempt,
    // which may still succeed.
    const timer = provider === GOOGLE && isWeb() ? setTimeout(done, LONGEST_WAIT_FOR_GOOGLE_MS) : undefined
    await limitedWait(dispatch(enter(ways[provider](false))))
    // Where no timer was set this is undefined, which clearTimeout ignores.
    clearTimeout(timer)
    done()
  }
  // The error is cleared before going back, so that it does not reappear on the next auth screen.
  const handleBackPressed = () => {
    dispatch(clearAuthError())
    NavigationService.back()
  }
  // The back button exists only if there is something to go back to. Disabling e-mail sign-up
  // hides that button alone; players who already have an account can still log in by e-mail.
  return (
    <AuthContainerView
      id={SCREEN_LOGIN_CHOOSER}
      handleBackPressed={NavigationService.canGoBack() ? handleBackPressed : undefined}
      fixedWidth
      above={<Gate />}
    >
      <ReadyPlayerButton onPress={isVeteran => dispatch(enter(signInAsReadyPlayer(isVeteran)))} />
      <View style={styles.ways}>
        <GoogleButton
          showSignUp={showSignUp}
          handleLoginGoogle={() => void logIn(GOOGLE)}
          loadingGoogle={loading === GOOGLE}
        />
        <View style={styles.row}>
          <LoginButton
            provider="facebook"
            title="Facebook"
            accessibilityLabel={showSignUp ? strings.register_sign_up_facebook : strings.register_facebook}
            onPress={() => void logIn(FACEBOOK)}
            loading={loading === FACEBOOK}
            style={styles.half}
          />
          <LoginButton
            provider="apple"
            title="Apple"
            accessibilityLabel={showSignUp ? strings.register_sign_up_apple : strings.register_apple}
            onPress={() => void logIn(APPLE)}
            loading={loading === APPLE}
            style={styles.half}
          />
        </View>
        {!showSignUp && (
          <LoginButton
            provider="email"
            title={strings.register_email_login}
            onPress={() => void NavigationService.push(SCREEN_LOGIN_WITH_EMAIL)}
          />
        )}
        {showSignUp && !emailSignUpDisabled && (
          <LoginButton
            provider="email"
            title={strings.register_sign_up_email}
            onPress={() => void NavigationService.push(SCREEN_REGISTER_WITH_EMAIL)}
          />
        )}
      </View>
      <ErrorMessage />
      <MainButton
        noBorder
        isAccent
        medium
        style={styles.other}
        title={showSignUp ? strings.register_have_account : strings.register_no_account}
        onPress={() => dispatch(toggleShowSignUp())}
      />
    </AuthContainerView>
  )
}

/**
 * The hook stands first in its `&&`, so it runs on each render; behind a condition it would break
 * the order of hooks. In a low window the picture gets a ledge to stand on.
 */
const Gate = () => (
  <View style={[styles.gate, useIsLowWindow() && styles.onLedge]}>
    <Picture name="logo" alt="Brindlemoor" style={styles.logo} />
    <Picture name="village_gate" style={styles.villagers} />
  </View>
)

/**
 * The villagers' height follows from the width: at 316 wide, 632 / 230 makes it 115. The logo's
 * negative margin draws them 14 up towards it.
 */
const styles = StyleSheet.create({
  gate: {alignItems: 'center', marginBottom: -2},
  onLedge: {borderBottomWidth: 12, borderBottomColor: '#6b4226', borderRadius: 6},
  logo: {width: 250, height: 112, marginBottom: -14},
  villagers: {width: '100%', aspectRatio: 632 / 230},
  ways: {gap: 8},
  other: {marginVertical: -6},
  row: {flexDirection: 'row', gap: 10},
  half: {flexGrow: 1, gap: 8, paddingHorizontal: 8},
})
