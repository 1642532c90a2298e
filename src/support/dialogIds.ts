import {modalId} from '~/base/modals'

export const MODAL_BLOCKED_PLAYERS = modalId.single('MODAL_BLOCKED_PLAYERS')
/** Why the account is kept out of games, and until when. */
export const MODAL_BANNED = modalId.stack<{canBanBeReduced: boolean; adLoaded: boolean}>('MODAL_BANNED')
