/*
 * Shows the controls for two-step sign-in that fit its present state, which the parent passes in
 * as isOn. While it is off there is an explanation and a button that opens the setup dialog; while
 * it is on there are buttons for backup codes and for switching off. Nothing is kept here, so the
 * view changes only when the parent passes a new isOn.
 */
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {remove2FA} from '~/auth/operations/account'
import {offerBackupCodes} from '~/auth/operations/accountChanges'
import {MODAL_2FA_ENABLE} from '~/auth/dialogIds'
import {showAlert, showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ThemedText} from '~/ui/Text'

/** Two-step sign-in: on, off, and new backup codes. */
export function TwoFactorSettings({isOn}: {isOn: boolean}) {
  const dispatch = useDispatch()
  return (
    <>
      <ThemedText variant="heading" role="heading" aria-level={2}>
        {strings.auth_2fa_title}
      </ThemedText>
      {!isOn && <ThemedText secondary>{strings.auth_2fa_description_1}</ThemedText>}
      {!isOn && (
        <AuthPrimaryButton title={strings.auth_2fa_enable} onPress={() => dispatch(showModal(MODAL_2FA_ENABLE))} />
      )}
      {isOn && <AuthPrimaryButton title={strings.auth_2fa_backup_codes} onPress={() => dispatch(offerBackupCodes())} />}
      {isOn && (
        <AuthPrimaryButton
          title={strings.auth_2fa_disable}
          onPress={() =>
            dispatch(
              showAlert({
                title: strings.auth_2fa_disable,
                msg: strings.auth_2fa_disable_description,
                positiveBtnText: strings.common_disable,
                // The removal is dispatched only from the alert's positive button; cancelling
                // changes nothing.
                handlePositive: () => dispatch(remove2FA()),
                negativeBtnText: strings.common_cancel,
              }),
            )
          }
        />
      )}
    </>
  )
}
