/** The roles of this game, as its settings give them. */
import type {Query} from '~/base/store'
import {selectTable} from '~/game/state/lists'
import {gameIsRunning, gameOver} from '~/game/state/queries/status'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import type {Role} from '~/roles/records/role'

const NO_ROLES: readonly Role[] = []
export const participatingRoles: Query<readonly Role[]> = state => KEY_GAME_SETTINGS(state)?.roles ?? NO_ROLES
/** Seats by role id. */
export const participatingRoleCounts = selectTable([participatingRoles], roles => {
  const counts: Record<string, number> = {}
  for (const {id} of roles) counts[id] = (counts[id] ?? 0) + 1
  return counts
})
export const gameSettingsRandomRolesExcludedRoles: Query<readonly Role[]> = state =>
  KEY_GAME_SETTINGS(state)?.randomRolesExcludedRoles ?? NO_ROLES
/** Nobody knows before the draft. */
export const draftingHideLobbyRoles: Query<boolean> = state =>
  !!KEY_GAME_SETTINGS(state)?.draftingEnabled && !gameIsRunning(state) && !gameOver(state)
