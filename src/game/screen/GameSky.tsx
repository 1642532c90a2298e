/** The village behind the game, by day and at night. */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {KEY_IS_WINTER} from '~/core/state/season'
import {useShape} from '~/game/screen/layouts/shape'
import {Nightfall} from '~/game/screen/Nightfall'
import {gameHasBegun, isNight} from '~/game/state/queries/status'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {villagePicture} from '~/ui/pictures/Scenery'
import {useTheme} from '~/ui/theme'
import {gradient, webStyle} from '~/ui/webStyle'

const DAY_SKY = '#8ec6e0'

/** On phones the ground under the seats is plain, so that nothing shines through between them; a dark theme has dark days. */
export function GameSky() {
  const shape = useShape()
  const isLarge = shape === 'twoColumns' || shape === 'threeColumns'
  const hasGround = shape === 'smallPhone' || shape === 'phone'
  const {
    isDark,
    look: {page},
  } = useTheme()
  const night = useQuery(state => gameHasBegun(state) && isNight(state))
  const isWinter = useQuery(KEY_IS_WINTER)
  // The seats reach the top edge, and a strip of scenery would show only halves of things.
  if (shape === 'sideways')
    return (
      <View style={[styles.fill, turns, {backgroundColor: page}]}>
        <View style={[styles.ground, gradient(isDark ? colors.deepNight : DAY_SKY, `${page}00`)]} />
      </View>
    )
  return (
    <View style={styles.fill}>
      <View style={[styles.fill, turns, {backgroundColor: page}]} />
      <Picture name={villagePicture(isWinter, 'day', isLarge)} resizeMode="cover" style={styles.picture} />
      <Nightfall>
        <Picture name={villagePicture(isWinter, 'night', isLarge)} resizeMode="cover" style={styles.picture} />
      </Nightfall>
      {isDark && !night && <View style={[styles.fill, {backgroundColor: `${page}99`}]} />}
      {hasGround && <View style={[styles.ground, gradient(`${page}00`, page)]} />}
      {hasGround && <View style={[styles.below, turns, {backgroundColor: page}]} />}
    </View>
  )
}

const turns = webStyle({transitionProperty: 'background-color', transitionDuration: '1200ms'})
const styles = StyleSheet.create({
  fill: {position: 'absolute', inset: 0, pointerEvents: 'none'},
  picture: {position: 'absolute', top: 0, left: 0, width: '100%', height: '100%'},
  ground: {position: 'absolute', top: 0, right: 0, left: 0, height: '16%'},
  below: {position: 'absolute', top: '15.9%', right: 0, bottom: 0, left: 0},
})
