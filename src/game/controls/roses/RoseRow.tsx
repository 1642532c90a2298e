/*
 * Draws one gift of the roses dialog: a large area to give it, and beside it either a cart for
 * buying or a selector for the amount. The row keeps no state, so each tap and each new count goes
 * to the parent, which decides what happens. A gift that is blocked is dimmed and gets a note with
 * the reason laid over it.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import type {Gift} from '~/game/controls/roses/state'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {QuantitySelector} from '~/ui/inputs/QuantitySelector'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface RoseRowProps {
  readonly gift: Gift
  /**
   * Stops the tap like disabled does, but also dims the gift and shows the note about too many
   * players. The cart keeps working in both cases.
   */
  readonly isBlocked: boolean
  /**
   * Set while a trade is being prepared: the row then only serves to choose the amount, and the
   * dialog's own button sends it.
   */
  readonly disabled: boolean
  /** How many to give at once; without it one. */
  readonly count: number | undefined
  /**
   * Called only from the selector, so it has no effect while count is undefined.
   */
  readonly onCount: (count: number) => void
  /**
   * Means more than giving: for a gift the player doesn't own, the parent opens the purchase.
   */
  readonly onPress: () => void
  readonly onClaim: () => void
}
/** One kind of gift: a tap gives it, the cart gets more. */
export function RoseRow({
  gift: {rosePackage, owned, isForAll},
  isBlocked,
  disabled,
  count,
  onCount,
  onPress,
  onClaim,
}: RoseRowProps) {
  const themed = useStyles()
  const skin = useQuery(equippedRoseSkin)
  const title = isForAll ? strings.roses_use_roses_all : strings.roses_use_roses_single
  return (
    <View style={[styles.row, themed.row]}>
      <Touchable
        onPress={onPress}
        disabled={isBlocked || disabled}
        style={[styles.gift, isBlocked && styles.blocked]}
        pressedStyle={themed.pressed}
      >
        <Picture source={skin.getImageSourceForRosePackage(rosePackage)} size={64} />
        <View style={styles.words}>
          <ThemedText variant="heading">{title}</ThemedText>
          <ThemedText variant="small" secondary>
            {isForAll ? strings.roses_all_info : strings.roses_single_info}
          </ThemedText>
          <ThemedText variant="caption" accent>
            {strings.formatString(strings.roses_have, owned)}
          </ThemedText>
        </View>
      </Touchable>
      {count === undefined ? (
        <Touchable
          onPress={onClaim}
          accessibilityLabel={strings.formatString(strings.roses_get_more, title)}
          style={[styles.cart, themed.cart]}
          pressedStyle={themed.pressed}
        >
          <ThemedIcon name="shopping-cart" size={20} />
        </Touchable>
      ) : (
        <QuantitySelector
          value={count}
          valueMin={1}
          valueMax={owned}
          allowCustomAmount
          onValueChanged={onCount}
          containerStyle={styles.count}
        />
      )}
      {isBlocked && (
        <View style={[styles.lock, themed.lock]}>
          <ThemedIcon name="user-lock" size={14} />
          <ThemedText variant="caption">{strings.roses_too_many_players}</ThemedText>
        </View>
      )}
    </View>
  )
}
/**
 * The note ends 70 from the right edge. The cart takes up 60 there, from 6 of padding, 6 of margin
 * and its width of 48, so it stays uncovered. The note also ignores touches. The row may wrap,
 * which moves the selector below the gift when the gift would get narrower than 200.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', borderRadius: 18, padding: 6, gap: 4},
  gift: {flex: 1, minWidth: 200, flexDirection: 'row', alignItems: 'center', gap: 12, borderRadius: 14, padding: 8},
  blocked: {opacity: 0.2},
  words: {flex: 1, minWidth: 0, gap: 1},
  cart: {width: 48, height: 48, borderRadius: 14, alignItems: 'center', justifyContent: 'center', marginRight: 6},
  count: {marginHorizontal: 'auto'},
  lock: {
    position: 'absolute',
    left: 10,
    right: 70,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    paddingVertical: 6,
    pointerEvents: 'none',
  },
})
const useStyles = themedStyles(({look}) => ({
  row: {backgroundColor: look.well},
  pressed: {backgroundColor: look.hover},
  cart: {backgroundColor: look.raised, borderBottomWidth: 3, borderColor: look.raisedEdge},
  lock: {backgroundColor: look.card},
}))
