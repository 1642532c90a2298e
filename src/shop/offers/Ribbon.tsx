import {I18nManager, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {ThemedText} from '~/ui/Text'

/** "20%" of "20% off", "3x" of "3x value". */
const FIGURE = /([−-]?\d+\s?[%x×]?)/

/** A tilted seal in the top right corner that says how good a bargain is. Its figure is drawn larger, on a line of its own. */
export function Ribbon({text, style}: {text: string; style?: StyleProp<ViewStyle>}) {
  // "29 %" has no room for its space.
  const [before, figure = '', after] = text
    .split(FIGURE)
    .map((part, i) => (i === 1 ? part.replace(/\s/g, '') : part.trim()))
  return (
    <View style={[styles.ribbon, {transform: [{rotate: I18nManager.isRTL ? '-20deg' : '20deg'}]}, style]}>
      {!!before && <ThemedText style={[styles.text, styles.caption]}>{before}</ThemedText>}
      {!!figure && (
        <ThemedText numberOfLines={1} style={[styles.text, styles.figure, figure.length > 3 && styles.longFigure]}>
          {figure}
        </ThemedText>
      )}
      {!!after && <ThemedText style={[styles.text, styles.caption]}>{after}</ThemedText>}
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
  longFigure: {fontSize: 16},
  caption: {fontSize: 12, lineHeight: 14},
})
