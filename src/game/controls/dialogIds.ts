/** The dialogs behind the control bar that are not the game's own alone. */
import {modalId} from '~/base/modals'

export const MODAL_START_GAME_VOTING = modalId.single('MODAL_START_GAME_VOTING')
/** These belong to other features. Their buttons come with them. */
export const MODAL_TALISMAN_GAME = modalId.single('MODAL_TALISMAN_GAME')
export const MODAL_CHALLENGES = modalId.stack('MODAL_CHALLENGES')
