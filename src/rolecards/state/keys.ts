/** Loaded with the app, so it imports types only. */
import {optimistic} from '~/base/optimistic'
import {set, slice, update, type Operation} from '~/base/store'
import type {ItemRarity} from '~/core/records/rarity'
import type {AbilityTable, RoleCardAbility} from '~/rolecards/records/ability'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import type {RoleCardMigration} from '~/rolecards/records/responses'
import type {EquipMultiple} from '~/rolecards/storage'

export type Cards = readonly OwnedRoleCard[]
/**
 * One shared array rather than a new `[]` at each use, so a result that falls back to it stays the
 * same by reference and does not look like a change.
 */
export const NO_CARDS: Cards = []

const cards = slice('role-cards')

// These three are absent until loaded.
export const KEY_ROLE_CARD_ABILITIES = cards.key<AbilityTable>('role-card-abilities')
/**
 * Queries for display read `ownedCards.shown` instead of this key.
 */
export const KEY_OWNED_ROLE_CARDS = cards.key<Cards>('owned-role-cards')
/**
 * By role id. `allowsSeveralCards` reads a missing entry, or a missing object, as no.
 */
export const KEY_EQUIP_MULTIPLE_CARDS_FOR_ROLE_OBJECT = cards.key<EquipMultiple>('equip-multiple-cards-for-role-object')
/** The server's stamp of those cards. */
export const KEY_LAST_UPDATE_TIME = cards.key<string | number>('last-update-time')
export const ownedCards = optimistic(cards, KEY_OWNED_ROLE_CARDS)

/**
 * A key without a second argument is undefined until set; one with it starts at that default.
 */
export const KEY_AVAILABLE_CARD_MIGRATIONS = cards.key<readonly RoleCardMigration[]>('available-card-migrations')
export const KEY_WEEKLY_FREE_ADVANCED_ROLES_CLAIMABLE_COUNT = cards.key('free-weekly-advanced-roles-claimable-count', 0)
export const KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD = cards.key<OwnedRoleCard>('role-cards-details-overlay-card')
/**
 * By player id.
 */
export const KEY_EQUIPPED_ROLE_CARDS_FOR_PLAYERS = cards.key<Readonly<Record<string, Cards>>>(
  'equipped-role-cards-for-players',
  {},
)

export const abilitiesSet = cards.sets('SET_ROLE_CARD_ABILITIES', {roleCardAbilities: KEY_ROLE_CARD_ABILITIES})
/**
 * The stamp is set in the same event as the cards, so that it keeps describing the list it came
 * with. Pass both.
 */
export const ownedCardsSet = cards.sets('SET_OWNED_ROLE_CARDS', {
  ownedRoleCards: KEY_OWNED_ROLE_CARDS,
  lastUpdateTime: KEY_LAST_UPDATE_TIME,
})
export const migrationsSet = cards.sets('SET_AVAILABLE_ROLE_CARD_MIGRATIONS', {
  migrations: KEY_AVAILABLE_CARD_MIGRATIONS,
})
export const claimableCountSet = cards.sets('SET_WEEKLY_ADVANCED_ROLES_CLAIMABLE_COUNT', {
  count: KEY_WEEKLY_FREE_ADVANCED_ROLES_CLAIMABLE_COUNT,
})
export const equipMultipleSet = cards.sets('SET_ROLES_WITH_EQUIP_MULTIPLE_CARDS_ACTIVE', {
  equipMultiple: KEY_EQUIP_MULTIPLE_CARDS_FOR_ROLE_OBJECT,
})
/**
 * Copies the record and replaces one player's cards, leaving those of the other players in place.
 */
export const equippedCardsOfPlayerSet = cards.on<{playerId: string; equippedRoleCards: Cards}>(
  'SET_EQUIPPED_ROLE_CARDS_TO_SHOW',
  (state, {playerId, equippedRoleCards}) =>
    update(state, KEY_EQUIPPED_ROLE_CARDS_FOR_PLAYERS, all => ({...all, [playerId]: equippedRoleCards})),
)

const detailsCardSet = cards.sets('SET_ROLE_CARDS_DETAILS_OVERLAY_CARD', {
  roleCard: KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD,
})
/** Shows the card large, above every dialog. */
export const showCardDetails = (roleCard: OwnedRoleCard) => detailsCardSet({roleCard})
/**
 * The payload has no `roleCard`, which empties the key and so closes the overlay.
 */
export const hideCardDetails = () => detailsCardSet({})
/** For a request that has changed the card: by now the player may look at another one. */
export const showChangedCard =
  (roleCard: OwnedRoleCard): Operation =>
  (dispatch, getState) => {
    // Read at dispatch time, after the request, not when it began. If card 'a' has changed while
    // 'b' is shown, 'b' stays; with no card shown, 'a' opens.
    const shown = KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD(getState())
    if (!shown || shown.id === roleCard.id) dispatch(showCardDetails(roleCard))
  }

