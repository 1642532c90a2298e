/*
 * Tests the news from request to button: loading for home, marking as viewed, the codes in texts,
 * the winter look and the rules for what is new. Most tests dispatch the real operations against a
 * fake server and read the result through the store's queries. The last one puts records into the
 * store directly to control their times.
 */
import {act, screen} from '@testing-library/react'
import {afterEach, expect, test, vi} from 'vitest'
import {DAY, MINUTE} from '~/base/durations'
import {dateAndTimeText} from '~/base/texts/formats'
import {KEY_IS_WINTER, seasonSet} from '~/core/state/season'
import {MedalGrid} from '~/dashboard/components/MedalGrid'
import {announcementsButton} from '~/news/buttons'
import {withoutCodes} from '~/news/dialogs/feedModals'
import {loadAnnouncementsForHome, restoreSeason} from '~/news/operations'
import {Announcements} from '~/news/records'
import {
  announcementsLoaded,
  currentLiveEvent,
  hasNewAnnouncement,
  hasNewChangelog,
  lastViewedSet,
  newsOf,
} from '~/news/state'
import {stored} from '~/platform/fake/current'
import {NOW, stopClock, visitHub} from '../../tests/visitHub'
import {press, SLOW, visitShop} from '../../tests/visitShop'

vi.setConfig({testTimeout: 30_000})
afterEach(() => vi.useRealTimers())

// Follows one device over three days, so the steps build on each other and their order matters.
test('nothing is new on a new device; a later announcement shows its button until it has been read', async () => {
  stopClock()
  const {dispatch, read, paths, next} = await visitShop(<MedalGrid buttons={[announcementsButton]} />)
  // Moves the clock, loads as home does and tells whether the announcements button would show.
  const comeHome = async (time: number) => {
    vi.setSystemTime(time)
    await act(() => dispatch(loadAnnouncementsForHome()))
    return read(hasNewAnnouncement)
  }
  const requests = () => paths().filter(path => path.includes('/announcements'))
  // The second visit comes 9 minutes after the first, within the 10 minutes of the throttle, so a
  // single request is expected. It asks for one entry because no list is known to be longer.
  expect([await comeHome(NOW), await comeHome(NOW + 9 * MINUTE)]).toEqual([false, false])
  expect(requests()).toEqual(['GET /announcements/v2?limit=1'])

  // A failure neither empties the lists nor delays the next load.
  next('/announcements/v2', {status: 500, body: {}})
  // A day later the throttle has run out, so this load does reach the server and gets the 500.
  await comeHome(NOW + DAY)
  expect(read(currentLiveEvent)).toBeDefined()
  // The clock stands still between the two visits. This load goes out only because the failed one
  // did not count as the last load.
  expect(await comeHome(NOW + DAY)).toBe(true)

  await press('News')
  await screen.findByText('Found: one sheep', {}, SLOW)
  expect(read(hasNewAnnouncement)).toBe(false)
  // The viewed time is the newest entry's own time plus a margin of 10 seconds, not the time of
  // reading.
  const posted = Date.parse(read(newsOf('announcements'))![0]!.timestamp!)
  await vi.waitFor(() => expect(stored.get('last-viewed-announcement-time')).toBe(String(posted + 10_000)), SLOW)

  // The app comes back to the open list, and home below it loads.
  const count = read(newsOf('announcements'))!.length
  // With more than one entry known, even the throttled load asks for everything. With a limit of 1
  // the open list would shrink to a single entry.
  await comeHome(NOW + 2 * DAY)
  expect([count > 1, read(newsOf('announcements'))!.length]).toEqual([true, count])
})

test("the community's codes become times and words, or go", () => {
  // The role and emoji codes take the space after them along, the channel code has none to take.
  // The time is in seconds and the tag <b> matches no pattern, so it stays.
  const codes = '<@&123> New roles <:wolf:45> on <t:1767225600:D> in <#7>the square, <b>really</b>'
  expect(withoutCodes(codes)).toBe(`New roles on ${dateAndTimeText(1767225600_000)} in the square, <b>really</b>`)
})

test('during a winter festival the village lies under snow, also at the next start', async () => {
  const {dispatch, read} = await visitHub()
  await dispatch(loadAnnouncementsForHome())
  expect([read(currentLiveEvent)?.title, read(KEY_IS_WINTER)]).toEqual(['Lantern Festival', true])
  // Stands in for a new start: the store forgets the winter, and restoreSeason has to bring it
  // back from the device.
  dispatch(seasonSet({isWinter: false}))
  await dispatch(restoreSeason())
  expect(read(KEY_IS_WINTER)).toBe(true)
})

// Columns: time of posting, whether the announcement is new, whether the changelog is. An equal
// time is not later. An hour later is enough for an announcement, while a changelog needs another
// date; 5 March shows that the whole date counts and not just the day of the month.
test.each([
  ['2030-02-05T09:00', false, false],
  ['2030-02-05T10:00', true, false],
  ['2030-02-06T08:00', true, true],
  ['2030-03-05T09:00', true, true],
  ['no date', false, false],
])('viewed on 5 February at nine, posted %s: announcement %s, changelog %s', async (timestamp, ...expected) => {
  const {dispatch, read} = await visitHub()
  const feeds = new Announcements({announcements: [{timestamp}], changelogs: [{timestamp}]})
  dispatch(announcementsLoaded({feeds}))
  for (const feed of ['announcements', 'changelogs'] as const)
    dispatch(lastViewedSet({feed, lastViewedTime: Date.parse('2030-02-05T09:00')}))
  expect([read(hasNewAnnouncement), read(hasNewChangelog)]).toEqual(expected)
})
