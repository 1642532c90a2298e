import {StyleSheet, View} from 'react-native'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureProps} from '~/ui/sharedProps'
import {fill} from '~/ui/styleConstants'

/** A picture that covers its parent. Phones would take its own percentages from the room within the parent's padding. */
export const Backdrop = ({style, ...picture}: PictureProps) => (
  <View style={[styles.fill, style]}>
    <Picture {...picture} resizeMode="cover" style={styles.whole} />
  </View>
)
const styles = StyleSheet.create({
  fill: {...fill, pointerEvents: 'none'},
  whole: {width: '100%', height: '100%'},
})
