/** The roles of the hub's first tab, and what the player's cards say about each. */
import {select} from '~/base/store'
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {currentQuickGameRoles} from '~/play/state/modes'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {ownRoleCards, visibleAdvancedRoles} from '~/rolecards/state/collection'
import {
  advancedRole,
  ROLE_CARDS_ADVANCED_ROLES,
  ROLE_CARDS_BASE_ROLES,
  ROLE_CARDS_OTHER_ROLES,
} from '~/roles/records/cardRoles'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'

/**
 * The existing fields differ in what they count: equippedCount takes only equipped cards whose
 * base role this is, so it can be 0 while equippedCard is set.
 */
export interface RoleCell {
  readonly role: Role
  readonly isAdvanced: boolean
  readonly isLocked: boolean
  readonly equippedCard: OwnedRoleCard | undefined
  readonly equippedCount: number
  readonly ownedCount: number
}

/**
 * These two roles are left out of the advanced cells, and an equipped card that has them only as
 * an advanced role is not reported as theirs.
 */
const isOpenToAll = (role: Role) => role === Roles.FOOL || role === Roles.HEADHUNTER

/**
 * A card matches if the role is its base role or among its advanced roles. With three matches, two
 * of them equipped, one by base role and one by advanced role only, equippedCount is 1 and
 * ownedCount is 3, or 0 if the role is advanced.
 */
function cellOf(role: Role, allCards: readonly OwnedRoleCard[]): RoleCell {
  const cards = allCards.filter(card => card.baseRole === role || card.advancedRoles.includes(role))
  const equipped = cards.filter(card => card.equipped)
  const isAdvanced = advancedRole(role)
  return {
    role,
    isAdvanced,
    isLocked: ROLE_CARDS_ADVANCED_ROLES.includes(role) && !cards.length,
    equippedCard: equipped.find(card => card.baseRole === role || !isOpenToAll(role)),
    equippedCount: equipped.filter(card => card.baseRole === role).length,
    ownedCount: isAdvanced ? 0 : cards.length,
  }
}

/** The lists of roles are refilled when the servers' information changes, so that is an input too. */
export const roleWall = select(
  [ownRoleCards, visibleAdvancedRoles, currentQuickGameRoles, KEY_ROLES_META_DATA],
  (cards, visible, quickGameRoles, _information) => {
    // The quick game list below filters the cells of base, so both lists share the same objects.
    const cells = (roles: readonly Role[]) => roles.map(role => cellOf(role, cards))
    const base = cells(ROLE_CARDS_BASE_ROLES)
    return {
      base,
      inQuickGame: base.filter(({role}) => quickGameRoles.includes(role)),
      advanced: cells(ROLE_CARDS_ADVANCED_ROLES.filter(role => !isOpenToAll(role) && visible.includes(role))),
      other: cells(
        ROLE_CARDS_OTHER_ROLES.filter(role => !Roles.SEASONAL_ROLES.includes(role) || quickGameRoles.includes(role)),
      ),
    }
  },
)
