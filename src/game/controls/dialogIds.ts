/** The dialogs behind the control bar that are not the game's own alone. */
import {modalId} from '~/base/modals'

export const MODAL_START_GAME_VOTING = modalId('MODAL_START_GAME_VOTING')
export const MODAL_ADMIN_ROLE_ROTATION = modalId('MODAL_ADMIN_ROLE_ROTATION')
export const MODAL_TALISMAN_GAME = modalId('MODAL_TALISMAN_GAME')
