import {modalId} from '~/base/modals'

export const MODAL_FIREFOX_FINGERPRINTING = modalId('MODAL_FIREFOX_FINGERPRINTING')
/** Whether the small layout was and is now the fitting one. */
export const MODAL_WINDOW_SIZE_CHANGE = modalId<{fromSmall: boolean; toSmall: boolean}>('MODAL_WINDOW_SIZE_CHANGE')
