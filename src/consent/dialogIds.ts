import {modalId} from '~/base/modals'

export const MODAL_NEW_TERMS_AND_CONDITIONS = modalId('MODAL_NEW_TERMS_AND_CONDITIONS')
/** Which cookies the player allows. */
export const MODAL_COOKIES = modalId('MODAL_COOKIES')
