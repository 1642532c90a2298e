/*
 * Modal ids in a module of their own, which imports no dialog component.
 */
import {modalId} from '~/base/modals'

export const MODAL_MINI_GAMES = modalId.stack('MODAL_MINI_GAMES')
export const MODAL_MINI_GAMES_INTRO = modalId.stack('MODAL_MINI_GAMES_INTRO')
export const MODAL_HANGMAN_KEYBOARD_LAYOUT_SELECTION = modalId.single('MODAL_HANGMAN_KEYBOARD_LAYOUT_SELECTION')
