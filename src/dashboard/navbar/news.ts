/** What lights the bell: there is something new behind it. A feature adds its own query, which gives what is new. */
import {sameItems, type Query} from '~/base/store'
import {KEY_OPEN_CLAN_REQUESTS} from '~/clans/state/clan'
import {nextDailyReward} from '~/dailyrewards/state'
import {KEY_GAME_INVITATIONS} from '~/friends/state/friends'
import {hasUnreadGift} from '~/gifts/state'
import {currentLiveEvent, hasNewAnnouncement, hasNewChangelog, hasNewDiscordEvents} from '~/news/state'

/** Anything but nothing, `false` and an empty list is news; another value is news again. */
const waiting: readonly Query<unknown>[] = [
  hasNewAnnouncement,
  hasNewChangelog,
  hasNewDiscordEvents,
  KEY_GAME_INVITATIONS,
  hasUnreadGift,
  state =>
    KEY_OPEN_CLAN_REQUESTS(state)
      ?.map(({clan}) => clan.id)
      .join(),
]
/** What lights the bell when it appears while the bar is shown. */
export const news: readonly Query<unknown>[] = [
  // By its title, since every load brings a new record. One that goes on is no news each time home opens.
  state => currentLiveEvent(state)?.title,
  ...waiting,
]
/** What lights the bell when the bar appears. */
const newsAtFirst: readonly Query<unknown>[] = [...waiting, state => nextDailyReward(state)?.isClaimableAt(Date.now())]

const isNews = (value: unknown) => (Array.isArray(value) ? value.length > 0 : !!value)
const same = (a: unknown, b: unknown) => a === b || (Array.isArray(a) && Array.isArray(b) && sameItems(a, b))
export const hasNews = (before: readonly unknown[], after: readonly unknown[]) =>
  after.some((value, at) => isNews(value) && !same(value, before[at]))
export const hasNewsAtFirst: Query<boolean> = state => newsAtFirst.some(query => isNews(query(state)))
