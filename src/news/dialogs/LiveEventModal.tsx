/*
 * Shows the running live event as a dialog with a banner. The event is read from the store, so the
 * caller passes nothing but the dialog's id. The positive button appears if the event has a url,
 * and opens it.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {currentLiveEvent} from '~/news/state'
import {device} from '~/platform/current'
import {useBannerStyle} from '~/ui/dialog/banner'
import {Dialog} from '~/ui/dialog/Dialog'
import {PromotionImage} from '~/ui/pictures/PromotionImage'

export function LiveEventModal() {
  const liveEvent = useQuery(currentLiveEvent)
  const bannerStyle = useBannerStyle()
  // A later load may bring no event while the dialog is open. The hooks stand above this return,
  // so their order stays the same in every render.
  if (!liveEvent) return null
  const {title, message, url, imageName, imagePrimaryColor} = liveEvent
  return (
    <Dialog
      staysOpenOnTouchBeside
      header={<PromotionImage imageName={imageName} imagePrimaryColor={imagePrimaryColor} />}
      headerStyle={bannerStyle}
      title={title}
      msg={message}
      positiveBtnText={url ? strings.common_open : undefined}
      handlePositive={() => url && device.open(url)}
      negativeBtnText={strings.common_cancel}
    />
  )
}
