import type {StyleProp, ViewStyle} from 'react-native'
import type {Background} from '~/core/records/scenery'
import {Drifting} from '~/ui/pictures/Drifting'
import {Picture} from '~/ui/pictures/Picture'
import {useTheme} from '~/ui/theme'

interface Props {
  background: Background
  autoplayBackground?: boolean
  /** Gives it another shape, which the picture then covers. */
  style?: StyleProp<ViewStyle>
}
/** A place as the shop shows it, by day or by night. */
export function BackgroundImagePreview({background, autoplayBackground, style}: Props) {
  const {isDark} = useTheme()
  const image = (isDark ? background.imageStoreNight : background.imageStoreDay) ?? background.imageStoreDay
  if (!image) return null
  return (
    <Drifting isPlaying={autoplayBackground} style={style ?? {width: image.width, height: image.height}}>
      <Picture source={image.imageSrc} resizeMode={style ? 'cover' : 'contain'} style={fill} />
    </Drifting>
  )
}
const fill = {width: '100%', height: '100%'} as const
