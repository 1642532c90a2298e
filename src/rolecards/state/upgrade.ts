/** Queries about the two upgrades: of a card's rarity, and of one of its abilities. */
import {select, type Query} from '~/base/store'
import {ItemRarity} from '~/core/records/rarity'
import type {RoleCardAbility} from '~/rolecards/records/ability'
import {colorOfRarity, type OwnedRoleCard} from '~/rolecards/records/card'
import {cardsRequiredToUpgradeAbility, RoleCardUpgradeRequiredCards} from '~/rolecards/records/upgrade'
import {mythicalRoleCardsEnabled, ownRoleCards, ownRoleCardsById} from '~/rolecards/state/collection'
import * as keys from '~/rolecards/state/keys'
import {featureFlag} from '~/settings/featureFlags/state'

const {getNumberByRarity} = ItemRarity

// As the collection has them now: a card that is gone is no longer selected.
const current = (key: Query<OwnedRoleCard | undefined>) =>
  select([key, ownRoleCardsById], (card, all) => card && all.get(card.id))
const allCurrent = (key: Query<keys.Cards>) =>
  select([key, ownRoleCardsById], (selected, all) => selected.flatMap(card => all.get(card.id) ?? []))

const canBeGivenUpFor = (upgraded: OwnedRoleCard, card: OwnedRoleCard) =>
  card !== upgraded && !card.weeklyFreeAdvancedRole

export const roleCardToUpgrade = current(keys.KEY_ROLE_CARD_TO_UPGRADE)
export const roleCardsToUseDuringUpgrade = allCurrent(keys.KEY_ROLE_CARDS_TO_USE_DURING_UPGRADE)
export const targetUpgradeRarity = select(
  [roleCardToUpgrade, keys.KEY_ROLE_CARD_UPGRADE_TARGET_RARITY],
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
  [roleCardToUpgrade, targetUpgradeRarity, roleCardsToUseDuringUpgrade],
  (upgraded, rarity, sacrifices) => upgraded && requirementOf(upgraded, rarity, sacrifices),
)
export const missingUpgradeCardsByRarity = select([required, roleCardsToUseDuringUpgrade], (requirement, sacrifices) =>
  requirement?.missingAfter(sacrifices),
)

export const roleCardAbilityUpgradeCardToUpgrade = current(keys.KEY_ROLE_CARD_ABILITY_UPGRADE_CARD)
/** Whether it is still the one that the player has chosen. */
export const isAbilityToUpgrade =
  (card: OwnedRoleCard | undefined, ability: RoleCardAbility | undefined): Query<boolean> =>
  state =>
    keys.KEY_ROLE_CARD_ABILITY_UPGRADE_CARD(state)?.id === card?.id &&
    keys.KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY(state)?.id === ability?.id

export const roleCardToUpgradePreview = select(
  [roleCardToUpgrade, targetUpgradeRarity, keys.KEY_ROLE_CARD_ABILITIES],
  (upgraded, rarity, abilities) => rarity && abilities && upgraded?.previewAt(rarity, abilities),
)

/** Those that can be upgraded; once one is chosen, those that can be given up for it. */
export const roleCardsAvailableDuringUpgrade = select(
  [
    ownRoleCards,
    roleCardToUpgrade,
    targetUpgradeRarity,
    mythicalRoleCardsEnabled,
    featureFlag('quickRoleCardUpgradesEnabled'),
  ],
  (all, upgraded, rarity, hasMythical, isQuick) => {
    if (!upgraded) return all.filter(each => each.upgradeAvailable(hasMythical))
    const fits = (each: OwnedRoleCard) =>
      isQuick ? each.rarityNumber < getNumberByRarity(rarity) : each.rarity === upgraded.rarity
    return all.filter(each => canBeGivenUpFor(upgraded, each) && fits(each))
  },
)

/** Those of which one more card can be selected. One too many would take a place that another rarity has to fill. */
export const raritiesWithRoomDuringUpgrade = select(
  [roleCardToUpgrade, targetUpgradeRarity, roleCardsToUseDuringUpgrade],
  (upgraded, targetRarity, sacrifices) =>
    ItemRarity.ALL.slice(0, getNumberByRarity(targetRarity)).filter(rarity => {
      const withOneMore = [...sacrifices, {rarity}]
      return (
        upgraded &&
        requirementOf(upgraded, targetRarity, withOneMore)
          .missingAfter(withOneMore)
          .every(count => count >= 0)
      )
    }),
)
/** The count alone does not say so: the rarities have to fit too. */
export const roleCardUpgradeIsComplete = select(
  [missingUpgradeCardsByRarity],
  counts => !!counts?.every(count => count === 0),
)
export const missingUpgradeCardsColors = select([missingUpgradeCardsByRarity], (counts = []) =>
  counts.flatMap((count, rarity) => Array.from({length: count}, () => colorOfRarity(ItemRarity.ALL[rarity]!))),
)

export const roleCardAbilityUpgradeCardsToUse = allCurrent(keys.KEY_ROLE_CARD_ABILITY_UPGRADE_CARDS_TO_USE)
export const roleCardAbilityUpgradeAvailableCards = select(
  [ownRoleCards, roleCardAbilityUpgradeCardToUpgrade],
  (all, upgraded) => (upgraded ? all.filter(each => canBeGivenUpFor(upgraded, each)) : keys.NO_CARDS),
)
export const roleCardAbilityUpgradeRequiredCardsCount = select([keys.KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY], ability =>
  ability ? cardsRequiredToUpgradeAbility(ability.tier) : 0,
)
