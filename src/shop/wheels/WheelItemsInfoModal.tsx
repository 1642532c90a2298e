/*
 * Shows a dialog about the wheel with the picture of an avatar item, and opens the wheel's screen
 * on the positive button.
 */
import {NavigationService} from '~/base/navigation'
import {SCREEN_WHEEL_OF_FORTUNE} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {MODAL_WHEEL_ITEMS_INFO} from '~/shop/dialogIds'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'

export function WheelItemsInfoModal() {
  // Whoever opens the dialog supplies the item; without a storeImage the hint image is undefined.
  const {avatarItem} = useDialogData(MODAL_WHEEL_ITEMS_INFO)
  return (
    <Dialog
      title={strings.ads_wheel_title}
      msg={strings.ads_wheel_msg}
      hintImage={avatarItem.storeImage?.imageSrc}
      positiveBtnText={strings.common_open}
      handlePositive={() => NavigationService.push(SCREEN_WHEEL_OF_FORTUNE, {referer: 'INFO_MODAL'})}
      negativeBtnText={strings.common_cancel}
    />
  )
}
