/*
 * Creates the id of a modal and exports it by name.
 */
import {modalId} from '~/base/modals'

export const MODAL_COOKIES = modalId('MODAL_COOKIES')
