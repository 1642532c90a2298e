/** What lies over an item's picture: each mark has its own corner. */
import type {ReactNode} from 'react'
import {StyleSheet, View, type ViewStyle} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * Drawn beside a silverPrice.
 */
const GOLD = pictureSource('silver_coin')
const GEM = pictureSource('gem')

/**
 * The item cell extends this and gathers whatever props it does not name as prices, so a currency
 * added here reaches `Price` through it. `Price` still has to be taught to show it.
 */
export interface Prices {
  silverPrice?: number | undefined
  rosePrice?: number | undefined
  gemPrice?: number | undefined
}
/** In the first currency in which the item is sold at all. */
export function Price({silverPrice = 0, rosePrice = 0, gemPrice = 0, compact}: Prices & {compact: boolean}) {
  // Read even when there is no rose price, because a hook may not depend on a condition.
  const {imageSourceSingle} = useQuery(equippedRoseSkin)
  // Silver goes before roses and roses before gems, and the others are not shown. With silver 0,
  // roses 30 and gems 5, the pill reads 30 with the rose picture.
  const [amount, source] =
    silverPrice > 0
      ? ([silverPrice, GOLD] as const)
      : rosePrice > 0
        ? ([rosePrice, imageSourceSingle] as const)
        : ([gemPrice, GEM] as const)
  // Without a price above zero the comparison yields false, which draws nothing; a bare 0 would be
  // rendered as a child.
  return (
    amount > 0 && (
      <View style={[styles.pill, styles.price]}>
        <ThemedText style={compact ? styles.smallFigures : styles.figures}>{numberText(amount)}</ThemedText>
        <Picture source={source} size={compact ? 12 : 16} />
      </View>
    )
  )
}

/**
 * A count of 0 is drawn too; leaving the mark out is up to the caller.
 */
export const Count = ({count, compact}: {count: number; compact: boolean}) => (
  <View style={[styles.pill, styles.topLeft, styles.count]}>
    <ThemedText style={compact ? styles.smallFigures : styles.figures}>{count}</ThemedText>
  </View>
)

/** How many a reward gives, as opposed to how many the player owns. */
export const Amount = ({amount, compact}: {amount: number; compact: boolean}) => (
  <View style={[styles.pill, styles.bottomRight]}>
    <ThemedText style={compact ? styles.smallFigures : styles.figures}>{`x${amount}`}</ThemedText>
  </View>
)

/** A glyph on a coin, at a corner. */
export function Coin({
  glyph,
  at,
  faint,
  compact,
  children,
}: {
  glyph: GlyphName
  /**
   * Used directly as a key into the styles, so a new corner needs a style of the same name.
   */
  at: 'topLeft' | 'topRight' | 'bottomRight'
  faint?: boolean
  compact: boolean
  /**
   * Drawn after the glyph, within the coin.
   */
  children?: ReactNode
}) {
  // A faint coin has a dark, half-clear ground and a white glyph in either theme. Otherwise the
  // ground is the accent colour, with a white glyph in the light theme and a dark brown one in the
  // dark theme.
  const {look, isDark} = useTheme()
  // The glyph takes 54% of the coin, about 13 of 24 or 10 of 18.
  const size = compact ? 18 : 24
  return (
    <View
      style={[
        styles.coin,
        styles[at],
        {
          width: size,
          height: size,
          borderRadius: size / 2,
          backgroundColor: faint ? 'rgba(16, 18, 48, 0.6)' : look.accent,
        },
      ]}
    >
      <Icon name={glyph} size={size * 0.54} color={faint || !isDark ? 'white' : '#3a2106'} />
      {children}
    </View>
  )
}

/** The item belongs to an offer that ends. */
export const Limited = ({onPress, compact}: {onPress: () => void; compact: boolean}) => (
  <Touchable onPress={onPress} hitSlop={8} accessibilityLabel={strings.item_limited_offer} style={styles.limited}>
    <Coin glyph="hourglass-half" at="topLeft" compact={compact} />
  </Touchable>
)

/** Lies beside a cell, over its upper corner: a button must not hold another. */
export const CornerButton = ({
  glyph,
  label,
  faint,
  onPress,
}: {
  /**
   * The coin ignores touches itself, so the press lands on the surrounding 32 by 32 button, which
   * the hit slop widens by 6 on each side.
   */
  glyph: GlyphName
  label: string
  faint?: boolean
  onPress: () => void
}) => (
  <Touchable onPress={onPress} hitSlop={6} accessibilityLabel={label} style={styles.corner}>
    <Coin glyph={glyph} at="topRight" faint={faint} compact={false} />
  </Touchable>
)

/**
 * A band along the lower edge, 22 high with the word; the compact one is 14 high, too low for the
 * word's line of 16, so a check stands in for it.
 */
export const Equipped = ({compact}: {compact: boolean}) => (
  <View style={[styles.band, compact && styles.thinBand]}>
    {compact ? (
      <Icon name="check" size={10} color="white" />
    ) : (
      <ThemedText numberOfLines={1} style={styles.word}>
        {strings.item_equipped}
      </ThemedText>
    )}
  </View>
)

/**
 * Dims the whole picture rather than one corner. The bottom padding lifts the lock and the number
 * above the middle, towards which the lower band and marks do not reach.
 */
export const MinLevel = ({level}: {level: number}) => (
  <View style={styles.locked}>
    <Icon name="lock" size={16} color="white" />
    <ThemedText style={styles.level}>{level}</ThemedText>
  </View>
)

/**
 * Marks float over the picture and let touches through, so a tap on one still reaches the cell
 * below.
 */
const over: ViewStyle = {position: 'absolute', pointerEvents: 'none'}
/**
 * `price` must come after `pill` in a style list: it turns the position back to relative, so that
 * the wrapper around the price places it, and makes the ground opaque.
 */
const styles = StyleSheet.create({
  pill: {
    ...over,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    borderRadius: 10,
    paddingHorizontal: 6,
    paddingVertical: 1,
    backgroundColor: 'rgba(16, 18, 48, 0.74)',
  },
  price: {position: 'relative', backgroundColor: '#14163a'},
  count: {minWidth: 18, justifyContent: 'center', paddingHorizontal: 3},
  topLeft: {top: 4, left: 4},
  topRight: {top: 4, right: 4},
  bottomRight: {right: 4, bottom: 4},
  figures: {color: 'white', fontSize: 15, lineHeight: 19, fontWeight: '800'},
  smallFigures: {color: 'white', fontSize: 11, lineHeight: 14, fontWeight: '800'},
  coin: {...over, alignItems: 'center', justifyContent: 'center'},
  corner: {position: 'absolute', right: 0, top: 0, width: 32, height: 32},
  limited: {position: 'absolute', top: 3, left: 3, width: 32, height: 32},
  band: {
    ...over,
    left: 0,
    right: 0,
    bottom: 0,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(16, 18, 48, 0.78)',
  },
  thinBand: {height: 14},
  word: {color: 'white', fontSize: 12.5, lineHeight: 16, fontWeight: '800'},
  locked: {
    ...over,
    inset: 0,
    flexDirection: 'row',
    gap: 5,
    paddingBottom: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(16, 18, 48, 0.5)',
  },
  level: {color: 'white', fontSize: 30, lineHeight: 36, fontWeight: '800'},
})
