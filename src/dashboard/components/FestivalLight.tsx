import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {currentLiveEvent} from '~/news/state'
import {Motion} from '~/ui/animation/Motion'
import {useTheme} from '~/ui/theme'
import {gradient} from '~/ui/webStyle'

/** While a festival runs, the sky over the village has its colour. Lies directly on the scenery. */
export function FestivalLight() {
  const {isDark} = useTheme()
  const color = useQuery(state => currentLiveEvent(state)?.imagePrimaryColor)
  if (!color || !/^#[\da-f]{6}$/i.test(color)) return null
  return (
    <Motion
      name="fadeIn"
      duration={900}
      style={[styles.sky, gradient(`${color}${isDark ? 'a6' : '70'}`, `${color}00`)]}
    />
  )
}

const styles = StyleSheet.create({
  // Behind the bar, too, which stands above a wide screen's content.
  sky: {position: 'absolute', top: -80, left: 0, right: 0, height: '42%', pointerEvents: 'none'},
})
