/*
 * Opens the talisman dialogs: help for a given card, and a migration notice that depends on a flag
 * of the loaded player. Clearing the notice goes to the server first.
 */
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {succeeds} from '~/base/answers'
import {showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import {roleCardApi} from '~/rolecards/api'
import {MODAL_TALISMAN_ADVANCED_ROLE_HELP, MODAL_TALISMAN_MIGRATION_INFO} from '~/rolecards/dialogIds'
import type {OwnedRoleCard} from '~/rolecards/records/card'

export const showTalismanAdvancedRoleHelpModal = (roleCard: OwnedRoleCard) =>
  showModal(MODAL_TALISMAN_ADVANCED_ROLE_HELP, {roleCard})

/**
 * Does nothing while no player is loaded.
 */
export const checkAndShowTalismanMigrationHint = (): Operation => (dispatch, getState) => {
  if (KEY_PLAYER(getState())?.roleCardsTalismanMigrationHintAvailable)
    dispatch(showModal(MODAL_TALISMAN_MIGRATION_INFO))
}

/** After a failure the notice shows once more. */
export const clearTalismansMigrationHint = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    // Has to come before the player is loaded, or the old flag would be fetched again.
    await roleCardApi.clearTalismansMigrationHint()
    await dispatch(getAndSetPlayer())
  })
