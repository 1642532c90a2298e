/** The deal of the own role, and what it depended on. The role itself stands with the own player. */
import {sameItems, set} from '~/base/store'
import type {GameStatus} from '~/game/protocol/ids'
import type {AppliedTalisman} from '~/game/records/appliedTalisman'
import {game} from '~/game/state/slice'
import {KEY_GAME_STATUS} from '~/game/state/status'
import type {Role} from '~/roles/records/role'

const NO_ROLES: readonly Role[] = []
const NO_TALISMANS: readonly AppliedTalisman[] = []

/** Offered when the game starts, in place of the role that was dealt. */
export const KEY_AVAILABLE_ADVANCED_ROLES = game.key<readonly Role[]>('available-advanced-roles')
export const KEY_AUTO_PICKED_ROLE = game.key<Role>('auto-picked-role')
export const KEY_ORIGINAL_ROLE = game.key<Role>('original-role')
/** What the own random role could have become. */
export const KEY_OWN_ROLE_POSSIBLE_RANDOM_ROLES = game.key('own-role-possible-random-roles', NO_ROLES, sameItems)
export const KEY_APPLIED_TALISMANS = game.key('applied-talismans', NO_TALISMANS, sameItems)
/** In place of the settings' delay, for those who join while it runs. */
export const KEY_START_GAME_DELAY_OVERRIDE = game.key<number>('start-game-delay-override')

export const gameStartSet = game.on<{status: GameStatus; advancedRoles?: readonly Role[] | undefined}>(
  'GAME_SET_START',
  (state, {status, advancedRoles}) =>
    set(set(state, KEY_GAME_STATUS, status), KEY_AVAILABLE_ADVANCED_ROLES, advancedRoles),
)
export const availableAdvancedRolesSet = game.sets('GAME_SET_AVAILABLE_ADVANCED_ROLES', {
  roles: KEY_AVAILABLE_ADVANCED_ROLES,
})
export const autoPickedRoleSet = game.sets('GAME_SET_AUTO_PICKED_ROLE', {role: KEY_AUTO_PICKED_ROLE})
export const originalRoleSet = game.sets('GAME_SET_ORIGINAL_ROLE', {role: KEY_ORIGINAL_ROLE})
export const possibleRandomRolesSet = game.sets('GAME_SET_OWN_ROLE_POSSIBLE_RANDOM_ROLES', {
  ownRolePossibleRandomRoles: KEY_OWN_ROLE_POSSIBLE_RANDOM_ROLES,
})
export const appliedTalismansSet = game.sets('GAME_SET_APPLIED_TALISMANS', {appliedTalismans: KEY_APPLIED_TALISMANS})
export const startGameDelayOverrideSet = game.sets('GAME_SET_START_GAME_DELAY_OVERRIDE', {
  override: KEY_START_GAME_DELAY_OVERRIDE,
})
