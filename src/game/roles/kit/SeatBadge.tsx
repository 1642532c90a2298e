import {StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {showHintModal} from '~/game/operations/hints'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {hintEnabled} from '~/intros/state'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

interface SeatBadgeProps {
  readonly image: PictureName
  /** The accessible name, and the title of the explanation. */
  readonly title: string
  /** A tap on the picture shows this explanation. */
  readonly msg?: string | undefined
  /** Once the player has switched this hint off, a tap on the picture is a tap on the seat. */
  readonly hintId?: string
}

/** A picture that stands on a seat, above the name: a trap, a flag. The rest of the seat still takes taps. */
export function SeatBadge({image, title, msg, hintId}: SeatBadgeProps) {
  const dispatch = useDispatch()
  const isHintOn = useQuery(state => !hintId || hintEnabled(hintId)(state))
  const picture = (
    <Motion key={image} name="popIn" duration={1000} style={styles.picture}>
      <Picture name={image} alt={title} style={styles.picture} />
    </Motion>
  )
  if (!msg || !isHintOn) return <View style={[styles.badge, styles.quiet]}>{picture}</View>
  const explain = () => dispatch(showHintModal(title, msg, pictureSource(image), hintId))
  return (
    <Touchable style={styles.badge} accessibilityLabel={title} onPress={explain}>
      {picture}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  badge: {position: 'absolute', left: '25%', bottom: ABOVE_NAME, width: '50%', height: '44%'},
  quiet: {pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
})
