/*
 * Tests the daily rewards from the dialog down to the test server: claiming, the change of days,
 * the countdown, failures and reminders. The server's clock is moved by hand, so that days pass at
 * once. Some tests put an answer of their own in front of the server's to reach states that are
 * hard to play up to.
 */
import {act, screen} from '@testing-library/react'
import {afterEach, expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {DAY, HOUR, MINUTE} from '~/base/durations'
import {timeout} from '~/base/loads'
import {hideAlert, showModal} from '~/base/modals'
import {challengeApi} from '~/challenges/api'
import {dailyRewardApi} from '~/dailyrewards/api'
import {MODAL_DAILY_REWARD} from '~/dailyrewards/dialogIds'
import {claimDueReward} from '~/dailyrewards/operations'
import {ownedGold} from '~/inventory/state/inventory'
import {device} from '~/platform/current'
import {answer, called} from '~/platform/fake/current'
import {changeSettings, initSettings} from '~/settings/operations'
import {NOW, stopClock} from '../../tests/visitHub'
import {press, SLOW, visitShop} from '../../tests/visitShop'

vi.setConfig({testTimeout: 30_000})
// The device is one object shared by the tests, so a phone must be turned back into a browser.
afterEach(() => {
  Object.assign(device, {os: 'web'})
  vi.useRealTimers()
})

async function visit() {
  stopClock()
  const shop = await visitShop()
  return {...shop, open: () => act(() => void shop.dispatch(showModal(MODAL_DAILY_REWARD)))}
}

test('a reward is claimed once a day, and the next is due when the world has moved on', async () => {
  const {world, read, owned, open, openDialogs} = await visit()
  const gold = owned.silverCount
  open()
  await press('Claim')
  // The first day brings 40 gold. In a browser the dialog closes without asking for notifications.
  await vi.waitFor(() => expect([read(ownedGold), openDialogs()]).toEqual([gold + 40, []]), SLOW)
  // The server refuses a second claim on the same day with a conflict.
  await expect(dailyRewardApi.claimDailyReward()).rejects.toMatchObject({code: 409})

  world.clockShift += DAY
  open()
  await press('Claim')
  await vi.waitFor(() => expect(openDialogs()).toEqual([]), SLOW)
  expect((await dailyRewardApi.getDailyRewards()).rewards.filter(({claimed}) => claimed)).toHaveLength(2)
})

test('the voucher of the ninth day is a shuffle, and after two weeks the days count on', async () => {
  const {world} = await visit()
  // Claims on 14 days in a row, which completes both weeks of the calendar.
  for (let day = 0; day < 14; day++) {
    await dailyRewardApi.claimDailyReward()
    world.clockShift += DAY
  }
  expect((await challengeApi.getChallenges()).dailyChallengeShufflesRemaining).toBe(2)
  const {offset, rewards} = await dailyRewardApi.getDailyRewards()
  // The new calendar starts behind the 14 finished days, and none of its own is claimed.
  expect([offset, rewards.some(({claimed}) => claimed)]).toEqual([14, false])
})

// The first row shows that hours run past 24 and that half a minute is dropped. In the second the
// reward has been due for an hour, but the required win still holds it back.
test.each([
  [25 * HOUR + 5.5 * MINUTE, false, 'The next one in 25 h 05 min'],
  [-HOUR, true, 'Win a game to claim it'],
])('due in %i ms, with a win required %s: %s', async (dueIn, recentGameWinRequired, text) => {
  const {next, open} = await visit()
  const rewards = [{type: 'GOLD', amount: 5, canBeClaimedDate: new Date(NOW + dueIn).toISOString()}]
  next('/dailyRewards', {body: {rewards, recentGameWinRequired}})
  open()
  await screen.findByText(text, {}, SLOW)
  expect(screen.queryByRole('button', {name: 'Claim'})).toBeNull()
})

// The undated reward comes first in the list, yet the later one with a date must be taken as next.
test('a day without a date does not hide the one that is due', async () => {
  const {next, open} = await visit()
  const reward = {type: 'GOLD', amount: 5}
  next('/dailyRewards', {body: {rewards: [reward, {...reward, canBeClaimedDate: new Date(NOW - HOUR).toISOString()}]}})
  open()
  await screen.findByRole('button', {name: 'Claim'}, SLOW)
})

// The steps build on each other: a claim cut off by the end of the account, a failed one, a
// successful one, then both ways in which reminders end.
test('a failed claim is told and schedules nothing; on a phone a claim schedules reminders, which end with their switch or the account', async () => {
  const {dispatch, next, open, alert} = await visit()
  // The failure takes 200 ms, so the account ends at about 50 ms, while the request is under way.
  // Its failure must not be shown to whoever plays next.
  next('/dailyRewards/claim', {status: 500, delayMs: 200})
  const claimOfEarlierPlayer = dispatch(claimDueReward())
  // A request that has not left by then is never sent.
  await timeout(50)
  endAccountEpoch()
  await act(() => claimOfEarlierPlayer)
  expect(alert()).toBeUndefined()

  // A claim reads the switch for reminders from the settings before it schedules any.
  await act(() => dispatch(initSettings()))
  Object.assign(device, {os: 'android'})
  // This answer makes the dialog ask for the permission after the claim instead of closing.
  answer('permissions.checkNotifications', 'denied')
  next('/dailyRewards/claim', {status: 500})
  open()
  await press('Claim')
  await vi.waitFor(() => expect(alert()?.title).toBe('The reward could not be claimed'), SLOW)
  expect(called('localNotifications.schedule')).toEqual([])

  await act(async () => dispatch(hideAlert()))
  await press('Claim')
  await press('Remind me')
  await vi.waitFor(() => expect(called('permissions.requestNotifications')).toHaveLength(1), SLOW)
  // One claim schedules three notifications; the text of the second addresses the player by name.
  expect(called('localNotifications.schedule').flat()).toMatchObject([
    {id: 'dailyReward'},
    {id: 'dailyReward_reminder_1', body: expect.stringContaining('Maren')},
    {id: 'dailyReward_reminder_2'},
  ])

  // Cancellations up to here don't count, so that only those caused by the next two steps are
  // compared.
  const before = called('localNotifications.cancel').length
  const cancelled = () => called('localNotifications.cancel').flat().slice(before)
  const reminders = ['dailyReward', 'dailyReward_reminder_1', 'dailyReward_reminder_2']
  await act(() => dispatch(changeSettings({dailyRewardNotifications: false})))
  expect(cancelled()).toEqual(reminders)
  endAccountEpoch()
  // The list keeps growing: three ids from the switch and the same three from the end of the
  // account.
  expect(cancelled()).toEqual([...reminders, ...reminders])
})
