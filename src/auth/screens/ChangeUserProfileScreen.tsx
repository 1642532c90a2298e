/*
 * Shows the account settings and leads on to the screens that change e-mail and password. Two
 * queries decide which parts appear: the account's facts bring the e-mail, the sign-in methods and
 * the two-factor section, while the player's id brings the profile form and the delete button.
 * Either may be missing without hiding the other's parts. A large window puts the two groups side
 * by side, a smaller one stacks them.
 */
import {StyleSheet, View} from 'react-native'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {ErrorMessage} from '~/auth/components/ErrorMessage'
import {useFreshForm} from '~/auth/components/leaving'
import {ProfileForm} from '~/auth/components/ProfileForm'
import {SignInMethods} from '~/auth/components/SignInMethods'
import {TwoFactorSettings} from '~/auth/components/TwoFactorSettings'
import {useAccountFacts} from '~/auth/components/useAccountFacts'
import {askTwice, deleteAccount} from '~/auth/operations/accountChanges'
import {hasPassword, type AccountFacts} from '~/auth/records/account'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {
  SCREEN_CHANGE_EMAIL,
  SCREEN_CHANGE_PASSWORD,
  SCREEN_CHANGE_USER_PROFILE,
  SCREEN_EMAIL_VERIFICATION_REQUIRED,
} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {featureFlag} from '~/settings/featureFlags/state'
import {ThemedDivider} from '~/ui/layout/Divider'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/** The account: name, e-mail, the ways to sign in, and how to leave for good. */
export function ChangeUserProfileScreen() {
  const dispatch = useDispatch()
  const handleBackPressed = useFreshForm()
  const facts = useAccountFacts()
  // Only whether there is a player counts here, not which one; without an id there is neither a
  // profile to edit nor a player to delete.
  const hasPlayer = !!useQuery(ownPlayerId)
  // The flag decides only whether two-factor codes are offered to those without them. Whoever has
  // them switched on keeps the section when the flag is off, and so can still reach its settings.
  const offersCodes = useQuery(featureFlag('season33SecurityEnabled'))
  const isLarge = useIsLargeWindow()
  // In a small window the second entry is false, which React Native skips in a style array.
  const column = [styles.column, isLarge && styles.half]
  // Pressing the button only dispatches the question; nothing is deleted here.
  const askToDelete = () =>
    dispatch(
      askTwice({
        title: strings.common_delete_account,
        msg: strings.common_delete_account_msg,
        confirm: strings.common_delete,
        // Handed over as a function, so that the deletion is dispatched only when askTwice calls
        // it.
        run: () => dispatch(deleteAccount()),
      }),
    )
  // The divider above the sign-in methods is drawn only when the halves are stacked; side by side,
  // the gap of 32 already separates them. The two-factor section also needs an id token, whatever
  // the flag says.
  return (
    <AuthContainerView
      id={SCREEN_CHANGE_USER_PROFILE}
      title={strings.settings_account}
      medal="account_name"
      handleBackPressed={handleBackPressed}
      fixedWidth
      isWide={isLarge}
    >
      <View style={isLarge ? styles.columns : styles.column}>
        <View style={column}>
          {hasPlayer && <ProfileForm />}
          <ErrorMessage />
          {facts && (
            <>
              <ThemedDivider />
              <EmailSettings facts={facts} />
            </>
          )}
        </View>
        <View style={column}>
          {facts && (
            <>
              {!isLarge && <ThemedDivider />}
              <ThemedText variant="heading" role="heading" aria-level={2}>
                {strings.account_ways_in}
              </ThemedText>
              <SignInMethods facts={facts} />
              {facts.hasIdToken && (offersCodes || facts.twoFAEnabled) && (
                <>
                  <ThemedDivider />
                  <TwoFactorSettings isOn={facts.twoFAEnabled} />
                </>
              )}
            </>
          )}
          <ThemedDivider />
          {hasPlayer && <AuthPrimaryButton danger title={strings.common_delete_account} onPress={askToDelete} />}
        </View>
      </View>
    </AuthContainerView>
  )
}

/**
 * Rendered only once the facts are known, so it has three cases to show: no address, an address
 * still to be confirmed, and a confirmed one. The first gets a replacement text and no status
 * line, the second a button to confirm, the third a check mark.
 */
function EmailSettings({facts}: {facts: AccountFacts}) {
  const dispatch = useDispatch()
  const {email, isEmailVerified} = facts
  // Puts into words what the check mark means, for players who press it.
  const tellVerified = () =>
    dispatch(
      showAlert({
        title: strings.common_email,
        msg: strings.email_verification_active,
      }),
    )
  // Confirming is voluntary from here: optionalCheck gives the verification screen a way back and
  // sends the player home afterwards. The last button opens the same screen whether a password is
  // changed or first set; only its title differs.
  return (
    <>
      <View style={styles.email}>
        <View style={styles.words}>
          <ThemedText variant="heading" role="heading" aria-level={2}>
            {strings.common_email}
          </ThemedText>
          <ThemedText selectable>{email ?? strings.account_no_email}</ThemedText>
          {email && (
            <ThemedText variant="small" secondary>
              {isEmailVerified ? strings.account_email_confirmed : strings.account_email_unconfirmed}
            </ThemedText>
          )}
        </View>
        {email && isEmailVerified && (
          <ThemedIcon
            name="check-circle"
            size={24}
            accent
            onPress={tellVerified}
            accessibilityLabel={strings.email_verification_active}
          />
        )}
      </View>
      {email && !isEmailVerified && (
        <AuthPrimaryButton
          filled
          title={strings.account_confirm_email}
          onPress={() => void NavigationService.push(SCREEN_EMAIL_VERIFICATION_REQUIRED, {optionalCheck: true})}
        />
      )}
      <AuthPrimaryButton
        title={strings.settings_edit_email}
        onPress={() => void NavigationService.push(SCREEN_CHANGE_EMAIL)}
      />
      <AuthPrimaryButton
        title={hasPassword(facts) ? strings.account_change_password : strings.account_set_password}
        onPress={() => void NavigationService.push(SCREEN_CHANGE_PASSWORD)}
      />
    </>
  )
}

/**
 * `minWidth: 0` lets a half shrink below the width of its content, so a long address cannot push
 * the two columns out of balance. `words` takes the free width, which keeps the check mark at the
 * far end of the row.
 */
const styles = StyleSheet.create({
  columns: {flexDirection: 'row', gap: 32},
  column: {gap: 14},
  half: {flex: 1, minWidth: 0},
  email: {flexDirection: 'row', alignItems: 'center', gap: 10},
  words: {flex: 1, gap: 2},
})
