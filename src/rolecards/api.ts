/*
 * Describes the requests around role cards: path, arguments and the reader that turns the answer
 * into records. Answers containing cards are read with the table of abilities, so a caller loads
 * `getRoleCardAbilities` first and passes the table along with the other arguments. Changes such
 * as equipping or marking have no reader, while upgrades, vouchers and claims return records for
 * the caller to store.
 */
import {core, optional, withArgs} from '~/base/http/requests'
import {any, flag, isPlain, list, number, one, table, text} from '~/base/record'
import {RoleCardAbility, type AbilityTable} from '~/rolecards/records/ability'
import {OwnedRoleCard} from '~/rolecards/records/card'
import {AbilityExchangeVouchers, GetOwnedRoleCardsResponse} from '~/rolecards/records/responses'

/** Cards name their abilities by id, so they can be read only with the table. */
interface WithTable {
  readonly abilities: AbilityTable
}
/**
 * A body that is no plain object gives undefined instead of a card, so callers of both upgrades
 * must check the result.
 */
const card = withArgs((body, {abilities}: WithTable) => (isPlain(body) ? OwnedRoleCard.fromJsonObject(body, abilities) : undefined))
const cards = withArgs((body, {abilities}: WithTable) => OwnedRoleCard.fromJsonArray(body, abilities))
/**
 * `previous` is the collection known so far, handed on for an answer that refers to it. It is
 * optional, since a first load has none.
 */
const collection = withArgs((body, {abilities, previous}: WithTable & {previous?: GetOwnedRoleCardsResponse}) =>
  GetOwnedRoleCardsResponse.fromJsonObject(body, abilities, previous),
)
const ids = list(text)

/**
 * A name in braces within a path is filled from the argument of that name: `id` 'a' makes
 * `/roleCards/owned/a/equip`.
 */
export const roleCardApi = {
  getRoleCardAbilities: core.get('/roleCards/abilities', {}, list(one(RoleCardAbility))),
  getOwnedRoleCards: core.get('/roleCards/owned', {lastUpdateTime: optional(any<string | number>())}, collection),
  getEquippedRoleCardsForPlayer: core.get('/roleCards/equipped/{playerId}', {playerId: text}, cards),
  /** By rarity, with those that have been given up since. */
  getReceivedCardCounts: core.get('/roleCards/receivedCounts', {}, table(number)),

  equipCard: core.put('/roleCards/owned/{id}/equip', {id: text, equipMultiple: flag}),
  unequipCard: core.put('/roleCards/owned/{id}/unequip', {id: text}),
  markRoleCardsForDestruction: core.put('/roleCards/destructionMarks', {idsToMark: ids, idsToUnmark: ids}),
  upgradeCard: core.post('/roleCards/owned/{id}/upgrade', {id: text, cardIds: ids, targetRarity: text}, card),
  upgradeCardAbility: core.post('/roleCards/owned/{id}/upgradeAbility', {id: text, abilityId: text, cardIds: ids}, card),

  getAbilityExchangeVouchers: core.get('/roleCards/vouchers', {}, AbilityExchangeVouchers),
  useAbilityExchangeVoucher: core.post('/roleCards/vouchers/use', {id: text, abilityId: text}, AbilityExchangeVouchers),
  useAbilityExchangeVoucherSelectAbility: core.post('/roleCards/vouchers/select', {abilityId: text}, AbilityExchangeVouchers),

  /** `selection` leads from card ids to option ids. */
  migrateRoleCards: core.post('/roleCards/migrate', {selection: table(text)}, collection),
  claimWeeklyFreeAdvancedRoles: core.post('/roleCards/weekly/claim', {}, cards),
  claimOldPlayerBonus: core.post('/roleCards/oldPlayerBonus/claim', {}, cards),
  clearTalismansMigrationHint: core.delete('/roleCards/talismanMigrationHint'),
}
