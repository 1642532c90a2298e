/*
 * Draws a body paint's store image inset by a tenth of the parent on each side, so the picture
 * covers the middle 80% each way; without a body paint nothing is drawn.
 */
import {StyleSheet, View} from 'react-native'
import type {BodyPaint} from '~/inventory/records/avatarItem'
import {Picture} from '~/ui/pictures/Picture'

/** A body paint as the shop shows it; fills its parent. */
export const BodyPaintImagePreview = ({bodyPaint}: {bodyPaint: BodyPaint | undefined}) =>
  bodyPaint && (
    <View style={styles.inset}>
      <Picture source={bodyPaint.storeImage?.imageSrc} style={styles.picture} />
    </View>
  )
const styles = StyleSheet.create({
  inset: {position: 'absolute', top: '10%', right: '10%', bottom: '10%', left: '10%'},
  picture: {width: '100%', height: '100%', borderRadius: 6},
})
