/** Queries about the player's cards. */
import {select, selectFor, type Query} from '~/base/store'
import {catalogueSelectors} from '~/core/state/catalogue'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import * as keys from '~/rolecards/state/keys'
import type {Role} from '~/roles/records/role'
import {setting} from '~/settings/state'

/** They arrive sorted by role and then rarity; sorting is stable, so that order breaks ties. */
const ownedRoleCards = select(
  [keys.ownedCards.shown, setting('sortRoleCardsByRarity'), setting('sortRoleCardsByEquipped')],
  (cards, byRarity, equippedFirst): keys.Cards | undefined => {
    if (!byRarity && !equippedFirst) return cards
    return cards?.toSorted(
      (a, b) =>
        (equippedFirst ? Number(b.equipped) - Number(a.equipped) : 0) ||
        (byRarity ? b.rarityNumber - a.rarityNumber : 0),
    )
  },
)
const cards: Query<keys.Cards> = state => ownedRoleCards(state) ?? keys.NO_CARDS
const equippedCards = select([cards], all => all.filter(card => card.equipped))

export const roleCardSelectors = {
  /** Nothing until loaded. */
  ownedRoleCards,
  /** Empty until loaded. */
  cards,
  cardsById: select([keys.ownedCards.shown], all => new Map(all?.map(card => [card.id, card]))),
  ownedRoleCardsForRole: selectFor((role: Role) =>
    select([cards], all => all.filter(card => card.baseRole === role || card.advancedRoles.includes(role))),
  ),
  equippedRoleCardForRole: selectFor((role: Role | undefined) =>
    select([equippedCards], equipped => equipped.find(card => card.baseRole === role)),
  ),
  ownedRoleCardsPublic: equippedCards,
  equippedRoleCardsForPlayers: keys.KEY_EQUIPPED_ROLE_CARDS_FOR_PLAYERS,
  /** -1 without a card; lent cards do not count. */
  highestOwnedRoleCardRarityNumber: select([cards], all =>
    all.reduce((highest, card) => (card.weeklyFreeAdvancedRole ? highest : Math.max(highest, card.rarityNumber)), -1),
  ),
  availableRoleCardMigrations: keys.KEY_AVAILABLE_CARD_MIGRATIONS,
  roleCardsDetailsOverlayCard: keys.KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD,
  weeklyFreeAdvancedRolesClaimableCount: keys.KEY_WEEKLY_FREE_ADVANCED_ROLES_CLAIMABLE_COUNT,

  abilityExchangeVoucherCount: keys.KEY_ABILITY_EXCHANGE_VOUCHER_COUNT,
  abilityExchangeCardSelectionEnabled: keys.KEY_ABILITY_EXCHANGE_CARD_SELECTION_ENABLED,
  abilityExchangeVoucherNewAbilityOptions: keys.KEY_ABILITY_EXCHANGE_VOUCHER_NEW_ABILITY_OPTIONS,
  abilityExchangeCardId: keys.KEY_ABILITY_EXCHANGE_CARD_ID,

  /** Every account that has role cards has mythical ones. */
  mythicalRoleCardsEnabled: (state => !!KEY_PLAYER(state)?.roleCardsEnabled) satisfies Query<boolean>,
  oldPlayersBonusAvailable: (state => !!KEY_PLAYER(state)?.roleCardsOldPlayerBonusAvailable) satisfies Query<boolean>,
  /** Marks are of no use before there are enough cards for an upgrade. */
  showDestructionMarkOption: select([cards], all => all.length >= 3 || all.some(card => card.destructionMark)),
  /** Those that are released; an event's roles while it runs, and for whoever has their card. */
  visibleAdvancedRoles: select([catalogueSelectors.rolesMetaData, cards], (information, all) =>
    [...(information?.rolesMapping.values() ?? [])].flat().filter(role => {
      if (!(role.id in information!.roles)) return false
      return (
        !role.event || role.event === information!.roleEvent?.id || all.some(card => card.advancedRoles.includes(role))
      )
    }),
  ),
}

export const allowsSeveralCards =
  (role: Role): Query<boolean> =>
  state =>
    !!keys.KEY_EQUIP_MULTIPLE_CARDS_FOR_ROLE_OBJECT(state)?.[role.id]
