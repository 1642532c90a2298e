/*
 * Draws a title on a ribbon made of two ends with fixed proportions and a middle that stretches.
 * The ribbon lies behind the text and fills the container, so the title and its padding set the
 * width, within the limits of the styles.
 */
import {I18nManager, StyleSheet, View} from 'react-native'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** A longer title has smaller type to fit on a small phone. */
const MOST_LETTERS = 21

/** A ribbon with a title. */
export function ShopOfferBanner({title}: {title: string}) {
  // Right-to-left layout reverses the row, so the left picture stands on the right. Mirroring both
  // ends makes them face outwards again.
  const end = [styles.end, I18nManager.isRTL && styles.mirrored]
  return (
    <View style={styles.banner}>
      <View style={styles.ribbon}>
        <Picture name="banner_left_plain" resizeMode="stretch" style={end} />
        <Picture name="banner_middle_plain" resizeMode="stretch" style={styles.middle} />
        <Picture name="banner_right_plain" resizeMode="stretch" style={end} />
      </View>
      <ThemedText
        role="heading"
        aria-level={2}
        numberOfLines={1}
        style={[styles.title, title.length > MOST_LETTERS && styles.longTitle]}
      >
        {title}
      </ThemedText>
    </View>
  )
}

/**
 * The negative margins let the middle overlap each end by one unit, which covers a gap from
 * rounding.
 */
const styles = StyleSheet.create({
  banner: {
    alignSelf: 'center',
    justifyContent: 'center',
    height: 46,
    minWidth: 230,
    maxWidth: '100%',
    paddingHorizontal: 40,
    paddingBottom: 6,
  },
  ribbon: {position: 'absolute', inset: 0, flexDirection: 'row'},
  end: {height: '100%', aspectRatio: 60 / 80},
  mirrored: {transform: [{scaleX: -1}]},
  middle: {flexGrow: 1, width: 0, height: '100%', marginHorizontal: -1},
  title: {fontSize: 19, fontWeight: '800', textAlign: 'center', color: 'white'},
  longTitle: {fontSize: 15.5},
})
