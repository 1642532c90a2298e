import {modalId} from '~/base/modals'
import type {ActiveGameMode} from '~/play/records/activeGameModes'

/** The search for a seat that somebody has left, and the seat that was found. */
export const MODAL_HERO_GAME = modalId('MODAL_HERO_GAME')
export const MODAL_HERO_LANGUAGE_SELECTION = modalId<{gameModeCategory: string}>('MODAL_HERO_LANGUAGE_SELECTION')
/** What a kind of game is about, before it is played for the first time. */
export const MODAL_GAME_MODE_INTO = modalId<{activeGameMode: ActiveGameMode; handleClickPlay: () => unknown}>(
  'MODAL_GAME_MODE_INTO',
)
export const MODAL_RANKED_INTRO = modalId('MODAL_RANKED_INTRO')

interface LanguageChoice {
  readonly languages: readonly string[]
  readonly chosen: string | undefined
  readonly choose: (language: string) => unknown
}
export const MODAL_GAME_LANGUAGE = modalId<LanguageChoice>('MODAL_GAME_LANGUAGE')
