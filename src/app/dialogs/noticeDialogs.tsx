/*
 * Two dialogs about the device: one offers a reload after the window has changed its shape, the
 * other explains the Firefox notice and remembers that it was understood.
 */
import {firefoxWarned} from '~/app/dialogs/DeviceNotices'
import {pictureSource} from '~/base/pictures'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {useCloseDialog} from '~/ui/dialog/context'

const FINGERPRINTING_HELP = 'https://support.mozilla.org/kb/resist-fingerprinting'

export const WindowSizeChangeModal = () => (
  <Dialog
    title={strings.window_size_change_title}
    msg={strings.window_size_changed_description}
    positiveBtnText={strings.reload_now}
    handlePositive={device.reload}
    negativeBtnText={strings.common_cancel}
  />
)

export function FirefoxFingerprintingModal() {
  const close = useCloseDialog()
  // The write is awaited first, so close() runs only once the flag is stored; if the write is
  // rejected, the dialog is not closed from here.
  const understood = async () => {
    await firefoxWarned.set(true)
    close()
  }
  return (
    <Dialog
      hintImage={pictureSource('support_guardian')}
      title={strings.firefox_fingerprinting_title}
      doNotHideOnBtnTouch
      negativeBtnText={strings.common_ok}
      handleNegative={understood}
    >
      <ThemedText style={paragraph}>{strings.firefox_fingerprinting_msg_1}</ThemedText>
      <ThemedText style={paragraph}>{strings.firefox_fingerprinting_msg_2}</ThemedText>
      <ThemedText
        role="link"
        accent
        onPress={() => void device.open(FINGERPRINTING_HELP)}
        style={[paragraph, {textDecorationLine: 'underline'}]}
      >
        {FINGERPRINTING_HELP}
      </ThemedText>
    </Dialog>
  )
}
/**
 * Stands below the component that reads it, which works because it is read only while rendering,
 * after the module has been evaluated.
 */
const paragraph = {marginBottom: 10}
