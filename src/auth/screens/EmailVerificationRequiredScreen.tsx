/*
 * Keeps asking whether the player's address has been confirmed and moves on when it has. The same
 * check runs from a timer while the screen is in front and from a button; only the button reports
 * that it is too early. Another button sends the letter again, with failures going through the
 * shared auth error. Route parameters choose between a voluntary visit, which can be left and ends
 * at home, and a required one, which ends at the splash screen.
 */
import {useIsInFront} from '~/base/useIsInFront'
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {ErrorMessage} from '~/auth/components/ErrorMessage'
import {clearAuthError, setAuthError} from '~/auth/operations/account'
import {resendEmailVerificationEmail} from '~/auth/operations/signIn'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {forAccount} from '~/base/answers'
import {Logger} from '~/base/logger'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch} from '~/base/react'
import {
  SCREEN_CHANGE_EMAIL,
  SCREEN_EMAIL_VERIFICATION_REQUIRED,
  SCREEN_HOME,
  SCREEN_LOGIN_CHOOSER,
  SCREEN_SPLASH,
} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useBusy} from '~/ui/buttons/busy'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'

/**
 * Sets the pace of the repeats only: the first check runs as soon as the screen is in front, the
 * second 15 seconds later.
 */
const CHECK_EVERY_MS = 15_000

/**
 * Goes on once the address is confirmed, if the player is still here; resolves to true while it is known not to be. An
 * account that is gone has by then been signed out with words.
 */
const check =
  (optional: boolean): Operation<Promise<boolean>> =>
  async dispatch => {
    // Taken before the first await; later it might remember a place the player had meanwhile moved
    // to.
    const isStillHere = NavigationService.rememberPlace()
    try {
      // Comes before both questions below: if no token can be had, neither is asked and the check
      // ends in the catch.
      await forAccount(AuthTokenManager.getIdToken(true))
      // Negated in the optional case, so that true means still waiting in both.
      const isWaiting = optional
        ? !(await AuthTokenManager.isEmailVerified())
        : await AuthTokenManager.isEmailVerificationRequired()
      if (isWaiting) return true
      // Confirmed, but the player has gone elsewhere: they must not be pulled away by a reset.
      if (!isStillHere()) return false
      if (optional) {
        await NavigationService.reset(SCREEN_HOME)
        // Shown after the reset has finished, so that it appears over the home screen.
        dispatch(
          showAlert({
            title: strings.common_success,
            msg: strings.email_verification_active,
          }),
        )
      } else await NavigationService.reset(SCREEN_SPLASH)
    } catch (error) {
      // A failed check ends in false and not true: not knowing is no reason to tell the player
      // that it is too early.
      Logger.logErrorDev('The e-mail could not be checked', error)
    }
    return false
  }

/** Waits until the player has opened the letter. With `optionalCheck` they may also go on without. */
export function EmailVerificationRequiredScreen({route}: {route: {params?: {optionalCheck?: boolean}}}) {
  const dispatch = useDispatch()
  const inFront = useIsInFront()
  const optional = !!route.params?.optionalCheck
  const [email, setEmail] = useState('')
  const [showMoreOptions, setShowMoreOptions] = useState(false)
  const [isSent, setIsSent] = useState(false)
  const [isTooEarly, setIsTooEarly] = useState(false)
  // Both notes are cleared first, so an old answer does not stand there while the new one is
  // awaited. The timer ignores the result of `check`, so these notes change only through the
  // buttons.
  const [checking, checkAgain] = useBusy(async () => {
    setIsSent(false)
    setIsTooEarly(false)
    setIsTooEarly(await dispatch(check(optional)))
  })
  // The note that the letter was sent appears only after the operation has succeeded. A failure is
  // put into the shared error only if the player is still here, or it would turn up on another
  // screen.
  const [sending, resend] = useBusy(async () => {
    setIsSent(false)
    setIsTooEarly(false)
    dispatch(clearAuthError())
    const isStillHere = NavigationService.rememberPlace()
    try {
      await dispatch(resendEmailVerificationEmail())
      setIsSent(true)
    } catch (error) {
      if (isStillHere()) dispatch(setAuthError(error))
    }
  })
  // The error is shared with the other auth screens, so one left over from before is dropped on
  // arrival.
  useEffect(() => {
    dispatch(clearAuthError())
  }, [dispatch])
  // Nobody is interrupted who corrects the address, or opens another account, on a screen above this one.
  useEffect(() => {
    // Coming back to the front runs the effect anew: the address is read again, since it may have
    // been changed above, and a check follows at once.
    if (!inFront) return
    void AuthTokenManager.getEmail().then(found => setEmail(found ?? ''))
    const checkAddress = () => void dispatch(check(optional))
    checkAddress()
    const timer = setInterval(checkAddress, CHECK_EVERY_MS)
    // Stops further checks but not one already under way; that one asks isStillHere before it
    // navigates.
    return () => clearInterval(timer)
  }, [inFront, optional, dispatch])

  // Either action blocks both buttons, as they write the same two notes. Checks by the timer do
  // not count.
  const busy = checking || sending
  // Without `optional` there is no back handler, and the further options include a new account
  // instead. The lines of text serve as their own keys, so the three must differ.
  return (
    <AuthContainerView
      id={SCREEN_EMAIL_VERIFICATION_REQUIRED}
      title={strings.email_verification_title}
      medal="email_verification_button"
      handleBackPressed={optional ? () => void NavigationService.reset(SCREEN_HOME) : undefined}
    >
      {[
        strings.formatString(strings.email_verification_msg_1, email),
        strings.email_verification_msg_2,
        strings.email_verification_msg_3,
      ].map(line => (
        <ThemedText key={line} style={styles.line}>
          {line}
        </ThemedText>
      ))}
      <AuthPrimaryButton
        title={strings.email_verification_check_again}
        onPress={checkAgain}
        disabled={busy}
        loading={checking}
        filled
      />
      <AuthPrimaryButton title={strings.email_verification_resend} onPress={resend} disabled={busy} loading={sending} />
      <ErrorMessage />
      {(isSent || isTooEarly) && (
        <ThemedText role="status" accent style={styles.sent}>
          {isSent ? strings.email_verification_sent : strings.email_verification_not_yet}
        </ThemedText>
      )}
      {!showMoreOptions && (
        <Touchable onPress={() => setShowMoreOptions(true)} style={styles.more}>
          <ThemedIcon name="question-circle" size={22} />
          <ThemedText>{strings.common_click_for_more_options}</ThemedText>
        </Touchable>
      )}
      {showMoreOptions && (
        <>
          <ThemedText secondary>{strings.email_verification_edit_email}</ThemedText>
          <AuthPrimaryButton
            title={strings.settings_edit_email}
            onPress={() => void NavigationService.push(SCREEN_CHANGE_EMAIL)}
          />
          {!optional && <ThemedText secondary>{strings.email_verification_create_new_account}</ThemedText>}
          {!optional && (
            <AuthPrimaryButton
              title={strings.common_create_new_account}
              onPress={() => void NavigationService.push(SCREEN_LOGIN_CHOOSER)}
            />
          )}
        </>
      )}
    </AuthContainerView>
  )
}
const styles = StyleSheet.create({
  line: {fontSize: 16, lineHeight: 22},
  sent: {textAlign: 'center', fontWeight: '800'},
  more: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 44},
})
