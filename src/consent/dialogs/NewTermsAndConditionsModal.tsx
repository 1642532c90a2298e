import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {GDPRAcceptedStorage} from '~/auth/operations/terms'
import {config} from '~/base/config'
import {Logger} from '~/base/logger'
import {modalActionCreators} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_NEW_TERMS_AND_CONDITIONS} from '~/consent/dialogIds'
import {playerConsentActionCreators} from '~/consent/operations'
import {device} from '~/platform/current'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** The terms have changed: the village waits until they are accepted. */
export function NewTermsAndConditionsModal() {
  const dispatch = useDispatch()
  const [isLoading, setIsLoading] = useState(false)
  const accept = async () => {
    setIsLoading(true)
    try {
      await Promise.all([
        GDPRAcceptedStorage.setAcceptedV2(),
        dispatch(playerConsentActionCreators.giveTermsAndConditionsV2Consent()),
      ])
      dispatch(modalActionCreators.hideModalWithIdDeprecated(MODAL_NEW_TERMS_AND_CONDITIONS))
    } catch (error) {
      Logger.logError(error)
    }
    setIsLoading(false)
  }
  return (
    <Dialog
      isLoading={isLoading}
      doNotHideOnBtnTouch
      positiveBtnText={strings.tos_accept}
      handlePositive={accept}
      neutral1BtnText={strings.tos_show}
      handleNeutral1={() => device.open(config.legalUrls.termsOfConditions)}
    >
      <Picture name="rate_us" resizeMode="cover" style={styles.picture} />
      <View style={styles.words}>
        <ThemedText variant="title">{strings.terms_and_conditions_update_title}</ThemedText>
        <ThemedText>{strings.terms_and_conditions_update_msg}</ThemedText>
      </View>
    </Dialog>
  )
}
const styles = StyleSheet.create({picture: {width: '100%', aspectRatio: 349 / 219}, words: {padding: 16, gap: 16}})
