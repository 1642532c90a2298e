import {any, flag, from, isPlain, list, oneOf, or, record, text, type PlainObject} from '~/base/record'
import {ItemRarity} from '~/core/records/rarity'
import {ROLE_CARD_ABILITY_ID_UNKNOWN, type AbilityTable, type RoleCardAbility} from '~/rolecards/records/ability'
import {UPGRADE_COSTS} from '~/rolecards/records/upgrade'
import {role, roles} from '~/roles/records/all'
import {ROLE_CARDS_ROLE_MAPPING} from '~/roles/records/cardRoles'
import {colors} from '~/ui/palette'

const SHADES = {
  COMMON: 'cardRarityCommon',
  RARE: 'cardRarityRare',
  EPIC: 'cardRarityEpic',
  LEGENDARY: 'cardRarityLegendary',
  MYTHICAL: 'cardRarityMythical',
} as const
export const colorOfRarity = (rarity: ItemRarity) => colors[SHADES[rarity]]

const ABILITY_SLOTS = [1, 2, 3, 4, 5] as const
const ability = any<RoleCardAbility>()

/** A card of a base role. Its rarity opens ability slots and, from epic on, advanced roles. */
export class OwnedRoleCard extends record({
  id: or(text, ''),
  baseRole: from('roleIdBase', or(role, roles.RANDOM_ALL)),
  advancedRoles: from('roleIdsAdvanced', or(list(role), [])),
  ability1: ability,
  ability2: ability,
  ability3: ability,
  ability4: ability,
  ability5: ability,
  equipped: or(flag, false),
  rarity: or(oneOf(ItemRarity.ALL), 'COMMON'),
  roleIconIds: list(text),
  /** The player has set it aside to be given up in upgrades. */
  destructionMark: or(flag, false),
  /** Lent until `expirationTime`. */
  weeklyFreeAdvancedRole: or(flag, false),
  expirationTime: any<string | number>(),
  event: text,
  /** Absent for cards that are only shown. */
  sent: any<PlainObject>(),
}) {
  /** A card of a role that this version does not know shows the random role's picture. */
  static fromJsonObject(json: PlainObject, abilities: AbilityTable) {
    const values: Record<string, unknown> = {...json, sent: json}
    for (const slot of ABILITY_SLOTS) values[`ability${slot}`] = abilities.get(json[`abilityId${slot}`] as string)
    return new OwnedRoleCard(values)
  }
  static fromJsonArray(json: unknown, abilities: AbilityTable) {
    if (!Array.isArray(json)) return undefined
    return json.filter(isPlain).map(card => OwnedRoleCard.fromJsonObject(card, abilities))
  }
  /** Other cards of the same rarity that it takes to reach the next one. */
  static getCardsRequiredToUpgradeRarity(rarity: string | undefined) {
    return UPGRADE_COSTS[ItemRarity.getNumberByRarity(rarity)] ?? 4
  }

  /** For the device. Roles, abilities and rarities that this version does not know stay as they came. */
  override toObject(): Record<string, unknown> {
    const {id, equipped, destructionMark} = this
    return {...this.sent, id, equipped, destructionMark}
  }
  withDestructionMark(destructionMark: boolean) {
    return this.copy({destructionMark})
  }

  /** All five, also the empty ones. */
  get slots() {
    return [this.ability1, this.ability2, this.ability3, this.ability4, this.ability5]
  }
  get abilities() {
    return this.slots.filter(each => each !== undefined)
  }
  get rarityNumber() {
    return ItemRarity.getNumberByRarity(this.rarity)
  }
  /** A veteran's card: it began with its advanced role, and opens its ability slots one rarity later. */
  get isOldPlayerMigrationCard() {
    return this.advancedRoles.length > 0 && !this.ability2 && !this.weeklyFreeAdvancedRole
  }
  /** The advanced roles that it can open. */
  get advancedRoleCandidates() {
    return (ROLE_CARDS_ROLE_MAPPING.get(this.baseRole) ?? []).filter(advanced => advanced.event === this.event)
  }

  get color() {
    return this.weeklyFreeAdvancedRole ? colors.cardRarityFreeWeeklyAdvancedRole : colorOfRarity(this.rarity)
  }
  get colorDarken01() {
    return this.darkened('01')
  }
  get colorDarken02() {
    return this.darkened('02')
  }
  get colorDarken03() {
    return this.darkened('03')
  }
  private darkened(step: '01' | '02' | '03') {
    if (this.weeklyFreeAdvancedRole) return colors[`cardRarityFreeWeeklyAdvancedRoleDark${step}`]
    return colors[`${SHADES[this.rarity]}Darken${step}`]
  }

  upgradeAvailable(mythicalRoleCardsEnabled: boolean) {
    if (this.weeklyFreeAdvancedRole || this.rarity === 'MYTHICAL') return false
    if (this.rarity === 'RARE') return !!ROLE_CARDS_ROLE_MAPPING.get(this.baseRole)?.length
    if (this.rarity === 'LEGENDARY') return mythicalRoleCardsEnabled && !this.event
    return true
  }

  /** The card as it will look at a higher rarity, with placeholders for what is left to chance. */
  previewAt(rarity: ItemRarity, abilities: AbilityTable) {
    const reaches = (other: ItemRarity) => ItemRarity.getNumberByRarity(rarity) >= ItemRarity.getNumberByRarity(other)
    const unknown = abilities.get(ROLE_CARD_ABILITY_ID_UNKNOWN)
    const slots = this.slots
    const open = (index: number) => (slots[index] ??= unknown)
    let {advancedRoles} = this

    if (rarity === 'EPIC' && !advancedRoles.length && this.advancedRoleCandidates.length === 1)
      advancedRoles = this.advancedRoleCandidates
    if (reaches('RARE')) open(this.isOldPlayerMigrationCard ? 0 : 1)
    if (reaches('EPIC')) {
      open(1)
      if (!advancedRoles.length) advancedRoles = [roles.RANDOM_ALL]
    }
    if (reaches('LEGENDARY')) [2, 3].forEach(open)
    if (rarity === 'MYTHICAL') {
      slots[4] = unknown
      advancedRoles = (ROLE_CARDS_ROLE_MAPPING.get(this.baseRole) ?? []).filter(advanced => !advanced.event)
    }

    const [ability1, ability2, ability3, ability4, ability5] = slots
    const {baseRole, event} = this
    const card = new OwnedRoleCard({id: 'dummy', baseRole, advancedRoles, rarity, event})
    return card.copy({ability1, ability2, ability3, ability4, ability5})
  }
}
