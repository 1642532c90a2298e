/*
 * Draws the choice of how many roses to buy, with the price for that number and the gold at hand.
 * The count is kept by the parent: the selector reports a change through onCount, and the new
 * value comes back as a prop. Nothing is bought here.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {RosePackage} from '~/core/records/roses'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import {device} from '~/platform/current'
import {Picture} from '~/ui/pictures/Picture'
import {QuantitySelector} from '~/ui/inputs/QuantitySelector'
import {ThemedText} from '~/ui/Text'

/**
 * Wider windows than this also get the button for the minimum; at exactly 380 it stays hidden.
 */
const ROOM_FOR_MINIMUM = 380
interface ClaimRosesProps {
  readonly rosePackage: RosePackage
  readonly gold: number
  readonly count: number
  readonly onCount: (count: number) => void
}
/** More roses for gold. */
export function ClaimRoses({rosePackage, gold, count, onCount}: ClaimRosesProps) {
  const skin = useQuery(equippedRoseSkin)
  // The most that the gold pays for, but at least 1, so the selector's range is never empty. With
  // 250 gold and a cost of 100 it is 2; with 50 gold the division gives 0 and the limit is still
  // 1. The parent must therefore check for itself whether the count can be paid.
  const most = Math.max(1, Math.floor(gold / rosePackage.costInSilver))
  return (
    <View style={styles.body}>
      <Picture source={skin.getImageSourceForRosePackage(rosePackage)} size={104} />
      <ThemedText variant="heading">
        {rosePackage.type === 'SERVER_ROSE' ? strings.roses_use_roses_all : strings.roses_use_roses_single}
      </ThemedText>
      <QuantitySelector
        value={count}
        valueMin={1}
        valueMax={most}
        onValueChanged={onCount}
        showButtonMin={device.windowSize().width > ROOM_FOR_MINIMUM}
        showButtonMax
      />
      <View style={styles.price}>
        <ThemedText variant="title">{numberText(rosePackage.costInSilver * count)}</ThemedText>
        <Picture name="silver_coin" size={26} />
      </View>
      <ThemedText secondary>{strings.formatString(strings.common_you_have_gold, gold)}</ThemedText>
    </View>
  )
}
const styles = StyleSheet.create({
  body: {alignItems: 'center', gap: 10, paddingBottom: 6},
  price: {flexDirection: 'row', alignItems: 'center', gap: 8},
})
