/*
 * Turns one opened item into a card. prizeOf maps the item to the plain prize that PrizeCard
 * draws, with a picture or an amount where the kind has one. Role cards go another way, as their
 * JSON is read together with the table of abilities.
 */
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
import {ThemedText} from '~/ui/Text'

/**
 * Unknown and missing rarities fall to the rare picture, so a pile of gold has a picture in any
 * case.
 */
const goldPicture = (rarity: string | undefined) =>
  rarity === 'LEGENDARY' ? 'silver_legendary' : rarity === 'EPIC' ? 'silver_epic' : 'silver_rare'

export function prizeOf(item: LootBoxOpenedItem): Prize {
  const {type = 'OTHER', silverPile} = item
  // The type comes last so that the default replaces a missing one copied from the item.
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
      // Kinds without a case of their own land here; the amount stays undefined for an item
      // without this count.
      return {reward, amount: item.dailyChallengeShuffleVoucherCount}
  }
}

function DrawnRoleCard({json, width}: {json: PlainObject; width: number}) {
  const abilities = useQuery(KEY_ROLE_CARD_ABILITIES)
  // Until the query has the abilities, the card is read with an empty map, and again once they are
  // there.
  return <RoleCardPreview roleCard={OwnedRoleCard.fromJsonObject(json, abilities ?? new Map())} width={width} />
}

interface LootBoxItemProps {
  item: LootBoxOpenedItem
  width: number
  /** For the cards of a grid. Alone in a view that scrolls, phones would stretch a card over the screen. */
  fillsHeight?: boolean
}

/** A card for what a chest held. What the player had already became gold. */
export function LootBoxItem({item, width, fillsHeight}: LootBoxItemProps) {
  // This comes before prizeOf, which has no case for a role card.
  if (item.roleCard) return <DrawnRoleCard json={item.roleCard} width={width} />
  // Zero and undefined both hide the note; the double negation below keeps a bare 0 from being
  // rendered as a child.
  const compensation = item.duplicateItemCompensationInSilver
  return (
    <PrizeCard fillsHeight={fillsHeight} prize={prizeOf(item)} width={width}>
      {!!compensation && (
        <>
          <ThemedText variant="caption" style={styles.note}>
            {strings.loot_box_duplicate}
          </ThemedText>
          <Price price={compensation} currency="gold" size={14} style={styles.gold} />
        </>
      )}
    </PrizeCard>
  )
}

const styles = StyleSheet.create({note: {textAlign: 'center'}, gold: {marginBottom: 4}})
