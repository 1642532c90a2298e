import type {ImageStyle} from 'react-native'
import type {ImageInfo} from '~/core/records/imageInfo'

/** The shape of a seat. In a place that is wider than this the figure is as high as the place, not as wide. */
const SHAPE = 0.75

/** Lays a picture on its parent's bottom edge, in the middle. `part`: how wide it is, in parent's widths. */
export const onTheGround = ({width, height}: ImageInfo, part: number) =>
  ({
    position: 'absolute',
    bottom: 0,
    left: `${(1 - part) * 50}%`,
    width: `${part * 100}%`,
    height: `${((part * SHAPE * height) / width) * 100}%`,
    objectPosition: 'bottom',
  }) as ImageStyle
