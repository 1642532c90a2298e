import {I18nManager, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {ThemedText} from '~/ui/Text'

/** "20%" of "20% off", "3x" of "3x value". */
const FIGURE = /([−-]?\d+\s?[%x×]?)/

/** A tilted seal in the top right corner that says how good a bargain is. Its figure is drawn larger, on a line of its own. */
export function Ribbon({text, style}: {text: string; style?: StyleProp<ViewStyle>}) {
  const lines = text.split(FIGURE).map(line => line.trim())
  return (
    <View style={[styles.ribbon, {transform: [{rotate: I18nManager.isRTL ? '-20deg' : '20deg'}]}, style]}>
      {lines.filter(Boolean).map(line => (
        <ThemedText key={line} style={[styles.text, FIGURE.test(line) ? styles.figure : styles.caption]}>
          {line}
        </ThemedText>
      ))}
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
