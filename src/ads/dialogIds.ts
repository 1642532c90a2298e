import {modalId} from '~/base/modals'

export const MODAL_AD_CONSENT = modalId.single('MODAL_AD_CONSENT')