// Upgrades. The queries of `upgrade.ts` look these cards up in the collection, which is replaced by every load.
export const KEY_ROLE_CARD_TO_UPGRADE = cards.key<OwnedRoleCard>('role-card-to-upgrade')
/**
 * Absent until a target is passed to `sacrificesSet`, and cleared whenever the card to upgrade is
 * set.
 */
export const KEY_ROLE_CARD_UPGRADE_TARGET_RARITY = cards.key<ItemRarity>('role-card-upgrade-target-rarity')
export const KEY_ROLE_CARDS_TO_USE_DURING_UPGRADE = cards.key('role-cards-to-use-during-upgrade', NO_CARDS)
export const KEY_ROLE_CARD_UPGRADE_LOADING = cards.key('role-card-upgrade-loading', false)
/**
 * Raising an ability has its own card and its own cards to use, so it does not overwrite the state
 * of a rarity upgrade.
 */
export const KEY_ROLE_CARD_ABILITY_UPGRADE_CARD = cards.key<OwnedRoleCard>('role-card-ability-upgrade-card')
export const KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY = cards.key<RoleCardAbility>('role-card-ability-upgrade-ability')
export const KEY_ROLE_CARD_ABILITY_UPGRADE_CARDS_TO_USE = cards.key('role-card-ability-upgrade-cards-to-use', NO_CARDS)

/**
 * The target belongs to the previous card and is dropped in the same step. Otherwise an 'EPIC'
 * chosen for a rare card would still be there for a legendary one. The cards to use are left
 * alone; `sacrificesSet` replaces those. Without a `roleCard` this clears the choice.
 */
export const cardToUpgradeSet = cards.on<{roleCard?: OwnedRoleCard}>('SET_ROLE_CARD_TO_UPGRADE', (state, {roleCard}) =>
  set(set(state, KEY_ROLE_CARD_TO_UPGRADE, roleCard), KEY_ROLE_CARD_UPGRADE_TARGET_RARITY, undefined),
)
/**
 * The list given replaces the earlier one; it is not added to it.
 */
export const sacrificesSet = cards.on<{roleCards: Cards; targetRarity?: ItemRarity}>(
  'SET_ROLE_CARDS_TO_USE_DURING_UPGRADE',
  (state, {roleCards, targetRarity}) => {
    const next = set(state, KEY_ROLE_CARDS_TO_USE_DURING_UPGRADE, roleCards)
    // Builds on `next`, since starting from `state` again would lose the cards just set. Without a
    // `targetRarity` the earlier target stays, so a change of cards alone need not repeat it.
    return targetRarity ? set(next, KEY_ROLE_CARD_UPGRADE_TARGET_RARITY, targetRarity) : next
  },
)
export const upgradeLoadingSet = cards.sets('SET_ROLE_CARD_UPGRADE_LOADING', {loading: KEY_ROLE_CARD_UPGRADE_LOADING})
/**
 * Sets the card and its ability together, so that the ability is never paired with a card chosen
 * before.
 */
export const abilityToUpgradeSet = cards.sets('SET_ROLE_CARD_ABILITY_TO_UPGRADE', {
  roleCard: KEY_ROLE_CARD_ABILITY_UPGRADE_CARD,
  ability: KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY,
})
export const abilitySacrificesSet = cards.sets('SET_ROLE_CARDS_TO_USE_DURING_ABILITY_UPGRADE', {
  roleCards: KEY_ROLE_CARD_ABILITY_UPGRADE_CARDS_TO_USE,
})

// Vouchers.
export const KEY_ABILITY_EXCHANGE_VOUCHER_COUNT = cards.key('ability-exchange-voucher-count', 0)
/**
 * Separate from the voucher count: having vouchers does not by itself turn card selection on.
 */
export const KEY_ABILITY_EXCHANGE_CARD_SELECTION_ENABLED = cards.key('ability-exchange-card-selection-enabled', false)
/** The exchange under way: its options, and the card that they are for. */
export const KEY_ABILITY_EXCHANGE_VOUCHER_NEW_ABILITY_OPTIONS = cards.key<readonly RoleCardAbility[]>(
  'ability-exchange-voucher-new-ability-options',
)
export const KEY_ABILITY_EXCHANGE_CARD_ID = cards.key<string>('ability-exchange-card-id')

export const voucherCountSet = cards.sets('SET_ABILITY_EXCHANGE_VOUCHER_COUNT', {
  count: KEY_ABILITY_EXCHANGE_VOUCHER_COUNT,
})
/**
 * The options are only meaningful for the card they were drawn for, so one event carries both.
 * Setting one alone would break the pair.
 */
export const exchangeSet = cards.sets('SET_ABILITY_EXCHANGE_VOUCHER_NEW_ABILITY_OPTIONS', {
  abilities: KEY_ABILITY_EXCHANGE_VOUCHER_NEW_ABILITY_OPTIONS,
  cardId: KEY_ABILITY_EXCHANGE_CARD_ID,
})
export const cardSelectionSet = cards.sets('SET_ABILITY_EXCHANGE_CARD_SELECTION_ENABLED', {
  enabled: KEY_ABILITY_EXCHANGE_CARD_SELECTION_ENABLED,
})
