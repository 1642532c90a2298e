/*
 * Offers a claim and stays open only as long as the store says that there is something to claim.
 * The button dispatches the claim, and the effect closes the dialog once canClaim turns false.
 */
import {useEffect} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {claimFreeDarkModeReward} from '~/inventory/operations/claiming'
import {canClaimDarkOwlHat} from '~/inventory/state/inventory'
import {useBannerStyle} from '~/ui/dialog/banner'
import {Confirmation} from '~/ui/dialog/Confirmation'
import {useCloseDialog} from '~/ui/dialog/context'
import {PromotionImage} from '~/ui/pictures/PromotionImage'

/**
 * Fills in the message and nothing else: the claim is dispatched without a number.
 */
const LOOT_BOXES = 3

/** Thanks those who bought dark mode before it became free. */
export function DarkModeFreeModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const bannerStyle = useBannerStyle()
  const canClaim = useQuery(canClaimDarkOwlHat)
  // Closing changes state outside this component, so it waits for an effect and does not happen
  // while rendering.
  useEffect(() => {
    if (!canClaim) close()
  }, [canClaim, close])
  return (
    <Confirmation
      header={<PromotionImage imageName="darkModeFree" />}
      headerStyle={bannerStyle}
      title={strings.free_dark_mode_title}
      msg={strings.formatString(strings.free_dark_mode_msg, LOOT_BOXES)}
      positiveBtnText={strings.common_claim}
      run={() => dispatch(claimFreeDarkModeReward())}
      errorMsg={() => strings.dashboard_collect_failed}
    />
  )
}
