import {strings} from '~/base/texts/strings'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog, type DialogProps} from '~/ui/dialog/Dialog'

/** Stays open when its buttons are pressed, so that their handlers can fail or close it. Cancel and a touch beside it close it. */
export function FormDialog(props: DialogProps) {
  const close = useCloseDialog()
  return <Dialog doNotHideOnBtnTouch negativeBtnText={strings.common_cancel} handleNegative={close} {...props} />
}
