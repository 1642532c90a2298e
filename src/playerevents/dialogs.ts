/*
 * Maps the ids of the event dialogs to functions that import their components when called.
 */
import {MODAL_EVENT_HISTORY, MODAL_SANTA_LETTER_AND_GIFT} from '~/playerevents/dialogIds'

export const eventDialogs = {
  [MODAL_EVENT_HISTORY]: () => import('~/playerevents/dialogs/EventHistoryModal').then(file => file.EventHistoryModal),
  [MODAL_SANTA_LETTER_AND_GIFT]: () =>
    import('~/playerevents/dialogs/SantaLetterAndGiftModal').then(file => file.SantaLetterAndGiftModal),
}
