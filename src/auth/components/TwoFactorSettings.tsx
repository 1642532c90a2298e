import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {generate2FABackupCodes, remove2FA} from '~/auth/operations/account'
import {MODAL_2FA_ENABLE} from '~/auth/dialogIds'
import {showAlert, showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ThemedText} from '~/ui/Text'

/** Two-step sign-in: on, off, and new backup codes. */
export function TwoFactorSettings({isOn, changed}: {isOn: boolean; changed: () => unknown}) {
  const dispatch = useDispatch()
  // However the dialog is left, the account says what holds then.
  const openDialog = (backupCodes?: readonly number[]) =>
    dispatch(showModal(MODAL_2FA_ENABLE, {backupCodes}, {onClosed: changed}))

  const switchOff = async () => {
    if (!(await dispatch(remove2FA()))) return
    dispatch(showAlert({title: strings.common_success, msg: strings.auth_2fa_disable_success}))
    void changed()
  }
  const makeCodes = async () => {
    const backupCodes = await dispatch(generate2FABackupCodes())
    if (backupCodes) openDialog(backupCodes)
  }
  return (
    <>
      <ThemedText variant="heading" role="heading" aria-level={2}>
        {strings.auth_2fa_title}
      </ThemedText>
      {!isOn && <ThemedText secondary>{strings.auth_2fa_description_1}</ThemedText>}
      {!isOn && <AuthPrimaryButton title={strings.auth_2fa_enable} onPress={() => openDialog()} />}
      {isOn && (
        <AuthPrimaryButton
          title={strings.auth_2fa_backup_codes}
          onPress={() =>
            dispatch(
              showAlert({
                title: strings.auth_2fa_backup_codes,
                msg: strings.auth_2fa_refresh_backup_codes,
                positiveBtnText: strings.auth_backup_codes_generate,
                handlePositive: makeCodes,
                negativeBtnText: strings.common_cancel,
              }),
            )
          }
        />
      )}
      {isOn && (
        <AuthPrimaryButton
          title={strings.auth_2fa_disable}
          onPress={() =>
            dispatch(
              showAlert({
                title: strings.auth_2fa_disable,
                msg: strings.auth_2fa_disable_description,
                positiveBtnText: strings.common_disable,
                handlePositive: switchOff,
                negativeBtnText: strings.common_cancel,
              }),
            )
          }
        />
      )}
    </>
  )
}
