import {modalId} from '~/base/modals'

export const MODAL_SUICIDE = modalId.single('MODAL_SUICIDE')
/** Questions and rules. `showFAQInGame`: opened from a game. */
export const MODAL_FAQ = modalId.single<{readonly showFAQInGame?: boolean; readonly showRulesOnly?: boolean}>(
  'MODAL_FAQ',
)
export const MODAL_SWITCH_AVATAR = modalId.stack('MODAL_SWITCH_AVATAR')
export const MODAL_SHARE_CAPTURE = modalId.single<{readonly imageToShare: string}>('MODAL_SHARE_CAPTURE')
