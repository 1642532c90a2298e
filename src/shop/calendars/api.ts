/*
 * Describes the calendar requests and the record that each answer is read into; the player's own
 * calendars may be answered with nothing, which the loader turns into an empty list.
 */
import {core, orNothing} from '~/base/http/requests'
import {list, one, text} from '~/base/record'
import {Calendar, PurchasableCalendars} from '~/shop/calendars/records'

export const calendarApi = {
  getCurrentCalendarAndSeason: core.get('/calendars', {}, orNothing(list(one(Calendar)))),
  getPurchasableCalendars: core.get('/calendars/purchasable', {}, PurchasableCalendars),
  claimNextReward: core.post('/calendars/claimReward', {calendarId: text}, Calendar),
}
