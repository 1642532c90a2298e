/** Queries about the two upgrades: of a card's rarity, and of one of its abilities. */
import {select, type Query} from '~/base/store'
import {ItemRarity} from '~/core/records/rarity'
import {colorOfRarity, type OwnedRoleCard} from '~/rolecards/records/card'
import {cardsRequiredToUpgradeAbility, RoleCardUpgradeRequiredCards} from '~/rolecards/records/upgrade'
import {roleCardSelectors} from '~/rolecards/state/collection'
import * as keys from '~/rolecards/state/keys'
import {featureFlag} from '~/settings/featureFlags/state'

const {cards, cardsById, mythicalRoleCardsEnabled} = roleCardSelectors
const {getNumberByRarity} = ItemRarity

// As the collection has them now: a card that is gone is no longer selected.
const current = (key: Query<OwnedRoleCard | undefined>) =>
  select([key, cardsById], (card, all) => card && all.get(card.id))
const allCurrent = (key: Query<keys.Cards>) =>
  select([key, cardsById], (selected, all) => selected.flatMap(card => all.get(card.id) ?? []))

const canBeGivenUpFor = (upgraded: OwnedRoleCard, card: OwnedRoleCard) =>
  card !== upgraded && !card.weeklyFreeAdvancedRole

const card = current(keys.KEY_ROLE_CARD_TO_UPGRADE)
const selected = allCurrent(keys.KEY_ROLE_CARDS_TO_USE_DURING_UPGRADE)
const target = select(
  [card, keys.KEY_ROLE_CARD_UPGRADE_TARGET_RARITY],
  (upgraded, chosen) => upgraded && (chosen ?? ItemRarity.getNextHigherRarity(upgraded.rarity)),
)
const requirementOf = (
  upgraded: OwnedRoleCard,
  rarity: ItemRarity | undefined,
  sacrifices: readonly {rarity: string}[],
) =>
  RoleCardUpgradeRequiredCards.fromRarities(
    upgraded.rarityNumber,
    getNumberByRarity(rarity),
  ).updateBasedOnSelectedCards(sacrifices)
const required = select(
  [card, target, selected],
  (upgraded, rarity, sacrifices) => upgraded && requirementOf(upgraded, rarity, sacrifices),
)
const missing = select([required, selected], (requirement, sacrifices) => requirement?.missingAfter(sacrifices))

const abilityCard = current(keys.KEY_ROLE_CARD_ABILITY_UPGRADE_CARD)

export const upgradeSelectors = {
  roleCardUpgradeLoading: keys.KEY_ROLE_CARD_UPGRADE_LOADING,
  roleCardToUpgrade: card,
  targetUpgradeRarity: target,
  roleCardToUpgradePreview: select(
    [card, target, keys.KEY_ROLE_CARD_ABILITIES],
    (upgraded, rarity, abilities) => rarity && abilities && upgraded?.previewAt(rarity, abilities),
  ),
  roleCardsToUseDuringUpgrade: selected,
  /** Those that can be upgraded; once one is chosen, those that can be given up for it. */
  roleCardsAvailableDuringUpgrade: select(
    [cards, card, target, mythicalRoleCardsEnabled, featureFlag('quickRoleCardUpgradesEnabled')],
    (all, upgraded, rarity, hasMythical, isQuick) => {
      if (!upgraded) return all.filter(each => each.upgradeAvailable(hasMythical))
      const fits = (each: OwnedRoleCard) =>
        isQuick ? each.rarityNumber < getNumberByRarity(rarity) : each.rarity === upgraded.rarity
      return all.filter(each => canBeGivenUpFor(upgraded, each) && fits(each))
    },
  ),
  missingUpgradeCardsByRarity: missing,
  /** Those of which one more card can be selected. One too many would take a place that another rarity has to fill. */
  raritiesWithRoomDuringUpgrade: select([card, target, selected], (upgraded, targetRarity, sacrifices) =>
    ItemRarity.ALL.slice(0, getNumberByRarity(targetRarity)).filter(rarity => {
      const withOneMore = [...sacrifices, {rarity}]
      return (
        upgraded &&
        requirementOf(upgraded, targetRarity, withOneMore)
          .missingAfter(withOneMore)
          .every(count => count >= 0)
      )
    }),
  ),
  /** The count alone does not say so: the rarities have to fit too. */
  roleCardUpgradeIsComplete: select([missing], counts => !!counts?.every(count => count === 0)),
  missingUpgradeCardsColors: select([missing], (counts = []) =>
    counts.flatMap((count, rarity) => Array.from({length: count}, () => colorOfRarity(ItemRarity.ALL[rarity]!))),
  ),

  roleCardAbilityUpgradeCardToUpgrade: abilityCard,
  roleCardAbilityUpgradeAbilityToUpgrade: keys.KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY,
  roleCardAbilityUpgradeCardsToUse: allCurrent(keys.KEY_ROLE_CARD_ABILITY_UPGRADE_CARDS_TO_USE),
  roleCardAbilityUpgradeAvailableCards: select([cards, abilityCard], (all, upgraded) =>
    upgraded ? all.filter(each => canBeGivenUpFor(upgraded, each)) : keys.NO_CARDS,
  ),
  roleCardAbilityUpgradeRequiredCardsCount: select([keys.KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY], ability =>
    ability ? cardsRequiredToUpgradeAbility(ability.tier) : 0,
  ),
}
