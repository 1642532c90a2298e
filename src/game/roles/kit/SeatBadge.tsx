import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {explain} from '~/game/roles/kit/explain'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {hintEnabled, roleHintEnabled} from '~/intros/state'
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
  /** The picture can be tapped even when role hints are off in the settings. */
  readonly ignoresHintSetting?: boolean
}

/** A picture that stands on a seat, above the name: a trap, a flag. The rest of the seat still takes taps. */
export function SeatBadge({image, title, msg, hintId, ignoresHintSetting}: SeatBadgeProps) {
  const dispatch = useDispatch()
  const isHintOn = useQuery(state => !hintId || (ignoresHintSetting ? hintEnabled : roleHintEnabled)(hintId)(state))
  const picture = (
    <Motion key={image} name="popIn" duration={1000} style={styles.picture}>
      <Picture name={image} alt={title} style={styles.picture} />
    </Motion>
  )
  if (!msg || !isHintOn) return <View style={[styles.badge, styles.quiet]}>{picture}</View>
  return (
    <Touchable
      style={styles.badge}
      accessibilityLabel={title}
      onPress={() => dispatch(explain({title, msg, image, hintId}))}
    >
      {picture}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  badge: {position: 'absolute', left: '25%', bottom: ABOVE_NAME, width: '50%', height: '44%'},
  quiet: {pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
})
