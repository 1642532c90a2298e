import {modalId} from '~/base/modals'

export const MODAL_SUICIDE = modalId('MODAL_SUICIDE')
/** Questions and rules. `showFAQInGame`: opened from a game. */
export const MODAL_FAQ = modalId<{readonly showFAQInGame?: boolean; readonly showRulesOnly?: boolean}>('MODAL_FAQ')
export const MODAL_SWITCH_AVATAR = modalId('MODAL_SWITCH_AVATAR')
export const MODAL_SHARE_CAPTURE = modalId<{readonly imageToShare: string}>('MODAL_SHARE_CAPTURE')
