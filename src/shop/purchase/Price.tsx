/*
 * Shows a cost in one of the game's currencies, as a plain amount or as a filled button. Both take
 * the picture from the currency's row in `currencies` and show the bare number, while `costText`
 * tells a screen reader which currency is meant.
 */
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {costText, currencies, type Cost} from '~/shop/purchase/state'
import {MainButton, type MainButtonProps} from '~/ui/buttons/MainButton'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

interface PriceProps extends Cost {
  /** Of the digits. */
  size?: number
  /**
   * Falls back to the theme's text colour. A shortage wins over it.
   */
  color?: string
  /** Turns red when the player cannot pay it. */
  warnsOfShortage?: boolean
  style?: StyleProp<ViewStyle>
}

/** An amount with its currency's picture. */
export function Price({price, currency, size = 16, color, warnsOfShortage, style}: PriceProps) {
  const {look} = useTheme()
  const picture = useQuery(currencies[currency].picture)
  // Without `warnsOfShortage` the balance is not even read. A balance equal to the price is
  // enough: 50 for a price of 50 keeps the colour, 49 turns it to `look.danger`.
  const isShort = useQuery(state => !!warnsOfShortage && currencies[currency].balance(state) < price)
  return (
    <View role="img" accessible accessibilityLabel={costText({price, currency})} style={[styles.row, style]}>
      <Picture source={picture} size={Math.round(size * 1.3)} />
      <ThemedText style={[styles.amount, {fontSize: size, color: isShort ? look.danger : (color ?? look.text)}]}>
        {numberText(price)}
      </ThemedText>
    </View>
  )
}

/** The button that buys, outside a dialog's own buttons (for those see `priceButton`). */
export function PriceButton({price, currency, ...button}: Cost & Omit<MainButtonProps, 'title' | 'imageSource'>) {
  const picture = useQuery(currencies[currency].picture)
  // The order of the props matters: a caller may replace `isFilled` and the label, which stand
  // before the spread, but not the title and the picture after it.
  return (
    <MainButton
      isFilled
      accessibilityLabel={costText({price, currency})}
      {...button}
      title={numberText(price)}
      imageSource={picture}
    />
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 5},
  amount: {fontWeight: '800'},
})
