import {modalId} from '~/base/modals'

export const MODAL_PROFILE = modalId.both<{playerId: string}>('MODAL_PROFILE')
