import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import {introWasVisited} from '~/intros/state'
import {Motion} from '~/ui/animation/Motion'
import {colors} from '~/ui/palette'

interface HintDotProps {
  /** The dot leaves when this has been visited; without one it stays. */
  introId?: string
  /** Where on its control it sits. */
  containerStyle?: StyleProp<ViewStyle>
  dotSize?: number
}
/** Marks a control that the player has not used yet. */
export function HintDot({introId, containerStyle, dotSize = 12}: HintDotProps) {
  const visited = useQuery(introWasVisited(introId ?? '')) && !!introId
  if (visited) return null
  return (
    <Motion name="hintPulse" duration={2000} repeat={Infinity} style={[styles.place, containerStyle]}>
      <View style={[styles.dot, {width: dotSize, height: dotSize, borderRadius: dotSize}]} />
    </Motion>
  )
}
const styles = StyleSheet.create({
  place: {position: 'absolute', pointerEvents: 'none'},
  dot: {backgroundColor: colors.xpBarBlue, borderWidth: 2, borderColor: 'white'},
})
