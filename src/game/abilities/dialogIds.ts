/*
 * Defines the keys by which the ability dialogs are opened and their components found. A type
 * argument names the data that a dialog needs from its opener; ids without one are opened without
 * data.
 */
import {modalId} from '~/base/modals'

export const MODAL_WHISPER = modalId<{playerId: string}>('MODAL_WHISPER')
export const MODAL_HIGHLIGHT_CHAT_MSG = modalId('MODAL_HIGHLIGHT_CHAT_MSG')
export const MODAL_LAST_WILL = modalId('MODAL_LAST_WILL')
/**
 * Carries the text and the name itself, so the dialog can show them without a lookup.
 */
export const MODAL_LAST_WILL_PUBLISHED = modalId<{lastWillMsg: string; playerUsername: string}>(
  'MODAL_LAST_WILL_PUBLISHED',
)
export const MODAL_DISCUSSION_TIME_INCREASE_DECREASE = modalId('MODAL_DISCUSSION_TIME_INCREASE_DECREASE')
export const MODAL_VOTING_HISTORY = modalId('MODAL_VOTING_HISTORY')
export const MODAL_VOTE_WHEN_DEAD = modalId<{playerId: string}>('MODAL_VOTE_WHEN_DEAD')
export const MODAL_CHAT_STATS = modalId('MODAL_CHAT_STATS')
export const MODAL_NOTE = modalId<{playerId: string; playerUsername: string}>('MODAL_NOTE')
export const MODAL_AUTOPSY_RESULTS_HINT = modalId('MODAL_AUTOPSY_RESULTS_HINT')
