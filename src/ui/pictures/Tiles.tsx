import {Image} from 'react-native'
import type {ImageSource} from '~/platform/services'

/** One picture, repeated in white over the whole area. */
export const Tiles = ({source, opacity}: {source: ImageSource; opacity: number}) => (
  <Image
    source={source}
    resizeMode="repeat"
    resizeMethod="resize"
    style={{position: 'absolute', width: '150%', height: '150%', tintColor: 'white', opacity}}
  />
)
