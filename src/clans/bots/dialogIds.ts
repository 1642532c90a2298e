/*
 * Lets code open the own bot's dialog without importing its component.
 */
import {modalId} from '~/base/modals'

export const MODAL_OWN_PLAYER_BOT = modalId('MODAL_OWN_PLAYER_BOT')
