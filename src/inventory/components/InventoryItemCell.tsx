/** The framed cell of every grid of items. What a tap does is for the grid to say. */
import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {ItemRarity} from '~/core/records/rarity'
import {Amount, Coin, Count, Equipped, Limited, MinLevel, Price, type Prices} from '~/inventory/components/ItemMarks'
import {device} from '~/platform/current'
import {colors} from '~/ui/palette'
import {Touchable} from '~/ui/buttons/Touchable'
import {styleConstants} from '~/ui/styleConstants'
import {useTheme} from '~/ui/theme'
import {gradient, painted} from '~/ui/webStyle'

const MARGIN = 5
/** A narrower cell has room for the smallest marks only. */
const TINY_CELL = 75
/** In a narrower cell, full-size figures would cover the picture. */
const NARROW_CELL = 100
const defaultWidth = () => styleConstants.inventoryItemWidth(device.windowSize().width) - 2 * MARGIN

/** From the light that falls on the frame to the edge that it stands on. */
const METALS: Readonly<Record<ItemRarity, readonly [light: string, dark: string, edge: string]>> = {
  COMMON: ['#b4c0d0', colors.cardRarityCommon, colors.cardRarityCommonDarken02],
  RARE: ['#8cc4ff', colors.cardRarityRare, colors.cardRarityRareDarken02],
  EPIC: ['#cf9dff', colors.cardRarityEpic, colors.cardRarityEpicDarken02],
  LEGENDARY: ['#ffdf87', colors.cardRarityLegendary, colors.cardRarityLegendaryDarken02],
  MYTHICAL: ['#ff9f9a', colors.cardRarityMythical, colors.cardRarityMythicalDarken02],
}
const metalOf = (rarity: string | undefined) => METALS[ItemRarity.ALL[ItemRarity.getNumberByRarity(rarity)] ?? 'COMMON']

export interface InventoryItemCellProps extends Prices {
  /** The item's picture. */
  children: ReactNode
  rarity: string | undefined
  handleClick?: (() => void) | undefined
  onLongPress?: (() => void) | undefined
  /** In place of the square in the middle: for pictures that fill the frame. */
  containerInner?: StyleProp<ViewStyle>
  count?: number | undefined
  /** Of a reward; a single one is not marked. */
  amount?: number | undefined
  equipped?: boolean | undefined
  /** The chosen one of its kind. */
  isSelected?: boolean | undefined
  /** Not owned, and sold elsewhere; or not sold at all, but to be had. */
  showBuyButton?: boolean | undefined
  showInfoButton?: boolean | undefined
  minLevel?: number | undefined
  handleShowLimitedInfo?: (() => void) | undefined
  hiddenSelectionActive?: boolean | undefined
  favoriteSelectionActive?: boolean | undefined
  playerOwnsItem?: boolean | undefined
  itemHidden?: boolean | undefined
  favorite?: boolean | undefined
  /** For lists of rewards. */
  small?: boolean
  itemWidthOverwrite?: number | undefined
  /** As high as it is wide, for a larger picture. */
  isSquare?: boolean
  accessibilityLabel?: string
  testID?: string
}

export function InventoryItemCell({
  children,
  rarity,
  handleClick,
  onLongPress,
  containerInner,
  count,
  amount = 1,
  equipped,
  isSelected,
  showBuyButton,
  showInfoButton,
  minLevel,
  handleShowLimitedInfo,
  hiddenSelectionActive,
  favoriteSelectionActive,
  playerOwnsItem,
  itemHidden,
  favorite,
  small,
  itemWidthOverwrite,
  isSquare,
  accessibilityLabel,
  testID,
  ...prices
}: InventoryItemCellProps) {
  const {look} = useTheme()
  const [light, dark, edge] = metalOf(rarity)
  const width = itemWidthOverwrite ?? (small ? 0.7 * defaultWidth() : defaultWidth())
  const compact = small || width < TINY_CELL
  const hasSmallFigures = compact || width < NARROW_CELL
  const marksHidden = hiddenSelectionActive && playerOwnsItem
  const marksFavorites = favoriteSelectionActive && playerOwnsItem
  const isPressable = !!(handleClick ?? onLongPress)
  const isPriced = Object.values(prices).some(price => price && price > 0)
  return (
    <View style={[styles.cell, {width, height: isSquare ? width : 0.8 * width}]}>
      <Touchable
        onPress={handleClick && (() => handleClick())}
        onLongPress={onLongPress && (() => onLongPress())}
        disabled={!isPressable}
        {...(!isPressable && !!accessibilityLabel && {role: 'img'})}
        accessibilityLabel={accessibilityLabel}
        testID={testID}
        aria-pressed={isPressable ? isSelected : undefined}
        style={[
          styles.frame,
          gradient(light, dark),
          {boxShadow: `0px 3px 0px ${edge}${isSelected ? `, 0px 0px 0px 3px ${look.accent}` : ''}`},
        ]}
        pressedStyle={styles.pressed}
      >
        <View
          style={[styles.face, {backgroundColor: look.card}, painted(`radial-gradient(circle, ${dark}66, ${dark}00)`)]}
        >
          <View style={containerInner ?? styles.inner}>{children}</View>
        </View>
      </Touchable>
      {/* Beside the button, whose name says in words what these say in figures. */}
      <View style={styles.marks} aria-hidden={!!accessibilityLabel}>
        {minLevel ? <MinLevel level={minLevel} /> : null}
        {equipped && <Equipped compact={compact} />}
        {count !== undefined && !marksFavorites && <Count count={count} compact={hasSmallFigures} />}
        {amount > 1 && <Amount amount={amount} compact={compact} />}

        {showBuyButton && !isPriced && <Coin glyph="shopping-cart" at="bottomRight" compact={compact} />}
        {showInfoButton && !isPriced && !showBuyButton && <Coin glyph="info" at="bottomRight" compact={compact} />}
        {marksFavorites && <Coin glyph="star" at="topLeft" faint={!favorite} compact={compact} />}
        {marksHidden ? (
          <Coin glyph={itemHidden ? 'eye-slash' : 'eye'} at="topRight" faint={!itemHidden} compact={compact} />
        ) : (
          isSelected && <Coin glyph="check" at="topRight" compact={compact} />
        )}
      </View>
      {isPriced && (
        <View style={styles.price} aria-hidden={!!accessibilityLabel}>
          <Price {...prices} compact={hasSmallFigures} />
        </View>
      )}
      {handleShowLimitedInfo && !marksFavorites && <Limited onPress={handleShowLimitedInfo} compact={compact} />}
    </View>
  )
}

const styles = StyleSheet.create({
  cell: {margin: MARGIN},
  frame: {flex: 1, padding: 3, borderRadius: 15},
  pressed: {transform: [{translateY: 2}]},
  face: {flex: 1, borderRadius: 12, overflow: 'hidden'},
  marks: {position: 'absolute', inset: 3, borderRadius: 12, overflow: 'hidden', pointerEvents: 'none'},
  // On the frame's lower edge, where it covers nothing of the picture.
  price: {position: 'absolute', left: 0, right: 0, bottom: -MARGIN, alignItems: 'center', pointerEvents: 'none'},
  inner: {
    flex: 1,
    marginVertical: 5,
    alignSelf: 'center',
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
