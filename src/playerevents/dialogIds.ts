import {modalId} from '~/base/modals'

/** With `focusCardUpgrade` it shows only the role icons and the rules for winning them. */
export const MODAL_EVENT_HISTORY = modalId<{eventId: string; focusCardUpgrade?: boolean}>('MODAL_EVENT_HISTORY')
export const MODAL_SANTA_LETTER_AND_GIFT = modalId('MODAL_SANTA_LETTER_AND_GIFT')
