import {modalId} from '~/base/modals'

export const MODAL_NEW_TERMS_AND_CONDITIONS = modalId('MODAL_NEW_TERMS_AND_CONDITIONS')
