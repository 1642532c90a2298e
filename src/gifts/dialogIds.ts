import {modalId} from '~/base/modals'

export const MODAL_RECEIVED_GIFT = modalId('MODAL_RECEIVED_GIFT')
/** About the two items that players get for giving. */
export const MODAL_GIFT_OFFER_INFO = modalId('MODAL_GIFT_OFFER_INFO')
export const MODAL_GIFT_LOG = modalId<{direction: 'sent' | 'received'}>('MODAL_GIFT_LOG')
