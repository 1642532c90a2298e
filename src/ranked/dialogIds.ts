import {modalId} from '~/base/modals'

export const MODAL_HIGH_SCORE = modalId.stack('MODAL_HIGH_SCORE')
