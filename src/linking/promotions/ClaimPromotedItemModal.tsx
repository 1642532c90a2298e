/*
 * Asks whether to visit another app and, on confirmation, opens its page and claims the promoted
 * item. The item comes with the dialog's data, and the app is found through it. `Confirmation`
 * runs `visitAndClaim` and supplies the function that closes the dialog.
 */
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM} from '~/inventory/dialogIds'
import {claimItem} from '~/inventory/operations/claiming'
import {crossPromotionApps} from '~/linking/promotions/apps'
import {device} from '~/platform/current'
import {Confirmation} from '~/ui/dialog/Confirmation'
import {useDialogData} from '~/ui/dialog/context'
import {PromotionImage} from '~/ui/pictures/PromotionImage'

/** Opens the other app's page and gives the item for it. */
export function ClaimPromotedItemModal() {
  const dispatch = useDispatch()
  const {item, onClaimed} = useDialogData(MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM)
  // The dialog must be opened only for an item listed in `crossPromotionApps`; for another one,
  // `app` would be undefined and rendering would throw.
  const app = crossPromotionApps.find(({avatarItemId}) => avatarItemId === item.id)!
  const visitAndClaim = (close: () => void) => {
    // At once, since browsers open a tab only in answer to a tap.
    void device.open(device.os === 'ios' || device.os === 'android' ? app.urls[device.os] : app.urls.web)
    // Handed to `claimItem` instead of being called here, so the dialog stays open while the claim
    // is under way. It closes before `onClaimed` runs, which the opener may leave out.
    const onDone = () => {
      close()
      onClaimed?.()
    }
    return dispatch(claimItem(item, onDone))
  }
  return (
    <Confirmation
      header={<PromotionImage imageName={app.promoImageName} imagePrimaryColor={app.promoImagePrimaryColor} />}
      title={app.title}
      msg={strings.formatString(strings[app.description], 'Brindlemoor', app.title)}
      positiveBtnText={strings.cross_promotion_visit}
      run={visitAndClaim}
      errorMsg={() => strings.dashboard_collect_failed}
    />
  )
}
