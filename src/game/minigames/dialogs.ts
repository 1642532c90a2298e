/*
 * Maps the modal ids of the mini games to loaders. The dynamic imports put off loading a dialog's
 * module until its loader is called.
 */
import {
  MODAL_HANGMAN_KEYBOARD_LAYOUT_SELECTION,
  MODAL_MINI_GAMES,
  MODAL_MINI_GAMES_INTRO,
} from '~/game/minigames/dialogIds'

export const miniGameDialogs = {
  [MODAL_MINI_GAMES]: () => import('~/game/minigames/dialogs/MiniGamesModal').then(file => file.MiniGamesModal),
  [MODAL_MINI_GAMES_INTRO]: () =>
    import('~/game/minigames/dialogs/MiniGamesIntroModal').then(file => file.MiniGamesIntroModal),
  [MODAL_HANGMAN_KEYBOARD_LAYOUT_SELECTION]: () =>
    import('~/game/minigames/hangman/KeyboardLayoutModal').then(file => file.KeyboardLayoutModal),
}
