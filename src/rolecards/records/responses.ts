/** The core server's answers about the player's collection. */
import {any, from, isPlain, list, number, one, or, record, text} from '~/base/record'
import type {AbilityTable} from '~/rolecards/records/ability'
import {OwnedRoleCard} from '~/rolecards/records/card'
import {ALL_ROLES, role} from '~/roles/records/all'

export class RoleCardMigrationOption extends record({
  id: or(text, ''),
  baseRole: from('baseRoleId', role),
  advancedRole: from('advancedRoleId', role),
}) {}

/** A card whose advanced role no longer belongs to its base role, and the pairs that it may become. */
export class RoleCardMigration extends record(
  {cardId: or(text, ''), options: or(list(one(RoleCardMigrationOption)), [])},
  RoleCardMigrationOption,
) {
  /** From an object by card id. */
  static fromJsonObject(json: unknown) {
    if (!isPlain(json)) return undefined
    return Object.entries(json).map(([cardId, migration]) => new RoleCardMigration({...(migration as object), cardId}))
  }
}

const POSITIONS = new Map(ALL_ROLES.map((each, index) => [each, index]))
const byRoleThenRarity = (a: OwnedRoleCard, b: OwnedRoleCard) =>
  POSITIONS.get(a.baseRole)! - POSITIONS.get(b.baseRole)! || b.rarityNumber - a.rarityNumber

export class GetOwnedRoleCardsResponse extends record({
  lastUpdateTime: any<string | number>(),
  cards: any<readonly OwnedRoleCard[]>(),
  cardMigrations: any<readonly RoleCardMigration[]>(),
  freeWeeklyAdvancedRolesClaimableCount: or(number, 0),
}) {
  /** An answer without cards says that those of the `previous` one are still current. */
  static fromJsonObject(json: unknown, abilities: AbilityTable, previous?: GetOwnedRoleCardsResponse) {
    if (!isPlain(json)) return undefined
    return new GetOwnedRoleCardsResponse({
      ...json,
      cards: OwnedRoleCard.fromJsonArray(json.cards, abilities)?.toSorted(byRoleThenRarity) ?? previous?.cards,
      cardMigrations: RoleCardMigration.fromJsonObject(json.cardMigrations),
    })
  }
  /** What is stored on the device. */
  override toObject() {
    return {lastUpdateTime: this.lastUpdateTime, cards: this.cards?.map(card => card.toObject())}
  }
}

class AbilityExchangeProgress extends record({
  ownedRoleCardId: text,
  abilityIdOld: text,
  abilityIdNewOption1: text,
  abilityIdNewOption2: text,
}) {}
/** With `progress` a voucher has been spent, and the new ability is still to be chosen. */
export class AbilityExchangeVouchers extends record({
  voucherCount: or(number, 0),
  progress: one(AbilityExchangeProgress),
}) {}
