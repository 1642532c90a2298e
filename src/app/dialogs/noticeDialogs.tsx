import {MODAL_FIREFOX_FINGERPRINTING} from '~/app/dialogIds'
import {firefoxWarned} from '~/app/dialogs/DeviceNotices'
import {modalActionCreators, type ModalData} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'

const FINGERPRINTING_HELP = 'https://support.mozilla.org/kb/resist-fingerprinting'

export const WindowSizeChangeModal = ({modalData}: {modalData?: ModalData}) => (
  <Dialog
    data={modalData}
    title={strings.window_size_change_title}
    msg={strings.window_size_changed_description}
    handleNegativeOnBackgroundTouch
    positiveBtnText={strings.reload_now}
    handlePositive={device.reload}
    negativeBtnText={strings.common_cancel}
  />
)

export function FirefoxFingerprintingModal() {
  const dispatch = useDispatch()
  const understood = async () => {
    await firefoxWarned.set(true)
    dispatch(modalActionCreators.hideModalWithIdDeprecated(MODAL_FIREFOX_FINGERPRINTING))
  }
  return (
    <Dialog
      modalId={MODAL_FIREFOX_FINGERPRINTING}
      title={strings.firefox_fingerprinting_title}
      doNotHideOnBtnTouch
      handleNegativeOnBackgroundTouch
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
const paragraph = {margin: 16}
