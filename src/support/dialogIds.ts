import {modalId} from '~/base/modals'

export const MODAL_BLOCKED_PLAYERS = modalId('MODAL_BLOCKED_PLAYERS')
/** Why the account is kept out of games, and until when. The opener gives `title` and `msg`. */
export const MODAL_BANNED = modalId<{canBanBeReduced: boolean; adLoaded: boolean; canAppeal?: boolean}>('MODAL_BANNED')
export const MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO = modalId<{logsToShow?: readonly string[]}>(
  'MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO',
)
export const MODAL_GAME_LOGS = modalId('MODAL_GAME_LOGS')
export const MODAL_SUPPORT_PIN = modalId('MODAL_SUPPORT_PIN')
export const MODAL_RATE_APP = modalId('MODAL_RATE_APP')
