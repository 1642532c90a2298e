/*
 * Keeps the player's calendars, those on sale and the limit of running ones. Loads and claims
 * write them; queries look calendars up by id and derive the sale list, newest start first and
 * without calendars that lack a gem offer.
 */
import {select, slice, update, type Query} from '~/base/store'
import {featureFlag} from '~/settings/featureFlags/state'
import type {Calendar} from '~/shop/calendars/records'
import {allGemOffers} from '~/shop/state/gemOffers'

const calendar = slice('calendar')
export const KEY_CALENDARS = calendar.key<readonly Calendar[]>('calendar', [])
const KEY_PURCHASABLE_CALENDARS = calendar.key<readonly Calendar[]>('purchasable-calendars', [])
/**
 * Infinity until a limit has been loaded, so that no purchase is refused for a limit nobody knows
 * yet.
 */
export const KEY_MAX_ACTIVE_CALENDARS = calendar.key('max-active-calendars', Infinity)

export const calendarsSet = calendar.sets('SET_CALENDARS', {
  calendars: KEY_CALENDARS,
  purchasableCalendars: KEY_PURCHASABLE_CALENDARS,
  maxActiveCalendars: KEY_MAX_ACTIVE_CALENDARS,
})
/**
 * Removing by id and then appending means that the claimed calendar replaces its older record and
 * moves to the end, or is simply added if it was not there.
 */
export const calendarClaimed = calendar.on<{claimed: Calendar}>('CALENDAR_CLAIMED', (state, {claimed}) =>
  update(state, KEY_CALENDARS, all => [...all.filter(({calendarId}) => calendarId !== claimed.calendarId), claimed]),
)

/** The advent calendar is sold also while the older ones are not. */
export const purchasableCalendars = select(
  [KEY_PURCHASABLE_CALENDARS, featureFlag('legacyCalendarsActive'), allGemOffers],
  (all, isActive, offers) =>
    all
      .filter(({gemOfferType}) => (isActive || gemOfferType === 'ADVENT_CALENDAR') && offers[gemOfferType])
      .sort((a, b) => Date.parse(b.startTime) - Date.parse(a.startTime)),
)

const findIn =
  (calendars: Query<readonly Calendar[]>) =>
  (id: string): Query<Calendar | undefined> =>
  state =>
    calendars(state).find(({calendarId}) => calendarId === id)

/**
 * Searches the player's own calendars only. The query below searches the filtered sale list, so a
 * calendar whose gem offer is gone is not found there.
 */
export const calendarById = findIn(KEY_CALENDARS)
export const purchasableCalendarById = findIn(purchasableCalendars)
