/*
 * Describes the requests about events and Santa's gift: path, parameters and the record that the
 * answer is read into.
 */
import {core, optional, orNothing} from '~/base/http/requests'
import {list, one, text} from '~/base/record'
import {SantaLetterAndGiftResponse} from '~/core/records/rewards'
import {ActiveEvent, EventSummaryEntry, EventWithProgress} from '~/playerevents/records'

/**
 * The three event answers go through `orNothing`. The Santa answers do not, and both give the same
 * record.
 */
export const eventApi = {
  getEventSummary: core.get('/events/summary', {playerId: optional(text)}, orNothing(list(one(EventSummaryEntry)))),
  getEventHistory: core.get('/events/history/{eventId}', {eventId: text}, orNothing(EventWithProgress)),
  getActiveEventsWithRoleIcons: core.get('/events/active', {}, orNothing(list(one(ActiveEvent)))),

  getSantaInfo: core.get('/santa', {}, SantaLetterAndGiftResponse),
  claimSantaGift: core.post('/santa/claim', {}, SantaLetterAndGiftResponse),
}
