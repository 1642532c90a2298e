import {modalId} from '~/base/modals'

/** The search for a seat that somebody has left, and the seat that was found. */
export const MODAL_HERO_GAME = modalId('MODAL_HERO_GAME')
