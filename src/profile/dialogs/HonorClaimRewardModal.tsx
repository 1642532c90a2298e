/*
 * Lists the honor rewards waiting in the store and claims them when the positive button is
 * pressed. The claim takes no arguments, so the cells are only a preview; a failure is handed to
 * the error message.
 */
import {showError, showOnFailure} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {HonorCell} from '~/profile/components/HonorCell'
import {HonorDialog} from '~/profile/components/HonorDialog'
import {claimHonorRewards} from '~/profile/operations/honor'
import {KEY_CLAIMABLE_HONOR_REWARDS} from '~/profile/state/honor'

export function HonorClaimRewardModal() {
  const dispatch = useDispatch()
  const rewards = useQuery(KEY_CLAIMABLE_HONOR_REWARDS)
  // Without rewards nothing is drawn. Both hooks stay above this return.
  if (!rewards?.length) return null
  return (
    <HonorDialog
      msg={strings.honor_claimed_info}
      negativeBtnText={strings.common_cancel}
      positiveBtnText={strings.common_claim}
      handlePositive={() => dispatch(showOnFailure(claimHonorRewards(), showError(strings.honor_claim_failed)))}
      cells={rewards.map((reward, index) => (
        <HonorCell key={index} reward={reward} />
      ))}
    />
  )
}
