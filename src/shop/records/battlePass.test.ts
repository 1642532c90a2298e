/*
 * Checks the dates, prices and reward counts of a battle pass season, the end of the coin shop and
 * the item a daily reward gives. The season under test starts at START, lasts 30 days and has
 * three rewards at 1000 experience each. The clock is faked around each test, since the records
 * compare their dates with the current time.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {DAY} from '~/base/durations'
import {DailyRewardClaimable} from '~/core/records/dailyRewards'
import {BattlePass, BattlePassPlayerCoinShop, BattlePassSeason} from '~/shop/records/battlePass'

const START = '2026-02-10T12:00:00.000Z'
const day = (days: number) => new Date(Date.parse(START) + days * DAY).toISOString()
const season = (more: object = {}) =>
  new BattlePassSeason({
    startTime: START,
    durationInDays: 30,
    xpPerReward: 1000,
    iconName: 'owls',
    rewards: [1, 2, 3].map(amount => ({type: 'GOLD', amount})),
    ...more,
  })

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

// At 10.5 days 19.5 remain, cut to 19. At 30.5 days -0.5 is left, which is cut to 0 although the
// season is over, so the count alone cannot tell the last day from the day after.
test.each([
  // days since the start, days left, running
  [-1, 31, false],
  [10.5, 19, true],
  [29.5, 0, true],
  [30.5, 0, false],
  [32, -2, false],
])('%s days into a season of 30', (days, left, running) => {
  vi.setSystemTime(day(days))
  expect([season().getEndsTillDay(), season().seasonIsRunning()]).toEqual([left, running])
})

test('rewards are sold for gold from a day on, or always', () => {
  vi.setSystemTime(day(19))
  // Gold opens on day 20 of 30, which leaves 30 - 20 = 10 days.
  const later = season({skipWithGoldEnabledTime: day(20)})
  expect([
    later.skipWithGoldEnabled(),
    later.skipWithGemsEnabled(),
    later.numberOfDaysBeforeSeasonEndWhenSkipWithGoldBecomesAvailable(),
  ]).toEqual([false, true, 10])
  vi.setSystemTime(day(21))
  expect(later.skipWithGoldEnabled()).toBe(true)
  expect([
    season().skipWithGoldEnabled(),
    season().skipWithGemsEnabled(),
    season().numberOfDaysBeforeSeasonEndWhenSkipWithGoldBecomesAvailable(),
  ]).toEqual([true, false, undefined])
})

// The count is not capped by the three rewards: 9000 experience gives 9, and both lookups then
// miss the list.
test.each([
  // experience, rewards reached, amount of the last and of the next
  [0, 0, undefined, 1],
  [2500, 2, 2, 3],
  [3000, 3, 3, undefined],
  [9000, 9, undefined, undefined],
])('with %s experience %s rewards are reached', (xp, reached, last, next) => {
  const pass = new BattlePass({xp})
  const all = season()
  expect([
    pass.getCurrentRewardNumber(all),
    pass.getLastClaimedReward(all)?.amount,
    pass.getNextClaimableReward(all)?.amount,
  ]).toEqual([reached, last, next])
})

test('the pictures of a season, and the end of its shop at the same hour of the day', () => {
  expect(
    season()
      .coinGemOfferImageSources.map(({uri}) => uri.split('/battlePass/')[1])
      .join(),
  ).toMatch(/^coins\/owls_shop_1(@\dx)?\.png,.*coins\/owls_shop_6(@\dx)?\.png$/)
  // Months count from 0, so this is 25 March, and seven days later it is 1 April. Where the clocks
  // change in between, adding 7 times 24 hours would miss 18 o'clock.
  const start = new Date(2026, 2, 25, 18)
  const end = new BattlePassPlayerCoinShop({startTime: start.toISOString(), durationInDays: 7}).getEndTimeAsDate()
  expect([end.getMonth(), end.getDate(), end.getHours()]).toEqual([3, 1, 18])
})

test('what a daily reward gives to whom', () => {
  const both = new DailyRewardClaimable({avatarItemIdMale: 'm', avatarItemIdFemale: 'f'})
  // An unknown gender gets the male item.
  expect(['FEMALE', 'MALE', undefined].map(gender => both.getAvatarItemIdForGender(gender))).toEqual(['f', 'm', 'm'])
  expect(new DailyRewardClaimable({avatarItemId: 'a'}).getAvatarItemIdForGender('FEMALE')).toBe('a')
})
