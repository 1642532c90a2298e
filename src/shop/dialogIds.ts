import {modalId} from '~/base/modals'

export const MODAL_GOLD_OFFER = modalId.single('MODAL_GOLD_OFFER')
