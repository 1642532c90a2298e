/*
 * Draws a word on a ribbon made of two end pieces and a row of middle ones. All sizes follow from
 * the height, and the middle fills what the ends leave of the width. The word lies over the
 * pieces, so its length does not change the ribbon.
 */
import {StyleSheet, View} from 'react-native'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {mirrored} from '~/ui/layout/direction'

interface GameOverBannerProps {
  readonly victory: boolean
  readonly text: string
  readonly height: number
}
/** A ribbon with a word on it: gold for a victory. */
export function GameOverBanner({victory, text, height}: GameOverBannerProps) {
  const piece = (side: 'left' | 'middle' | 'right') =>
    victory ? (`banner_${side}` as const) : (`banner_defeat_${side}` as const)
  const size = {width: Math.round(height * 0.75), height}
  // Up to nine characters get 0.46 of the height; longer words shrink to stay on one line. At a
  // height of 100, seven characters give a size of 46 and twelve give 35.
  const fontSize = height * Math.min(0.46, 4.2 / text.length)
  return (
    <View style={[styles.banner, {width: height * 4.2, height}]}>
      <Picture name={piece('left')} style={[size, styles.piece, mirrored]} />
      <View style={styles.middle}>
        {MIDDLES.map(at => (
          <Picture key={at} name={piece('middle')} style={[size, styles.piece]} />
        ))}
      </View>
      <Picture name={piece('right')} style={[size, styles.piece, mirrored]} />
      <View style={styles.place}>
        <ThemedText
          variant="display"
          numberOfLines={1}
          style={[victory ? styles.onGold : styles.onSlate, {fontSize, lineHeight: fontSize * 1.35}]}
        >
          {text}
        </ThemedText>
      </View>
    </View>
  )
}
/** Enough for the ribbon; what is too much is cut off. */
const MIDDLES = [0, 1, 2, 3, 4]
/**
 * The margin of -1 lets neighbouring pieces overlap a little, so that no gap shows between them.
 */
const styles = StyleSheet.create({
  banner: {flexDirection: 'row', alignSelf: 'center', maxWidth: '100%'},
  piece: {marginHorizontal: -1},
  middle: {flex: 1, flexDirection: 'row', justifyContent: 'center', overflow: 'hidden'},
  // The ribbon's face ends above its tails.
  place: {
    position: 'absolute',
    top: 0,
    height: '78%',
    left: '10%',
    right: '10%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  onGold: {color: '#3a2106'},
  onSlate: {color: 'white'},
})
