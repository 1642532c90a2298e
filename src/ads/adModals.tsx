/*
 * Two dialogs that ask the player before an ad operation starts. Accepting dispatches the
 * operation and discards its promise, so neither dialog waits for the outcome or reports a
 * failure; that is left to the operation. The negative button has a label but no handler here.
 */
import {requestAdConsent, showAd} from '~/ads/operations'
import {pictureSource} from '~/base/pictures'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {Dialog} from '~/ui/dialog/Dialog'

export function DoubleXpByAdModal() {
  const dispatch = useDispatch()
  return (
    <Dialog
      title={strings.rewards_double_your_xp}
      msg={strings.rewards_double_your_xp_msg}
      hintImage={pictureSource('icon_xp')}
      positiveBtnText={strings.ads_wheel_watch}
      handlePositive={() => void dispatch(showAd('DOUBLE_XP'))}
      negativeBtnText={strings.common_cancel}
    />
  )
}

export function AdConsentModal() {
  const dispatch = useDispatch()
  return (
    <Dialog
      title={strings.ad_consent_title}
      msg={strings.ad_consent_msg}
      positiveBtnText={strings.ad_consent_change}
      handlePositive={() => void dispatch(requestAdConsent(true))}
      negativeBtnText={strings.common_cancel}
    />
  )
}
