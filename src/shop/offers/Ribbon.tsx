import {I18nManager, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {ThemedText} from '~/ui/Text'

/** A tilted seal in the top right corner that says how good a bargain is. */
export function Ribbon({text, style}: {text: string; style?: StyleProp<ViewStyle>}) {
  const [figure, caption] = text.split('\n')
  return (
    <View style={[styles.ribbon, {transform: [{rotate: I18nManager.isRTL ? '-20deg' : '20deg'}]}, style]}>
      <ThemedText style={[styles.text, caption ? styles.figure : styles.caption]}>{figure}</ThemedText>
      {!!caption && <ThemedText style={[styles.text, styles.caption]}>{caption}</ThemedText>}
    </View>
  )
}

const styles = StyleSheet.create({
  ribbon: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 66,
    height: 66,
    borderRadius: 33,
    borderWidth: 3,
    borderColor: '#f4c873',
    backgroundColor: '#b3263e',
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: {maxWidth: 52, color: 'white', fontWeight: '800', textAlign: 'center'},
  figure: {fontSize: 19, lineHeight: 21},
  caption: {fontSize: 12, lineHeight: 14},
})
