import {MODAL_GAME_LANGUAGE, MODAL_GAME_MODE_INTO} from '~/play/dialogIds'

export const playDialogs = {
  [MODAL_GAME_MODE_INTO]: () => import('~/play/dialogs/GameModeIntroModal').then(file => file.GameModeIntroModal),
  [MODAL_GAME_LANGUAGE]: () => import('~/play/dialogs/GameLanguageModal').then(file => file.GameLanguageModal),
}
