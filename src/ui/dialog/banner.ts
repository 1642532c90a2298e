import {StyleSheet} from 'react-native'
import {useIsLowWindow} from '~/ui/layout/window'

/** The `headerStyle` for a picture. At its full width it would push the message out of a low window. */
export const useBannerStyle = () => (useIsLowWindow() ? styles.small : undefined)

const styles = StyleSheet.create({
  small: {width: 250, alignSelf: 'center', marginTop: 12, borderRadius: 14, overflow: 'hidden'},
})
