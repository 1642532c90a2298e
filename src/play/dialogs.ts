/*
 * Ties dialog ids to loaders for their components. A loader runs `import()` when it is called and
 * picks the named export, so merely reading this table fetches none of the modules.
 */
import {
  MODAL_GAME_LANGUAGE,
  MODAL_GAME_MODE_INTO,
  MODAL_HERO_GAME,
  MODAL_HERO_LANGUAGE_SELECTION,
} from '~/play/dialogIds'

export const playDialogs = {
  [MODAL_HERO_GAME]: () => import('~/play/hero/HeroGameModal').then(file => file.HeroGameModal),
  [MODAL_HERO_LANGUAGE_SELECTION]: () =>
    import('~/play/hero/HeroLanguageSelectionModal').then(file => file.HeroLanguageSelectionModal),
  [MODAL_GAME_MODE_INTO]: () => import('~/play/dialogs/GameModeIntroModal').then(file => file.GameModeIntroModal),
  [MODAL_GAME_LANGUAGE]: () => import('~/play/dialogs/GameLanguageModal').then(file => file.GameLanguageModal),
}
