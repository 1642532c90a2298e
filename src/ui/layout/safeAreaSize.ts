import {useWindowDimensions} from 'react-native'
import {useInsets} from '~/ui/layout/safeArea'

/** The size of the window without what notches and system bars cover. */
export function useSafeAreaSize() {
  const {width, height} = useWindowDimensions()
  const {top, right, bottom, left} = useInsets()
  return {width: width - left - right, height: height - top - bottom}
}
