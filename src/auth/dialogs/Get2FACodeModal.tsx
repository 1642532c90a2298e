/*
 * Collects a code and hands it to the callback found in the dialog's data. Both buttons and the
 * keyboard's submit run through one function, which gives the answer and then closes. The typed
 * code lives only in this component's state.
 */
import {useState} from 'react'
import {CodeInput} from '~/auth/components/CodeInput'
import {MODAL_GET_2FA_CODE} from '~/auth/dialogIds'
import {pictureSource} from '~/base/pictures'
import {strings} from '~/base/texts/strings'
import {Dialog} from '~/ui/dialog/Dialog'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'

const LONGEST_CODE = 8

/** Asks for a code on behalf of an operation, which goes on as soon as this is gone. */
export function Get2FACodeModal() {
  const {onInputFinished} = useDialogData(MODAL_GET_2FA_CODE)
  const close = useCloseDialog()
  const [code, setCode] = useState('')
  // Undefined means cancelled, which the waiting operation can tell from an empty code, since
  // submitting with nothing typed sends ''. The callback runs before the dialog is closed.
  const answer = (entered: string | undefined) => {
    onInputFinished(entered)
    close()
  }
  return (
    <Dialog
      hintImage={pictureSource('account_two_step')}
      title={strings.auth_2fa_title}
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_submit}
      handlePositive={() => answer(code)}
      negativeBtnText={strings.common_cancel}
      handleNegative={() => answer(undefined)}
    >
      <CodeInput
        hint={strings.auth_2fa_verification_generic}
        value={code}
        onChange={setCode}
        onSubmit={() => answer(code)}
        maxLength={LONGEST_CODE}
      />
    </Dialog>
  )
}
