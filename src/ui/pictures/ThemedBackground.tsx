/*
 * Picks one of a background's pictures and one of its two colours and hands both to `Backdrop`,
 * inside `Drifting` when autoplay is asked for. Theme and window size decide the pick, so a change
 * in either can bring another picture.
 */
import {StyleSheet} from 'react-native'
import type {Background} from '~/core/records/scenery'
import {Backdrop} from '~/ui/pictures/Backdrop'
import {Scenery} from '~/ui/pictures/Scenery'
import {fill} from '~/ui/styleConstants'
import {useTheme} from '~/ui/theme'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Drifting} from '~/ui/pictures/Drifting'

interface ThemedBackgroundProps {
  background?: Background
  small?: boolean
  forceVertical?: boolean
  autoplayBackgrounds?: boolean
}

function imageOf(background: Background, isDark: boolean, size: 'small' | 'large' | 'wide') {
  if (size === 'small') return isDark ? background.imageSmallNight : background.imageSmallDay
  if (size === 'wide') return isDark ? background.imageLargeNightWide : background.imageLargeDayWide
  return isDark ? background.imageLargeNight : background.imageLargeDay
}

/** The place behind an avatar, by day or by night; without one the village. Fills its parent, behind what follows. */
export function ThemedBackground({background, small, forceVertical, autoplayBackgrounds}: ThemedBackgroundProps) {
  const {isDark} = useTheme()
  const large = useIsLargeWindow()
  // Stands after both hooks, because React needs them called in the same order on every render.
  if (!background) return <Scenery />
  // `small` wins over the window size. Otherwise a large window gets the wide picture, unless
  // `forceVertical` holds it to 'large'.
  const image = imageOf(background, isDark, small ? 'small' : large && !forceVertical ? 'wide' : 'large')
  const backgroundColor = isDark ? background.backgroundColorNight : background.backgroundColorDay
  // An unset colour gives `false`, which React Native skips as a style.
  const picture = <Backdrop source={image?.imageSrc} style={backgroundColor !== undefined && {backgroundColor}} />
  return autoplayBackgrounds ? (
    <Drifting isPlaying style={styles.fill}>
      {picture}
    </Drifting>
  ) : (
    picture
  )
}
const styles = StyleSheet.create({fill: {...fill, pointerEvents: 'none'}})
