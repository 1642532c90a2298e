/*
 * Maps dialog ids to functions that load the matching dialog component on demand. Calling an entry
 * starts a dynamic import and resolves to the component itself, because the `then` step picks the
 * named export out of the loaded module. Since nothing here imports a dialog statically, a
 * dialog's code can stay out of the start-up bundle.
 */
import * as ids from '~/customgames/dialogIds'

/**
 * The keys are computed from the id constants, so an entry follows its id if that value changes. A
 * dialog added here must be a named export of its module, as no entry reads a default export.
 */
export const customGamesDialogs = {
  [ids.MODAL_CUSTOM_GAME_DETAILS_MODAL]: () =>
    import('~/customgames/dialogs/CustomGameDetailsModal').then(file => file.CustomGameDetailsModal),
  [ids.MODAL_CUSTOM_GAME_PASSWORD]: () =>
    import('~/customgames/dialogs/CustomGamePasswordModal').then(file => file.CustomGamePasswordModal),
  [ids.MODAL_ADD_ROLE_TO_CUSTOM_GAME]: () =>
    import('~/customgames/dialogs/GameSettingsAddRoleModal').then(file => file.GameSettingsAddRoleModal),
  [ids.MODAL_SORT_CUSTOM_GAME_ROLES]: () =>
    import('~/customgames/dialogs/GameSettingsSortRoles').then(file => file.GameSettingsSortRoles),
  [ids.MODAL_CLAIM_CUSTOM_GAME_ROLE]: () =>
    import('~/customgames/dialogs/ClaimRoleModal').then(file => file.ClaimRoleModal),
  [ids.MODAL_ADD_EXCLUDED_ROLE]: () =>
    import('~/customgames/dialogs/GameSettingsAddExcludedRoleModal').then(
      file => file.GameSettingsAddExcludedRoleModal,
    ),
  [ids.MODAL_ADD_CUSTOM_RANDOM_ROLE]: () =>
    import('~/customgames/dialogs/GameSettingsAddCustomRandomRoleModal').then(
      file => file.GameSettingsAddCustomRandomRoleModal,
    ),
  [ids.MODAL_CUSTOM_GAME_HISTORY]: () =>
    import('~/customgames/dialogs/GameHistoryModal').then(file => file.GameHistoryModal),
  [ids.MODAL_CUSTOM_GAMES_XP]: () =>
    import('~/customgames/dialogs/CustomGamesXpModal').then(file => file.CustomGamesXpModal),
  [ids.MODAL_CUSTOM_GAMES_TEXT_INPUT]: () =>
    import('~/customgames/dialogs/CustomGamesTextInputModal').then(file => file.CustomGamesTextInputModal),
}
