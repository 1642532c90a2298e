/*
 * Holds what the server has told about events: summaries by player, histories by event, the
 * running events with role icons, and Santa's letter. The operations dispatch the exported
 * actions, and the queries read the same keys. Summaries and histories are merged entry by entry,
 * so loading one leaves the others in place.
 */
import {slice, update, type Query} from '~/base/store'
import type {SantaLetterAndGiftResponse} from '~/core/records/rewards'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {ActiveEvent, EventSummaryEntry, EventWithProgress} from '~/playerevents/records'

/**
 * The `undefined` makes readers deal with ids that have not been loaded.
 */
type ById<T> = Readonly<Record<string, T | undefined>>
type Summary = readonly EventSummaryEntry[]

const events = slice('events')
const KEY_PLAYER_EVENT_SUMMARY = events.key<ById<Summary>>('player-event-summary', {})
const KEY_PLAYER_EVENT_HISTORY = events.key<ById<EventWithProgress>>('player-event-history', {})
export const KEY_ACTIVE_EVENTS_WITH_ROLE_ICONS = events.key<readonly ActiveEvent[]>('active-events-with-role-icons', [])

export const summaryLoaded = events.on<{playerId: string; eventSummary: Summary}>(
  'events/SET_PLAYER_EVENT_SUMMARY',
  (state, {playerId, eventSummary}) =>
    update(state, KEY_PLAYER_EVENT_SUMMARY, all => ({...all, [playerId]: eventSummary})),
)
/**
 * The id travels beside the answer because PlayerEvent has no id field of its own.
 */
export const historyLoaded = events.on<{eventId: string; eventWithProgress: EventWithProgress}>(
  'events/SET_PLAYER_EVENT_HISTORY',
  (state, {eventId, eventWithProgress}) =>
    update(state, KEY_PLAYER_EVENT_HISTORY, all => ({...all, [eventId]: eventWithProgress})),
)
export const activeEventsLoaded = events.sets('events/SET_ACTIVE_EVENTS_WITH_ROLE_ICONS', {
  activeEvents: KEY_ACTIVE_EVENTS_WITH_ROLE_ICONS,
})

/** Absent until it has been loaded. Without an id, the signed-in player's. */
export const playerEventSummary =
  (playerId?: string): Query<Summary | undefined> =>
  state =>
    KEY_PLAYER_EVENT_SUMMARY(state)[playerId ?? ownPlayerId(state) ?? '']
/**
 * Undefined until loadPlayerEventHistory has stored this event.
 */
export const playerEventById =
  (eventId: string): Query<EventWithProgress | undefined> =>
  state =>
    KEY_PLAYER_EVENT_HISTORY(state)[eventId]

/** The letter at Christmas, with a gift. */
const KEY_SANTA = events.key<SantaLetterAndGiftResponse>('santa')
export const santaSet = events.sets('SET_SANTA', {santa: KEY_SANTA})
export const santaLetter: Query<string | undefined> = state => KEY_SANTA(state)?.letterContent
/**
 * False both when the server offers no gift and when no letter is loaded, so it cannot tell these
 * apart. claimSantaGift reads a false as a claim that went through.
 */
export const canClaimSantaGift: Query<boolean> = state => !!KEY_SANTA(state)?.canClaimGift
