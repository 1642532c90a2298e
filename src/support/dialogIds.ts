import {modalId} from '~/base/modals'

export const MODAL_BLOCKED_PLAYERS = modalId('MODAL_BLOCKED_PLAYERS')
