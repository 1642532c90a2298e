/*
 * Previews an image whose address arrives with the dialog's data, and hands the same address to
 * the platform's share sheet when the positive button is pressed. A share that does not succeed
 * leads to an error message.
 */
import {StyleSheet} from 'react-native'
import {succeeds} from '~/base/answers'
import {showError} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_SHARE_CAPTURE} from '~/game/screen/dialogIds'
import {PlatformServices} from '~/platform/current'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'

/** Shows the picture of the board before it goes to the system's share sheet. */
export function ShareCaptureModal() {
  const dispatch = useDispatch()
  // The default covers a missing address only, so that picture and share sheet both get a string.
  const {imageToShare = ''} = useDialogData(MODAL_SHARE_CAPTURE)
  async function share() {
    // Wrapped in a function, so that the sheet opens inside `succeeds`, whose answer decides
    // whether the error is shown.
    const open = () => PlatformServices.shareSheet.open({title: strings.share_capture_title, url: imageToShare})
    if (await succeeds(open)) return
    dispatch(showError(strings.share_capture_failed))
  }
  return (
    <Dialog
      title={strings.share_capture_title}
      positiveBtnText={strings.common_share}
      handlePositive={share}
      negativeBtnText={strings.common_cancel}
    >
      <Picture source={{uri: imageToShare}} alt={strings.share_capture_picture} style={styles.picture} />
    </Dialog>
  )
}

const styles = StyleSheet.create({picture: {width: '100%', height: 320}})
