import {StyleSheet} from 'react-native'
import type {Background} from '~/core/records/scenery'
import {Picture} from '~/ui/pictures/Picture'
import {Scenery} from '~/ui/pictures/Scenery'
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
  const picture = (
    <Picture
      source={image?.imageSrc}
      resizeMode="cover"
      style={[styles.fill, backgroundColor !== undefined && {backgroundColor}]}
    />
  )
  return autoplayBackgrounds ? (
    <Drifting isPlaying style={styles.fill}>
      {picture}
    </Drifting>
  ) : (
    picture
  )
}
const styles = StyleSheet.create({
  fill: {position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', pointerEvents: 'none'},
})
