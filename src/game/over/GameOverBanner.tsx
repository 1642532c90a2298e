import {I18nManager, StyleSheet, View} from 'react-native'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {styleConstants} from '~/ui/styleConstants'

/** A ribbon with a word on it: gold for a victory. */
export function GameOverBanner({victory, text}: {readonly victory: boolean; readonly text: string}) {
  const piece = (side: 'left' | 'middle' | 'right') =>
    victory ? (`banner_${side}` as const) : (`banner_defeat_${side}` as const)
  return (
    <View style={styles.banner}>
      <Picture name={piece('left')} style={[styles.piece, mirrored]} />
      <View style={styles.middle}>
        {MIDDLES.map(at => (
          <Picture key={at} name={piece('middle')} style={styles.piece} />
        ))}
      </View>
      <Picture name={piece('right')} style={[styles.piece, mirrored]} />
      <View style={styles.place}>
        <ThemedText role="heading" numberOfLines={1} style={[styles.text, styleConstants.commonStyles.textOutline]}>
          {text}
        </ThemedText>
      </View>
    </View>
  )
}
/** Enough for the widest ribbon; what is too much is cut off. */
const MIDDLES = [0, 1, 2, 3, 4, 5, 6, 7]
const mirrored = I18nManager.isRTL && {transform: [{scaleX: -1}]}
const styles = StyleSheet.create({
  banner: {flexDirection: 'row', alignSelf: 'center', width: '70%', maxWidth: 400, height: 60},
  piece: {width: 45, height: 60, marginHorizontal: -0.5},
  middle: {flex: 1, flexDirection: 'row', justifyContent: 'center', overflow: 'hidden'},
  // The ribbon's face ends above its tails.
  place: {
    position: 'absolute',
    top: 0,
    height: 48,
    left: '12%',
    right: '12%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: {color: 'white', fontWeight: '800', fontSize: 20},
})
