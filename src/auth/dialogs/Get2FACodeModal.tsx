import {useState} from 'react'
import {CodeInput} from '~/auth/components/CodeInput'
import {MODAL_GET_2FA_CODE} from '~/auth/dialogIds'
import {modalActionCreators, modalSelectors} from '~/base/modals'
import {useDispatch, useStore} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'

const LONGEST_CODE = 8

/** Asks for a code on behalf of an operation, which goes on as soon as this is gone. */
export function Get2FACodeModal() {
  const dispatch = useDispatch()
  const {getState} = useStore()
  const [code, setCode] = useState('')
  const answer = (given: string | undefined) => {
    const asked = modalSelectors.modalDataDeprecated(getState()) as
      | {onInputFinished?: (code: string | undefined) => void}
      | undefined
    asked?.onInputFinished?.(given)
    dispatch(modalActionCreators.hideModalWithIdDeprecated(MODAL_GET_2FA_CODE))
  }
  return (
    <Dialog
      modalId={MODAL_GET_2FA_CODE}
      title={strings.auth_2fa_title}
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_submit}
      handlePositive={() => answer(code)}
      negativeBtnText={strings.common_cancel}
      handleNegative={() => answer(undefined)}
      handleNegativeOnBackgroundTouch
    >
      <ThemedText>{strings.auth_2fa_verification_generic}</ThemedText>
      <CodeInput value={code} onChange={setCode} onSubmit={() => answer(code)} maxLength={LONGEST_CODE} />
    </Dialog>
  )
}
