/*
 * Shows the items from opened chests as a grid of cards, speaks them, and offers to put on those
 * that can be used. The items are ranked first, and that one order decides the places, the speech
 * and the timing. Sizes and columns are then worked out from the given width and height, with the
 * best item large on a row of its own unless the window is low.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query, RootState} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {rewardRarity, rewardText} from '~/core/components/RewardPicture'
import {ItemRarity} from '~/core/records/rarity'
import {putOnReceivedItem, usageOf} from '~/inventory/operations/rewards'
import {LootBoxItem, prizeOf} from '~/shop/lootBoxes/LootBoxItem'
import type {LootBoxOpenedItem} from '~/shop/lootBoxes/records'
import {Motion} from '~/ui/animation/Motion'
import {ScrollView} from '~/ui/layout/layout'
import {useIsLowWindow} from '~/ui/layout/window'
import {MainButton} from '~/ui/buttons/MainButton'
import {useAnnounced} from '~/ui/useAnnounced'

const GAP = 10
const MIN_CARD = 90
const MAX_CARD = 132
const MAX_LARGE = 190
/** The chest bursts open first. */
const FIRST_AFTER_MS = 450
const NEXT_AFTER_MS = 110
/** However many they are, nobody waits long for the last. */
const ALL_WITHIN_MS = 1500

/**
 * A higher number means rarer. A role card brings its rarity along; for the rest, the prize's own
 * rarity goes before the catalogue's.
 */
function rankOf(item: LootBoxOpenedItem, state: RootState) {
  if (item.roleCard) return ItemRarity.getNumberByRarity(String(item.roleCard.rarity))
  const {reward, rarity} = prizeOf(item)
  return ItemRarity.getNumberByRarity(rarity ?? rewardRarity(state, reward))
}

/** The rarest first, and what the player had already last. */
const sorted =
  (items: readonly LootBoxOpenedItem[]): Query<readonly LootBoxOpenedItem[]> =>
  state =>
    items.toSorted(
      (a, b) =>
        Number(!!a.duplicateItemCompensationInSilver) - Number(!!b.duplicateItemCompensationInSilver) ||
        rankOf(b, state) - rankOf(a, state),
    )

const nameOf =
  (item: LootBoxOpenedItem): Query<string> =>
  state => {
    const {reward, amount} = prizeOf(item)
    return rewardText(state, reward, amount)
  }
/**
 * Joins the names into one announcement, in the order of the list it is given.
 */
const spoken =
  (items: readonly LootBoxOpenedItem[]): Query<string> =>
  state =>
    items.map(item => nameOf(item)(state)).join(strings.common_comma)

function PutOn({item, isLarge}: {item: LootBoxOpenedItem; isLarge: boolean}) {
  const dispatch = useDispatch()
  const [isOn, setIsOn] = useState(false)
  // The hooks stand before the early return, since React needs them in the same order on every
  // render.
  const name = useQuery(nameOf(item))
  const usage = usageOf(item)
  // A duplicate was paid out in silver, so there is nothing to put on.
  if (!usage || item.duplicateItemCompensationInSilver) return null
  const title = usage === 'wear' ? strings.share_avatar_equip : strings.role_card_equip
  const putOn = () => {
    setIsOn(true)
    // It is taken back when it could not be saved.
    void dispatch(putOnReceivedItem(item)).then(setIsOn)
  }
  return (
    <MainButton
      medium
      title={isOn ? strings.item_equipped : title}
      accessibilityLabel={labelled(isOn ? strings.item_equipped : title, name)}
      disabled={isOn}
      onPress={putOn}
      style={styles.putOn}
      titleStyle={!isLarge && styles.smallTitle}
    />
  )
}

interface HaulProps {
  items: readonly LootBoxOpenedItem[]
  width: number
  height: number
}

/**
 * All that came out of the chests: a tidy grid that stays, with the rarest first, which is dealt last. It is large where
 * there is room: not on a phone on its side.
 */
export function Haul({items, width, height}: HaulProps) {
  // Sorting makes a new array every time the query runs. Comparing item by item keeps the earlier
  // one, so unrelated changes in the store do not cause a render.
  const ordered = useQuery(sorted(items), (a, b) => a.every((item, index) => item === b[index]))
  useAnnounced(useQuery(spoken(ordered)))
  const isLow = useIsLowWindow()
  const largeWidth = Math.min(MAX_LARGE, height * 0.3, width * 0.45)
  const room = Math.min(width - 24, 760)
  // The large card has its own row, so only the others share the columns.
  const count = isLow ? ordered.length : ordered.length - 1
  // Up to four cards stand in one row, sized as if there were at least three, so that one or two
  // do not grow too wide. More cards get three to six columns: a room of 376 gives 3, one of 760
  // gives 6.
  const wanted = count <= 4 ? Math.max(count, 3) : Math.min(6, Math.max(3, Math.floor(room / 112)))
  // Takes columns away until a card keeps at least MIN_CARD. A room of 276 fits floor(286 / 100) =
  // 2, even if 4 were wanted.
  const columns = Math.min(wanted, Math.floor((room + GAP) / (MIN_CARD + GAP)))
  const cardWidth = Math.min(MAX_CARD, (room - GAP * (columns - 1)) / columns)
  // Eight items keep the full 110 ms; twenty get 1500 / 20 = 75 ms.
  const pause = Math.min(NEXT_AFTER_MS, ALL_WITHIN_MS / ordered.length)
  return (
    <ScrollView
      style={styles.scroll}
      contentContainerStyle={[styles.haul, isLow && styles.low]}
      showsVerticalScrollIndicator={false}
    >
      <View style={[styles.grid, {width: room}]}>
        {ordered.map((item, place) => {
          // The margins fill the row on both sides, which pushes the other cards below: in a room
          // of 376, a card of 180 gets 98 left and right. Place 0 also has the longest delay: of
          // eight items the last appears after 450 ms, the first after 450 + 7 * 110 + 200 = 1420
          // ms.
          const isLarge = !isLow && place === 0
          return (
            <Motion
              key={place}
              name="popIn"
              delay={FIRST_AFTER_MS + (ordered.length - 1 - place) * pause + (place ? 0 : 200)}
              testID="loot-box-item"
              style={[styles.card, isLarge && {marginHorizontal: (room - largeWidth) / 2, marginBottom: 8}]}
            >
              <LootBoxItem fillsHeight={!isLarge} item={item} width={isLarge ? largeWidth : cardWidth} />
              <PutOn item={item} isLarge={isLarge} />
            </Motion>
          )
        })}
      </View>
    </ScrollView>
  )
}

/**
 * The grid's gap has to be the GAP used in working out the columns, or a row would wrap too early.
 */
const styles = StyleSheet.create({
  scroll: {width: '100%', flexGrow: 0, flexShrink: 1},
  haul: {alignItems: 'center', paddingVertical: 26},
  low: {paddingVertical: 8},
  grid: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: GAP},
  card: {alignItems: 'center', gap: 6},
  putOn: {alignSelf: 'stretch', minHeight: 32, paddingHorizontal: 4},
  smallTitle: {fontSize: 12.5},
})
