/*
 * Walks through switching two-step sign-in on: information, setup, then verification of a code.
 * The step picks both the buttons and the content, and the handlers move it along. After a
 * successful verification the backup codes open in a second instance of this same dialog, which
 * starts directly at the codes step. Shared account facts tell whether sign-in became two-step in
 * the meantime, which changes what closing means.
 */
import {useState} from 'react'
import {BackupCodes} from '~/auth/components/BackupCodes'
import {CodeInput} from '~/auth/components/CodeInput'
import {TwoFactorSetup} from '~/auth/components/TwoFactorSetup'
import {textOfFailure} from '~/auth/components/failureTexts'
import {renewAccountFacts} from '~/auth/operations/accountFacts'
import {offerBackupCodes} from '~/auth/operations/accountChanges'
import {add2FA, verify2FA} from '~/auth/operations/signIn'
import type {Setup2FAInfo} from '~/auth/records/account'
import {adviceAfter, AuthErrorCode, failedWith} from '~/auth/records/failures'
import {MODAL_2FA_ENABLE} from '~/auth/dialogIds'
import {KEY_ACCOUNT_FACTS} from '~/auth/state'
import {succeeds} from '~/base/answers'
import {UnknownOutcomeError} from '~/base/carryOut'
import {AccountLeftError} from '~/base/errors'
import {type Alert, reportFailure, showAlert, showError, showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {Dialog} from '~/ui/dialog/Dialog'
import type {FrameProps} from '~/ui/dialog/parts'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'

type Step = 'information' | 'setup' | 'verification' | 'codes'

/** Leads through switching two-step sign-in on; opened with codes, it only shows them. */
export function Enable2FAModal() {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const {backupCodes: codes, areFirstCodes = false} = useDialogData(MODAL_2FA_ENABLE)
  // Codes in the dialog's data decide the first step, and no handler leads from the other steps to
  // 'codes'.
  const [step, setStep] = useState<Step>(codes ? 'codes' : 'information')
  const [setup, setSetup] = useState<Setup2FAInfo>()
  const [code, setCode] = useState('')
  const isOn = useQuery(KEY_ACCOUNT_FACTS)?.twoFAEnabled
  // True after a verification whose outcome is unknown: the server may have switched it on. It
  // only changes the wording of the question on closing.
  const [mayBeOn, setMayBeOn] = useState(false)

  const close = useCloseDialog()
  const alert = (what: Alert) => dispatch(showAlert(what))
  /** It is on already, and the player has not seen the codes. */
  const leaveWithoutCodes = () => {
    close()
    dispatch(offerBackupCodes(sentences(strings.auth_2fa_verification_success_1, strings.auth_2fa_description_3)))
  }
  // If the facts already say it is on, there is nothing left to cancel, so the dialog closes and
  // backup codes are offered. Otherwise the player has to confirm.
  const askToClose = () => {
    if (isOn) return leaveWithoutCodes()
    alert({
      title: strings.auth_2fa_title,
      msg: mayBeOn ? strings.auth_2fa_cancel_unknown : strings.auth_2fa_cancel_confirmation,
      positiveBtnText: strings.common_yes,
      handlePositive: close,
      negativeBtnText: strings.common_no,
    })
  }

  const start = async () => {
    // Moves on before the answer arrives; the setup frame shows as loading while setup is
    // undefined.
    setStep('setup')
    try {
      setSetup(await dispatch(add2FA()))
    } catch (error) {
      // Here and in verify, an AccountLeftError ends the matter silently: no message and no change
      // of step.
      if (error instanceof AccountLeftError) return
      // While asking for a setup this code means that two-step sign-in is on already, so the
      // stored facts are out of date. In verify the same code means a wrong code.
      if (failedWith(error, AuthErrorCode.REQUIRES_2FA)) {
        // Not awaited, so a slow or failed renewal does not hold up the closing.
        void succeeds(() => dispatch(renewAccountFacts()))
        leaveWithoutCodes()
        return
      }
      // Back to the first step, since without a setup the next one would go on loading; pressing
      // Next there tries again.
      setStep('information')
      if (failedWith(error, AuthErrorCode.REQUIRES_RECENT_LOGIN))
        alert({title: strings.settings_logout, msg: strings.auth_2fa_error_recent_login_required})
      else dispatch(showError(adviceAfter(error)))
    }
  }
  const showCodes = (backupCodes: readonly string[] | undefined) => {
    // Without codes to show, it is on all the same, so the player is offered new ones.
    if (!backupCodes) return leaveWithoutCodes()
    // In a dialog of their own: the player may have left this one, or may be about to confirm that.
    close()
    dispatch(showModal(MODAL_2FA_ENABLE, {backupCodes, areFirstCodes: true}))
  }
  // Serves both the Save button and submitting from the input. Success is handled by showCodes,
  // which verify2FA receives as a callback; only failures are dealt with here, and the step stays
  // so that another code can be tried.
  const verify = async () => {
    try {
      await dispatch(verify2FA(code, showCodes))
    } catch (error) {
      if (error instanceof AccountLeftError) return
      // Set on each such failure, so a later definite refusal clears an earlier doubt.
      setMayBeOn(error instanceof UnknownOutcomeError)
      const isWrongCode = failedWith(error, AuthErrorCode.REQUIRES_2FA)
      const text = isWrongCode ? strings.auth_2fa_verification_error : textOfFailure(error).text
      dispatch(reportFailure(showError(text)))
    }
  }
  const cancel = {negativeBtnText: strings.common_cancel}
  // Built anew on each render, so the handlers see the current code, setup and facts. Closing from
  // setup or verification asks first, while the information step closes at once because nothing
  // has been requested yet.
  const frames: Record<Step, FrameProps> = {
    information: {...cancel, handleNegative: close, positiveBtnText: strings.common_next, handlePositive: start},
    setup: {
      ...cancel,
      handleNegative: askToClose,
      positiveBtnText: strings.common_next,
      handlePositive: () => setStep('verification'),
      isLoading: !setup,
    },
    verification: {...cancel, handleNegative: askToClose, positiveBtnText: strings.common_save, handlePositive: verify},
    codes: {
      positiveBtnText: strings.common_ok,
      // The codes step has no negative button, and OK only asks; the dialog closes once that alert
      // is confirmed.
      handlePositive: () =>
        alert({
          title: strings.common_info,
          msg: strings.auth_2fa_verification_success_3,
          positiveBtnText: strings.common_ok,
          handlePositive: close,
          negativeBtnText: strings.common_cancel,
        }),
    },
  }
  return (
    <Dialog
      staysOpenOnTouchBeside={step === 'codes'}
      hintImage={pictureSource('account_two_step')}
      title={strings.auth_2fa_title}
      doNotHideOnBtnTouch
      {...frames[step]}
    >
      {step === 'information' && (
        <>
          {[strings.auth_2fa_description_1, strings.auth_2fa_description_2].map(text => (
            <ThemedText key={text} style={{marginBottom: 12}}>
              {text}
            </ThemedText>
          ))}
          <ThemedText style={{fontWeight: '800', color: look.danger}}>{strings.auth_2fa_description_3}</ThemedText>
        </>
      )}
      {step === 'setup' && setup && <TwoFactorSetup setup={setup} />}
      {step === 'verification' && (
        <CodeInput hint={strings.auth_2fa_verification_1} value={code} onChange={setCode} onSubmit={verify} />
      )}
      {step === 'codes' && codes && <BackupCodes codes={codes} areFirst={areFirstCodes} />}
    </Dialog>
  )
}
