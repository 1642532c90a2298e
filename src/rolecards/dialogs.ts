/*
 * Maps dialog ids to functions that import the dialog's module and resolve to its component.
 * Nothing is imported until such a function is called, so a dialog's code stays out of the initial
 * load.
 */
import * as ids from '~/rolecards/dialogIds'

/**
 * The modules export their components by name, so each entry has to pick the component from the
 * loaded module.
 */
export const roleCardDialogs = {
  [ids.MODAL_OLD_PLAYER_BONUS]: () =>
    import('~/rolecards/dialogs/OldPlayerBonusModal').then(file => file.OldPlayerBonusModal),
  [ids.MODAL_ROLE_CARD_MIGRATION]: () =>
    import('~/rolecards/dialogs/RoleCardMigrationModal').then(file => file.RoleCardMigrationModal),
  [ids.MODAL_ROLE_CARDS_INFO]: () =>
    import('~/rolecards/dialogs/RoleCardsInfoModal').then(file => file.RoleCardsInfoModal),
  [ids.MODAL_ROLE_CARDS_INTRO]: () =>
    import('~/rolecards/dialogs/RoleCardsIntroModal').then(file => file.RoleCardsIntroModal),
  [ids.MODAL_SORT_ROLE_CARDS]: () =>
    import('~/rolecards/dialogs/SortRoleCardsModal').then(file => file.SortRoleCardsModal),
  [ids.MODAL_WEEKLY_FREE_ADVANCED_ROLES]: () =>
    import('~/rolecards/dialogs/WeeklyFreeAdvancedRolesModal').then(file => file.WeeklyFreeAdvancedRolesModal),
}
