/*
 * Maps each dialog id to a loader for its component. A module is imported when its loader is
 * called, so the dialogs need not be loaded at the start.
 */
import {MODAL_APP_LANGUAGE, MODAL_CREDITS, MODAL_LICENCES, MODAL_SETTINGS} from '~/settings/dialogIds'

export const settingsDialogs = {
  [MODAL_SETTINGS]: () => import('~/settings/dialogs/SettingsModal').then(file => file.SettingsModal),
  [MODAL_APP_LANGUAGE]: () => import('~/settings/dialogs/AppLanguageModal').then(file => file.AppLanguageModal),
  [MODAL_CREDITS]: () => import('~/settings/dialogs/CreditsModal').then(file => file.CreditsModal),
  [MODAL_LICENCES]: () => import('~/settings/dialogs/LicencesModal').then(file => file.LicencesModal),
}
