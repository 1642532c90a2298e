import {modalId} from '~/base/modals'

export const MODAL_NEW_TERMS_AND_CONDITIONS = modalId.single('MODAL_NEW_TERMS_AND_CONDITIONS')
/** Which cookies the player allows. */
export const MODAL_COOKIES = modalId.single('MODAL_COOKIES')
