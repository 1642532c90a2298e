import {I18nManager, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** A tilted seal in the top right corner that says how good a bargain is. */
export function Ribbon({text, style}: {text: string; style?: StyleProp<ViewStyle>}) {
  const [figure, caption] = text.split('\n')
  return (
    <View style={[styles.ribbon, {transform: [{rotate: I18nManager.isRTL ? '-20deg' : '20deg'}]}, style]}>
      <Picture name="starter_pack_promotion_ribbon" size={74} style={styles.picture} />
      <ThemedText style={[styles.text, caption ? styles.figure : styles.caption]}>{figure}</ThemedText>
      {!!caption && <ThemedText style={[styles.text, styles.caption]}>{caption}</ThemedText>}
    </View>
  )
}

const styles = StyleSheet.create({
  ribbon: {position: 'absolute', top: 8, right: 8, width: 74, height: 74, alignItems: 'center', justifyContent: 'center'},
  picture: {position: 'absolute'},
  text: {maxWidth: 52, color: 'white', fontWeight: '800', textAlign: 'center'},
  figure: {fontSize: 19, lineHeight: 21},
  caption: {fontSize: 12, lineHeight: 14},
})
