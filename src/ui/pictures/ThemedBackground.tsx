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

/** The place behind an avatar, by day or by night; without one the village. Fills its parent, behind what follows. */
export function ThemedBackground({background, small, forceVertical, autoplayBackgrounds}: ThemedBackgroundProps) {
  const {isDark} = useTheme()
  const large = useIsLargeWindow()
  if (!background) return <Scenery />
  const wide = large && !forceVertical
  const image = small
    ? isDark
      ? background.imageSmallNight
      : background.imageSmallDay
    : wide
      ? isDark
        ? background.imageLargeNightWide
        : background.imageLargeDayWide
      : isDark
        ? background.imageLargeNight
        : background.imageLargeDay
  const backgroundColor = isDark ? background.backgroundColorNight : background.backgroundColorDay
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
