/*
 * Maps the ids of the upgrade dialogs to functions that import the matching component when called,
 * so the dialogs' code need not be loaded with this table.
 */
import * as ids from '~/rolecards/dialogIds'

/**
 * Two ids share this module; a repeated import() gives the module already loaded.
 */
const confirmations = () => import('~/rolecards/upgrade/confirmationModals')
const talismans = () => import('~/rolecards/upgrade/talismanModals')

export const cardUpgradeDialogs = {
  [ids.MODAL_UPGRADE_ROLE_CARD_CONFIRMATION]: () => confirmations().then(file => file.UpgradeRoleCardConfirmationModal),
  [ids.MODAL_UPGRADE_ROLE_CARD_ABILITY_CONFIRMATION]: () =>
    confirmations().then(file => file.UpgradeRoleCardAbilityConfirmationModal),
  [ids.MODAL_USE_ABILITY_EXCHANGE_VOUCHER]: () =>
    import('~/rolecards/upgrade/UseAbilityExchangeVoucherModal').then(file => file.UseAbilityExchangeVoucherModal),
  [ids.MODAL_TALISMAN_MIGRATION_INFO]: () => talismans().then(file => file.TalismanMigrationInfoModal),
  [ids.MODAL_TALISMAN_ADVANCED_ROLE_HELP]: () => talismans().then(file => file.TalismanAdvancedRoleHelpModal),
}
