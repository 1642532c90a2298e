import {modalId} from '~/base/modals'

export const MODAL_MESSAGING_TOKEN_ERROR = modalId.single('MODAL_MESSAGING_TOKEN_ERROR')
