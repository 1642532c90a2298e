import {core, maybe, optional} from '~/base/http/requests'
import {list, one, text} from '~/base/record'
import {ActiveEvent, EventSummaryEntry, EventWithProgress} from '~/playerevents/records'

export const ApiClient = {
  getEventSummary: core.get('/events/summary', {playerId: optional(text)}, maybe(list(one(EventSummaryEntry)))),
  getEventHistory: core.get('/events/history/{eventId}', {eventId: text}, maybe(EventWithProgress)),
  getActiveEventsWithRoleIcons: core.get('/events/active', {}, maybe(list(one(ActiveEvent)))),
}
