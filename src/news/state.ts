/*
 * Keeps the news in one slice of the store: the lists with the live event, the time of the last
 * load and the time up to which each list was viewed. A load replaces the lists as a whole, while
 * a viewing changes the time of one list. The queries compare the two to tell what is new.
 */
import {config} from '~/base/config'
import {select, slice, update, type Query} from '~/base/store'
import {ownLevel} from '~/core/state/ownPlayer'
import type {Announcement, Announcements, Feed} from '~/news/records'

const announcements = slice('announcements')
const KEY_FEEDS = announcements.key<Announcements>('announcements')
export const KEY_NEWS_LAST_LOADED = announcements.key<number>('last-loaded')
/**
 * Starts as an empty object. A list without a time has not been restored from the device yet.
 */
export const KEY_NEWS_LAST_VIEWED = announcements.key<{readonly [F in Feed]?: number}>('last-viewed-times', {})

export const announcementsLoaded = announcements.sets('SET_ANNOUNCEMENTS', {
  feeds: KEY_FEEDS,
  lastLoaded: KEY_NEWS_LAST_LOADED,
})
/**
 * Copies the times and replaces one, so the other lists keep theirs.
 */
export const lastViewedSet = announcements.on<{feed: Feed; lastViewedTime: number}>(
  'SET_LAST_VIEWED_TIME',
  (state, {feed, lastViewedTime}) => update(state, KEY_NEWS_LAST_VIEWED, times => ({...times, [feed]: lastViewedTime})),
)

/**
 * Undefined until the first load has succeeded, which is different from an empty list.
 */
export const newsOf =
  (feed: Feed): Query<readonly Announcement[] | undefined> =>
  state =>
    KEY_FEEDS(state)?.[feed]

/** Changelogs and community events call for attention once a day at most. */
const hasNew = (feed: Feed) =>
  select([newsOf(feed), KEY_NEWS_LAST_VIEWED, ownLevel], (entries, lastViewed, level) => {
    // Only the first entry is looked at, since the lists come newest first. A missing time becomes
    // an invalid date, and comparing with one gives false: nothing is new before both the news and
    // the viewed time are there.
    const posted = new Date(entries?.[0]?.timestamp ?? NaN)
    const viewed = new Date(lastViewed[feed] ?? NaN)
    const isLater = level >= config.minLevelForAnnouncements && posted > viewed
    // The date strings are in the device's time zone. Viewed at 09:00 and posted at 10:00 on the
    // same day, an announcement is new and a changelog is not; posted at 08:00 the next day, both
    // are.
    return isLater && (feed === 'announcements' || posted.toDateString() !== viewed.toDateString())
  })

export const currentLiveEvent = select([KEY_FEEDS], feeds => feeds?.liveEvent)

export const hasNewAnnouncement = hasNew('announcements')
export const hasNewChangelog = hasNew('changelogs')
export const hasNewDiscordEvents = hasNew('discordEvents')
