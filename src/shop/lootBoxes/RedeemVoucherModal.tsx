/*
 * Asks for a voucher code and sends it. Success hides the keyboard and closes the dialog, while
 * the prize goes through the store to whoever shows it. A failure is shown at the field if this
 * dialog is still open, and in an alert otherwise. The button and the return key share one send
 * function from useBusy, whose flag drives the loading state.
 */
import {useState} from 'react'
import {isStillOpen, showAlert, showOnFailure} from '~/base/modals'
import {useDispatch} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {MODAL_REDEEM_VOUCHER} from '~/shop/dialogIds'
import {sendRedeemCode} from '~/shop/lootBoxes/operations'
import {useBusy} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {TextField} from '~/ui/inputs/Fields'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'

const MAX_CODE_LENGTH = 12

export function RedeemVoucherModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const dialog = useDialogData(MODAL_REDEEM_VOUCHER)
  const [code, setCode] = useState('')
  // The code is kept with the reason so that the error belongs to that text alone: after ABC has
  // failed, typing ABCD hides the error, and deleting the D brings it back.
  const [problem, setProblem] = useState<{readonly code: string; readonly reason: TextKey}>()
  // The code and the reason are held for this one send, so later typing does not change what its
  // failure reports.
  const [isBusy, send] = useBusy(() => {
    let reason: TextKey = 'loot_box_redeem_code_invalid'
    const redeem = sendRedeemCode(code, {
      onRedeemed() {
        hideKeyboard()
        close()
      },
      // sendRedeemCode calls this before it passes the error on, so the reason is set by the time
      // the problem is shown.
      onUsedUp() {
        reason = 'loot_box_redeem_code_used'
      },
    })
    // Being an operation, it reads the state when the failure arrives, not when the code was sent.
    const showProblem: Operation = (_, getState) => {
      if (isStillOpen(dialog)(getState())) setProblem({code, reason})
      // By now the player may be entering another code.
      else dispatch(showAlert({title: code, msg: strings[reason]}))
    }
    return dispatch(showOnFailure(redeem, showProblem))
  })
  return (
    <Dialog
      staysOpenOnTouchBeside
      title={strings.loot_box_redeem_code_enter}
      maxWidth={380}
      hideButtons
      allowBackgroundTouchesAndHideOutline
    >
      <TextField
        autoFocus
        value={code}
        onChangeText={setCode}
        onSubmitEditing={() => send?.()}
        error={problem?.code === code ? strings[problem.reason] : undefined}
        placeholder={strings.loot_box_redeem_code}
        accessibilityLabel={strings.loot_box_redeem_code}
        maxLength={MAX_CODE_LENGTH}
        autoCapitalize="characters"
        autoCorrect={false}
        spellCheck={false}
        keyboardAppearance="dark"
        returnKeyType="send"
        enablesReturnKeyAutomatically
      />
      <MainButton
        isFilled
        title={strings.loot_box_redeem}
        loading={isBusy}
        onPress={() => send?.()}
        style={{marginTop: 14}}
      />
    </Dialog>
  )
}
