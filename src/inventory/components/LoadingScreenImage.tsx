import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import type {LoadingScreen} from '~/core/records/scenery'
import {Picture} from '~/ui/pictures/Picture'
import {useTheme} from '~/ui/theme'
import {useIsLargeWindow} from '~/ui/layout/window'

/** A loading screen that fills its place; its own colour is there before the picture. */
export function LoadingScreenImageLarge({
  loadingScreen,
  style,
}: {
  loadingScreen?: LoadingScreen | undefined
  style?: StyleProp<ViewStyle>
}) {
  const wide = useIsLargeWindow()
  if (!loadingScreen) return null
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

/** The same as a small tilted print. Fills its parent's width, but never more than its height. */
export function LoadingScreenImagePreview({
  loadingScreen,
  useLargeImage,
}: {
  loadingScreen?: LoadingScreen | undefined
  useLargeImage?: boolean
}) {
  const wide = useIsLargeWindow()
  const {look} = useTheme()
  if (!loadingScreen) return null
  const {imageLarge, imageLargeWide = imageLarge, imageStore, imageStoreWide = imageStore} = loadingScreen
  const image = wide ? (useLargeImage ? imageLargeWide : imageStoreWide) : useLargeImage ? imageLarge : imageStore
  return (
    <View
      style={[
        styles.print,
        {
          aspectRatio: wide ? 16 / 9 : 42 / 71,
          borderColor: look.card,
          backgroundColor: loadingScreen.imagePrimaryColor ?? look.card,
        },
        wide ? styles.lying : styles.standing,
      ]}
    >
      <Picture source={image?.imageSrc} resizeMode="cover" style={styles.picture} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {overflow: 'hidden'},
  picture: {width: '100%', height: '100%'},
  print: {borderWidth: 3, borderRadius: 3, overflow: 'hidden', transform: [{rotate: '10deg'}]},
  lying: {width: '100%', maxHeight: '100%'},
  standing: {height: '100%', maxWidth: '100%'},
})
