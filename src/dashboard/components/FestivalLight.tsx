import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {KEY_IS_WINTER} from '~/core/state/season'
import {currentLiveEvent} from '~/news/state'
import {Motion} from '~/ui/animation/Motion'
import {useInsets} from '~/ui/layout/safeArea'
import {Snowfall} from '~/ui/pictures/Snowfall'
import {useTheme} from '~/ui/theme'
import {gradient} from '~/ui/webStyle'

/** While a festival runs, the sky over the village has its colour, and in winter it snows. Lies directly on the scenery. */
export function FestivalLight() {
  const {isDark} = useTheme()
  const {right, left} = useInsets()
  const color = useQuery(state => currentLiveEvent(state)?.imagePrimaryColor)
  const isWinter = useQuery(KEY_IS_WINTER)
  const isColored = !!color && /^#[\da-f]{6}$/i.test(color)
  // Cold air is clear, so that the sun and the moon shine through.
  const strength = {day: isWinter ? '2e' : '70', night: isWinter ? '4d' : 'a6'}
  return (
    <View style={[styles.sky, {right: -right, left: -left}]}>
      {isColored && (
        <Motion
          name="fadeIn"
          duration={900}
          style={[styles.light, gradient(`${color}${isDark ? strength.night : strength.day}`, `${color}00`)]}
        />
      )}
      {isWinter && <Snowfall />}
    </View>
  )
}

const styles = StyleSheet.create({
  // Behind the bar, too, which stands above a wide screen's content, and beside a phone's notch.
  sky: {position: 'absolute', top: -80, bottom: 0, pointerEvents: 'none'},
  light: {position: 'absolute', top: 0, right: 0, left: 0, height: '42%'},
})
