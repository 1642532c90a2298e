/*
 * Tells the player about changed terms, with one button to accept them and one to open the text.
 * Accepting stores the agreement and gives the consent side by side, then closes the dialog. If
 * either fails, the error is logged and the dialog stays for another try.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {storeTermsAccepted} from '~/auth/operations/terms'
import {config} from '~/base/config'
import {Logger} from '~/base/logger'
import {hideModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_NEW_TERMS_AND_CONDITIONS} from '~/consent/dialogIds'
import {giveTermsAndConditionsV2Consent} from '~/consent/operations'
import {device} from '~/platform/current'
import {useBannerStyle} from '~/ui/dialog/banner'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'

/** The terms have changed: the village waits until they are accepted. */
export function NewTermsAndConditionsModal() {
  const dispatch = useDispatch()
  const bannerStyle = useBannerStyle()
  const [isLoading, setIsLoading] = useState(false)
  const accept = async () => {
    setIsLoading(true)
    try {
      // Giving the consent marks it in the store and starts the sending, but does not wait for the
      // server, so a slow answer there does not hold the dialog.
      await Promise.all([storeTermsAccepted(), dispatch(giveTermsAndConditionsV2Consent())])
      dispatch(hideModal(MODAL_NEW_TERMS_AND_CONDITIONS))
    } catch (error) {
      Logger.logError(error)
    }
    // Reached after success and failure alike, so the button never stays in its loading state.
    setIsLoading(false)
  }
  return (
    <Dialog
      staysOpenOnTouchBeside
      header={<Picture name="rate_us" resizeMode="cover" style={styles.picture} />}
      headerStyle={bannerStyle}
      title={strings.terms_and_conditions_update_title}
      msg={strings.terms_and_conditions_update_msg}
      maxWidth={440}
      isLoading={isLoading}
      doNotHideOnBtnTouch
      positiveBtnText={strings.tos_accept}
      handlePositive={accept}
      buttons={[{title: strings.tos_show, onPress: () => device.open(config.legalUrls.termsOfConditions)}]}
    />
  )
}
const styles = StyleSheet.create({picture: {width: '100%', aspectRatio: 349 / 219}})
