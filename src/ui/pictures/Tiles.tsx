import {Image} from 'react-native'
import type {ImageSource} from '~/platform/services'
import {fill} from '~/ui/styleConstants'

/** One picture, repeated in white over the whole area. */
export const Tiles = ({source, opacity}: {source: ImageSource; opacity: number}) => (
  <Image
    source={source}
    resizeMode="repeat"
    resizeMethod="resize"
    style={{...fill, width: undefined, height: undefined, tintColor: 'white', opacity}}
  />
)
