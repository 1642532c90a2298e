import type {ImageStyle} from 'react-native'
import type {ImageInfo} from '~/core/records/imageInfo'

/** Lays a picture on its parent's bottom edge, in the middle. `part`: how wide it is, in parent's widths. */
export const onTheGround = ({width, height}: ImageInfo, part: number): ImageStyle => ({
  position: 'absolute',
  bottom: 0,
  left: `${(1 - part) * 50}%`,
  width: `${part * 100}%`,
  aspectRatio: width / height,
})
