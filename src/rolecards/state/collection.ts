/** Queries about the player's cards. */
import {select, selectFor, type Query} from '~/base/store'
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import * as keys from '~/rolecards/state/keys'
import type {Role} from '~/roles/records/role'
import {setting} from '~/settings/state'

/** Nothing until loaded. They arrive sorted by role and then rarity; sorting is stable, so that order breaks ties. */
export const ownedRoleCards = select(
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
/** Empty until loaded. */
export const ownRoleCards: Query<keys.Cards> = state => ownedRoleCards(state) ?? keys.NO_CARDS
export const equippedRoleCards = select([ownRoleCards], all => all.filter(card => card.equipped))

export const ownRoleCardsById = select([keys.ownedCards.shown], all => new Map(all?.map(card => [card.id, card])))
export const ownedRoleCardsForRole = selectFor((role: Role) =>
  select([ownRoleCards], all => all.filter(card => card.baseRole === role || card.advancedRoles.includes(role))),
)
export const equippedRoleCardForRole = selectFor((role: Role | undefined) =>
  select([equippedRoleCards], equipped => equipped.find(card => card.baseRole === role)),
)

/** -1 without a card; lent cards do not count. */
export const highestOwnedRoleCardRarityNumber = select([ownRoleCards], all =>
  all.reduce((highest, card) => (card.weeklyFreeAdvancedRole ? highest : Math.max(highest, card.rarityNumber)), -1),
)

/** Every account that has role cards has mythical ones. */
export const mythicalRoleCardsEnabled: Query<boolean> = state => !!KEY_PLAYER(state)?.roleCardsEnabled
export const oldPlayersBonusAvailable: Query<boolean> = state => !!KEY_PLAYER(state)?.roleCardsOldPlayerBonusAvailable
/** Marks are of no use before there are enough cards for an upgrade. */
export const showDestructionMarkOption = select(
  [ownRoleCards],
  all => all.length >= 3 || all.some(card => card.destructionMark),
)
/** Those that are released; an event's roles while it runs, and for whoever has their card. */
export const visibleAdvancedRoles = select([KEY_ROLES_META_DATA, ownRoleCards], (information, all) =>
  [...(information?.rolesMapping.values() ?? [])].flat().filter(role => {
    if (!(role.id in information!.roles)) return false
    return (
      !role.event || role.event === information!.roleEvent?.id || all.some(card => card.advancedRoles.includes(role))
    )
  }),
)

export const allowsSeveralCards =
  (role: Role): Query<boolean> =>
  state =>
    !!keys.KEY_EQUIP_MULTIPLE_CARDS_FOR_ROLE_OBJECT(state)?.[role.id]
