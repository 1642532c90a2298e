import {modalId} from '~/base/modals'

export const MODAL_BLOCKED_PLAYERS = modalId.single('MODAL_BLOCKED_PLAYERS')
/** Why the account is kept out of games, and until when. The opener gives `title` and `msg`. */
export const MODAL_BANNED = modalId.stack<{canBanBeReduced: boolean; adLoaded: boolean; canAppeal?: boolean}>(
  'MODAL_BANNED',
)
export const MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO = modalId.stack<{logsToShow?: readonly string[]}>(
  'MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO',
)
export const MODAL_GAME_LOGS = modalId.stack('MODAL_GAME_LOGS')
export const MODAL_SUPPORT_PIN = modalId.single('MODAL_SUPPORT_PIN')
export const MODAL_RATE_APP = modalId.single('MODAL_RATE_APP')
