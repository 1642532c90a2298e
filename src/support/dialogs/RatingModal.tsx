/*
 * Asks the player to rate the app and offers three ways out. Agreeing and declining both record
 * the matter as processed, while "later" only resets the count of victories, so the prompt can
 * return after enough new ones.
 */
import {StyleSheet} from 'react-native'
import {succeeds} from '~/base/answers'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {onRatingProcessed, openStoreWebsite, resetGameVictoryCount} from '~/support/operations/rating'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'

export function RatingModal() {
  const dispatch = useDispatch()
  const rate = async () => {
    // Recorded before the store is opened, so the answer is kept even if opening fails. `succeeds`
    // keeps such a failure from rejecting `rate`.
    await dispatch(onRatingProcessed())
    await succeeds(() => dispatch(openStoreWebsite()))
  }
  return (
    <Dialog
      staysOpenOnTouchBeside
      header={<Picture name="rate_us" resizeMode="cover" style={styles.picture} />}
      maxWidth={400}
      title={strings.rate_us_headline}
      msg={strings.formatString(strings.rate_us_text, 'Brindlemoor')}
      positiveBtnText={strings.settings_rate_confirm}
      handlePositive={rate}
      buttons={[{title: strings.common_later, onPress: () => dispatch(resetGameVictoryCount())}]}
      negativeBtnText={strings.settings_rate_cancel}
      handleNegative={() => dispatch(onRatingProcessed())}
    />
  )
}

const styles = StyleSheet.create({picture: {width: '100%', aspectRatio: 349 / 219}})
