import {config} from '~/base/config'
import {select, slice, update, type Query} from '~/base/store'
import {playerSelectors} from '~/core/state/ownPlayer'
import type {Announcement, Announcements, Feed} from '~/news/records'

const announcements = slice('announcements')
const KEY_FEEDS = announcements.key<Announcements>('announcements')
const KEY_LAST_LOADED = announcements.key<number>('last-loaded')
const KEY_LAST_VIEWED = announcements.key<{readonly [F in Feed]?: number}>('last-viewed-times', {})

export const announcementsLoaded = announcements.sets('SET_ANNOUNCEMENTS', {
  feeds: KEY_FEEDS,
  lastLoaded: KEY_LAST_LOADED,
})
export const lastViewedSet = announcements.on<{feed: Feed; lastViewedTime: number}>(
  'SET_LAST_VIEWED_TIME',
  (state, {feed, lastViewedTime}) => update(state, KEY_LAST_VIEWED, times => ({...times, [feed]: lastViewedTime})),
)

const entriesOf =
  (feed: Feed): Query<readonly Announcement[] | undefined> =>
  state =>
    KEY_FEEDS(state)?.[feed]

/** Changelogs and community events call for attention once a day at most. */
const hasNew = (feed: Feed) =>
  select([entriesOf(feed), KEY_LAST_VIEWED, playerSelectors.level], (entries, lastViewed, level) => {
    const posted = new Date(entries?.[0]?.timestamp ?? NaN)
    const viewed = new Date(lastViewed[feed] ?? NaN)
    const isLater = level >= config.minLevelForAnnouncements && posted > viewed
    return isLater && (feed === 'announcements' || posted.toDateString() !== viewed.toDateString())
  })

export const announcementSelectors = {
  entriesOf,
  liveEvent: select([KEY_FEEDS], feeds => feeds?.liveEvent),
  lastLoaded: KEY_LAST_LOADED,
  lastViewedTimes: KEY_LAST_VIEWED,
  hasNewAnnouncement: hasNew('announcements'),
  hasNewChangelog: hasNew('changelogs'),
  hasNewDiscordEvents: hasNew('discordEvents'),
}
