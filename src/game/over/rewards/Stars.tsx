/*
 * Throws nine stars up from the centre of the parent in a fan. Their paths are worked out once,
 * when the module loads, and shared by all uses.
 */
import {StyleSheet, View} from 'react-native'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'

const COUNT = 9
/** Each flies its own way, and is gone. */
const ways = Array.from({length: COUNT}, (_, at) => {
  // Angles run from 190 to 350 degrees in steps of 20. The sine is negative there and y grows
  // downwards, so all fly up: star 4 goes straight up at 270 degrees, 135 far.
  const angle = Math.PI * (1 + (at + 0.5) / COUNT)
  const far = 90 + 45 * (at % 3)
  const x = Math.cos(angle) * far * 1.5
  const y = Math.sin(angle) * far
  return [
    {opacity: 0, scale: 0.3},
    {opacity: 1, x: x * 0.7, y: y * 0.85, scale: 1.1, rotate: 60},
    {opacity: 1, x, y, scale: 0.9, rotate: 120},
    {opacity: 0, x: x * 1.1, y: y * 0.7, scale: 0.4, rotate: 200},
  ]
})
export const Stars = () => (
  <View style={styles.place}>
    {ways.map((way, at) => (
      <Motion key={at} name={way} duration={1300} delay={(at % 3) * 90} style={styles.star}>
        <Icon name="star" size={at % 2 ? 14 : 20} color={at % 3 ? '#ffd88a' : '#ffffff'} />
      </Motion>
    ))}
  </View>
)
const styles = StyleSheet.create({
  place: {position: 'absolute', left: '50%', top: '50%', pointerEvents: 'none', zIndex: 2},
  star: {position: 'absolute', opacity: 0},
})
