import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import type {PlainObject} from '~/base/record'
import {strings} from '~/base/texts/strings'
import {RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {OwnedRoleCard} from '~/rolecards/records/card'
import {KEY_ROLE_CARD_ABILITIES} from '~/rolecards/state/keys'
import {PrizeCard, type Prize} from '~/shop/draws/PrizeCard'
import type {LootBoxOpenedItem} from '~/shop/lootBoxes/records'
import {Price} from '~/shop/purchase/Price'
import {Motion} from '~/ui/animation/Motion'
import type {Step} from '~/ui/animation/motions'
import {ThemedText} from '~/ui/Text'

const goldPicture = (rarity: string | undefined) =>
  rarity === 'LEGENDARY' ? 'silver_legendary' : rarity === 'EPIC' ? 'silver_epic' : 'silver_rare'

function prizeOf(item: LootBoxOpenedItem): Prize {
  const {type = 'OTHER', silverPile} = item
  const reward = {...item.toObject(), type}
  switch (type) {
    case 'SILVER_PILE':
      return {
        reward: {type: 'GOLD'},
        amount: silverPile?.silverCount,
        rarity: silverPile?.rarity,
        picture: goldPicture(silverPile?.rarity),
      }
    case 'GEM':
      return {reward, amount: item.gemCount, picture: 'gem_pile_1'}
    case 'OTHER':
      return {reward, picture: 'present1'}
    default:
      return {reward, amount: item.dailyChallengeShuffleVoucherCount}
  }
}

function DrawnRoleCard({json, width}: {json: PlainObject; width: number}) {
  const abilities = useQuery(KEY_ROLE_CARD_ABILITIES)
  return <RoleCardPreview roleCard={OwnedRoleCard.fromJsonObject(json, abilities ?? new Map())} width={width} />
}

export interface Flight {
  /** Of a card. */
  readonly width: number
  /** How far the outer cards fly to the side, and the middle one up. */
  readonly spread: number
  readonly rise: number
}

function targetOf(itemNumber: number, {spread, rise}: Flight, random: readonly [number, number]) {
  if (itemNumber === 2) return {x: 0, y: -rise}
  if (itemNumber < 2) return {x: itemNumber ? spread : -spread, y: -rise * 0.8}
  return {x: (random[0] - 0.5) * 2 * spread, y: -rise * (0.25 + random[1] * 0.9)}
}

const FLY_OFF: readonly Step[] = [
  {y: 0, opacity: 1},
  {y: 12, opacity: 1},
  {y: -200, scale: 0.8, opacity: 1},
  {y: -900, scale: 0.5, opacity: 0},
]

interface LootBoxItemProps {
  item: LootBoxOpenedItem
  itemNumber: number
  totalItemsNumber: number
  flight: Flight
  isFast: boolean
}

/** A card that flies out of the chest. More than three do not fit, so they fly on. */
export function LootBoxItem({item, itemNumber, totalItemsNumber, flight, isFast}: LootBoxItemProps) {
  const [random] = useState(() => [Math.random(), Math.random()] as const)
  const {x, y} = targetOf(itemNumber, flight, random)
  // The card rests at its target and the motion only leads there, so it also stands right with reduced motion.
  const [entrance] = useState(() => ({
    name: [
      {x: -x, y: -y, scale: 0.2, opacity: 0},
      {x: -x * 0.25, y: -18, scale: 0.95, rotate: x / 25, opacity: 1},
      {y: -8, scale: 1.05, opacity: 1},
      {scale: 1, opacity: 1},
    ],
    duration: isFast ? 750 : 2000,
    delay: 150 + (totalItemsNumber > 1 ? itemNumber * 100 : 0),
  }))
  const compensation = item.duplicateItemCompensationInSilver
  return (
    <Motion
      name={totalItemsNumber > 3 ? FLY_OFF : undefined}
      delay={itemNumber * 100 + 2500}
      duration={1000}
      style={[styles.place, {left: x - flight.width / 2, bottom: -y}]}
    >
      <Motion {...entrance} testID="loot-box-item">
        {item.roleCard ? (
          <DrawnRoleCard json={item.roleCard} width={flight.width} />
        ) : (
          <PrizeCard prize={prizeOf(item)} width={flight.width}>
            {!!compensation && (
              <>
                <ThemedText variant="caption" style={styles.note}>
                  {strings.loot_box_duplicate}
                </ThemedText>
                <Price price={compensation} currency="gold" size={14} style={styles.gold} />
              </>
            )}
          </PrizeCard>
        )}
      </Motion>
    </Motion>
  )
}

const styles = StyleSheet.create({place: {position: 'absolute'}, note: {textAlign: 'center'}, gold: {marginBottom: 4}})
