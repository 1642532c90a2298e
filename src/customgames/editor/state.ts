/** The settings that are being edited, and what the editor offers beside them. */
import {config} from '~/base/config'
import {select, slice, type Query} from '~/base/store'
import {allRoleIcons} from '~/core/state/catalogue'
import {GameSettings, type CustomGameRole, type CustomGameXpDisabledReason} from '~/customgames/records'
import {customGameOwnedRoleIds} from '~/customgames/state'
import {ownsCustomPremium} from '~/inventory/state/inventory'
import type {CustomRandomRole} from '~/play/records/customRandomRole'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'

const editor = slice('custom-games-editor', {notifiesByKey: true})
export const KEY_LOBBY_EDITOR_GAME_SETTINGS = editor.key<GameSettings>('lobby-editor-game-settings')
export const lobbyEditorGameSettingsHasChanges = editor.key('lobby-editor-game-settings-has-changes', false)
interface SentSettings {
  readonly settings: GameSettings
  /** Those that the lobby had until then. */
  readonly before: GameSettings | undefined
  readonly sentAt: number
}
/** What was last sent to a lobby. */
export const sentSettings = editor.key<SentSettings>('sent-settings')
/** Newest first. */
export const customGameHistory = editor.key<readonly GameSettings[]>('custom-game-history', [])
export const customRandomRoles = editor.key<readonly CustomRandomRole[]>('custom-random-roles', [])
export const showCustomGamesMoreSettings = editor.key('custom-games-show-more-settings', false)
/** Absent before the first check; empty when the setup gives experience. */
export const xpValidationErrors = editor.key<readonly CustomGameXpDisabledReason[]>('xp-validation-errors')
export const xpValidationErrorsLoading = editor.key('xp-validation-errors-loading', false)

export const setLobbyEditorGameSettings = editor.sets('SET_LOBBY_EDITOR_GAME_SETTINGS', {
  gameSettings: KEY_LOBBY_EDITOR_GAME_SETTINGS,
  hasChanges: lobbyEditorGameSettingsHasChanges,
})
export const sentSettingsSet = editor.sets('SET_SENT_GAME_SETTINGS', {sent: sentSettings})
export const historySet = editor.sets('SET_CUSTOM_GAME_HISTORY', {history: customGameHistory})
export const customRandomRolesSet = editor.sets('SET_CUSTOM_RANDOM_ROLES', {roles: customRandomRoles})
export const showMoreSettingsSet = editor.sets('SET_CUSTOM_GAME_SHOW_MORE_SETTINGS', {
  show: showCustomGamesMoreSettings,
})
export const xpErrorsSet = editor.sets('SET_XP_VALIDATION_ERRORS', {errors: xpValidationErrors})
export const xpLoadingSet = editor.sets('SET_XP_VALIDATION_ERRORS_LOADING', {loading: xpValidationErrorsLoading})

const EMPTY = GameSettings.newDefaultCustomGame({})
export const lobbyEditorGameSettings: Query<GameSettings> = state => KEY_LOBBY_EDITOR_GAME_SETTINGS(state) ?? EMPTY
export const missingRoleCount: Query<number> = state => {
  const settings = lobbyEditorGameSettings(state)
  return settings.getMaxPlayerCount() - settings.roles.length
}
export const canSubmit: Query<boolean> = state =>
  !missingRoleCount(state) && !!lobbyEditorGameSettings(state).name?.trim()

export const ownsRole =
  ({id}: CustomGameRole): Query<boolean> =>
  state =>
    ownsCustomPremium(state) || !!customGameOwnedRoleIds(state)?.includes(id ?? '')
/** How many more roles the player has to claim before random roles can be claimed. */
export const claimsUntilRandomRoles: Query<number> = state =>
  config.customGamesDefaultRoles.length +
  config.customGamesMinClaimedRolesToClaimRandomRoles -
  (customGameOwnedRoleIds(state)?.length ?? 0)

const RIVALS = new Map<Role, Role>([
  [Roles.JAILER, Roles.WARDEN],
  [Roles.WARDEN, Roles.JAILER],
])
/** Why the role cannot join these: it is there already, or its rival is. */
export function blockOf(role: Role, roles: readonly Role[]) {
  if (!config.customGamesRolesOnlyOnceAllowed.includes(role.id)) return undefined
  if (roles.some(other => other === RIVALS.get(role))) return 'custom_games_role_only_once_allowed_advanced'
  return roles.includes(role) ? 'custom_games_role_only_once_allowed' : undefined
}

const MOST_ICONS = 24
/** One icon for each of the first roles. */
export const customRandomRoleIcons = select([allRoleIcons], icons =>
  [...new Map((icons ?? []).map(icon => [icon.role, icon])).values()].slice(0, MOST_ICONS),
)
