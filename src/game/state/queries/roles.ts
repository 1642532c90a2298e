/** The roles of this game, as its settings give them. */
import type {Query} from '~/base/store'
import {selectList, selectTable} from '~/game/state/lists'
import {playersToDisplayAsArray} from '~/game/state/queries/people'
import {gameIsRunning, gameOver} from '~/game/state/queries/status'
import {KEY_GAME_SETTINGS, KEY_ROLE_IMAGE_SMALL_SOURCES, KEY_ROLE_IMAGE_SOURCES} from '~/game/state/status'
import type {Role} from '~/roles/records/role'
import {setting} from '~/settings/state'

const NO_ROLES: readonly Role[] = []
export const participatingRoles: Query<readonly Role[]> = state => KEY_GAME_SETTINGS(state)?.roles ?? NO_ROLES
/** The whole setup until the game starts. A table that is not full is dealt only its first entries. */
export const dealtRoles = selectList(
  [
    participatingRoles,
    state => (gameIsRunning(state) || gameOver(state) ? playersToDisplayAsArray(state).length : undefined),
  ],
  (roles, playerCount) => roles.slice(0, playerCount),
)
/** Seats by role id. */
export const participatingRoleCounts = selectTable([dealtRoles], roles => {
  const counts: Record<string, number> = {}
  for (const {id} of roles) counts[id] = (counts[id] ?? 0) + 1
  return counts
})
export const gameSettingsRandomRolesExcludedRoles: Query<readonly Role[]> = state =>
  KEY_GAME_SETTINGS(state)?.randomRolesExcludedRoles ?? NO_ROLES
/** Nobody knows before the draft. */
export const draftingHideLobbyRoles: Query<boolean> = state =>
  !!KEY_GAME_SETTINGS(state)?.draftingEnabled && !gameIsRunning(state) && !gameOver(state)

type RoleIcons = typeof KEY_ROLE_IMAGE_SOURCES
const NO_ICONS: ReturnType<RoleIcons> = {}
const unlessHidden =
  (icons: RoleIcons): Query<ReturnType<RoleIcons>> =>
  state =>
    setting('cosmeticsShowRoleIcons')(state) ? icons(state) : NO_ICONS
/** By role id, the icons that players have given their roles. Empty for a viewer who has switched them off. */
export const roleIcons = unlessHidden(KEY_ROLE_IMAGE_SOURCES)
export const smallRoleIcons = unlessHidden(KEY_ROLE_IMAGE_SMALL_SOURCES)
