/** Cards for the dialogs that explain cards. */
import {RoleCardAbility, type AbilityBaseId} from '~/rolecards/records/ability'
import {OwnedRoleCard} from '~/rolecards/records/card'
import {roles} from '~/roles/records/all'

/**
 * The order of the arguments decides the slot: the first base id becomes `ability1`. Each is tier
 * 1 by default, has no name or description, and has no next tier because `abilityTable` never sees
 * it.
 */
const slots = (...baseIds: AbilityBaseId[]) =>
  Object.fromEntries(baseIds.map((baseId, index) => [`ability${index + 1}`, new RoleCardAbility({id: `${baseId}-01`})]))
/**
 * The slots are spread last and win over abilities in `values`. All examples share one id, so it
 * can't tell them apart.
 */
const example = (values: Partial<OwnedRoleCard>, ...baseIds: AbilityBaseId[]) =>
  new OwnedRoleCard({id: 'example', ...values, ...slots(...baseIds)})

export const SHOWCASE_CARDS = [
  example(
    {baseRole: roles.SEER, advancedRoles: [roles.SEER_APPRENTICE], rarity: 'LEGENDARY'},
    'whisper',
    'last-will',
    'xp-increase-win',
    'player-note',
  ),
  example({baseRole: roles.DOCTOR, rarity: 'RARE'}, 'voting-history', 'gold-win-boost'),
  example(
    {baseRole: roles.WOLF_SEER, advancedRoles: [roles.SORCERER], rarity: 'EPIC'},
    'chat-stats',
    'highlight-chat-msg',
  ),
]
/**
 * The first one meets `isOldPlayerMigrationCard`: an advanced role, no second ability and not
 * lent. The second has no advanced role and does not.
 */
export const VETERAN_CARDS = [
  example({baseRole: roles.VIGILANTE, advancedRoles: [roles.GUNNER]}),
  example({baseRole: roles.VIGILANTE}, 'talismans-increase-effect'),
]
export const UNCLAIMED_WEEKLY_CARDS = [roles.VILLAGER, roles.WEREWOLF, roles.WEREWOLF].map(baseRole =>
  example({baseRole, advancedRoles: [roles.RANDOM_ALL], weeklyFreeAdvancedRole: true}),
)
