/*
 * Keeps the dialog's id apart from its component, which stays unloaded.
 */
import {modalId} from '~/base/modals'

export const MODAL_DAILY_REWARD = modalId('MODAL_DAILY_REWARD')
