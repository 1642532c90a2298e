/*
 * Draws the picture of a loading screen, cropped to cover its place, over the primary colour of
 * that screen.
 */
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import type {LoadingScreen} from '~/core/records/scenery'
import {Picture} from '~/ui/pictures/Picture'
import {useIsLargeWindow} from '~/ui/layout/window'

/** A loading screen that fills its place; its own colour is there before the picture. */
export function LoadingScreenImageLarge({
  loadingScreen,
  style,
}: {
  loadingScreen?: LoadingScreen | undefined
  style?: StyleProp<ViewStyle>
}) {
  // Read before the early return, because hooks must run in the same order in every render.
  const wide = useIsLargeWindow()
  if (!loadingScreen) return null
  // A screen without a wide image uses its normal one in large windows too.
  const {imageLarge, imageLargeWide = imageLarge, imagePrimaryColor} = loadingScreen
  return (
    <View style={[styles.screen, {backgroundColor: imagePrimaryColor}, style]}>
      <Picture
        key={loadingScreen.id}
        source={(wide ? imageLargeWide : imageLarge)?.imageSrc}
        resizeMode="cover"
        style={styles.picture}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {overflow: 'hidden'},
  picture: {width: '100%', height: '100%'},
})
