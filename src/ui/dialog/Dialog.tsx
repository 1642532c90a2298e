/**
 * The frame of every dialog: `<Dialog title={strings.…} positiveBtnText={strings.…}>…</Dialog>`.
 * Its buttons close it and then do their work. For "confirm, wait, done" there is `Confirmation`.
 */
import {useDispatch, useQuery} from '~/base/react'
import {setShowHint} from '~/intros/operations'
import {hintEnabled} from '~/intros/state'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {ModalComponent} from '~/ui/dialog/ModalComponent'
import type {FrameProps} from '~/ui/dialog/parts'

export type DialogProps = FrameProps

/** Props win over the dialog's data. Without props it is a plain message, or the long wait. */
export function Dialog(props: DialogProps) {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {hintId, modalId, ...propsFromData} = useDialogData()
  const showHint = useQuery(hintEnabled(hintId ?? ''))

  const explicitProps = Object.fromEntries(Object.entries(props).filter(([, value]) => value))
  return (
    <ModalComponent
      {...propsFromData}
      {...explicitProps}
      testID={modalId}
      hideModal={close}
      showHint={showHint}
      toggleShowHint={hintId ? () => void dispatch(setShowHint(hintId, !showHint)) : undefined}
    />
  )
}
