import type {Background} from '~/core/records/scenery'
import {Picture} from '~/ui/pictures/Picture'
import {useTheme} from '~/ui/theme'

interface Props {
  background: Background
  size?: number
}
/** A place as the shop shows it, by day or by night. */
export function BackgroundImagePreview({background, size}: Props) {
  const {isDark} = useTheme()
  const image = (isDark ? background.imageStoreNight : background.imageStoreDay) ?? background.imageStoreDay
  return (
    image && (
      <Picture
        source={image.imageSrc}
        {...(size === undefined ? {style: {width: image.width, height: image.height}} : {size})}
      />
    )
  )
}
