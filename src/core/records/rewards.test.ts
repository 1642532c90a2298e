/*
 * Builds rewards and honor seasons from plain data and checks what is derived from them: the item
 * for a gender, the text for a reason, and a season's levels and end.
 */
import {expect, onTestFinished, test, vi} from 'vitest'
import {HonorSeason} from '~/core/records/honor'
import {AwardedInventoryReward} from '~/core/records/rewards'

// Results are listed for no gender, male and female. The common id wins; without a gender the male
// id comes next, and the female one fills in last.
test.each([
  [{avatarItemIdMale: 'm', avatarItemIdFemale: 'f'}, ['m', 'm', 'f']],
  [{avatarItemIdFemale: 'f'}, ['f', 'f', 'f']],
  [{avatarItemId: 'both', avatarItemIdMale: 'm'}, ['both', 'both', 'both']],
  [{}, [undefined, undefined, undefined]],
])('a reward with %o is shown as the item that suits the player', (ids, shown) => {
  const reward = new AwardedInventoryReward({type: 'AVATAR_ITEM', amount: 1, ...ids})
  expect([undefined, 'MALE', 'FEMALE'].map(gender => reward.toReward(gender).avatarItemId)).toEqual(shown)
})

test('a reward says why it was given, also for a reason that is new', () => {
  expect(
    ['HONOR', 'FIRST_GAME_WEB', 'SOMETHING_NEW'].map(reason => new AwardedInventoryReward({reason}).getReasonString()),
  ).toEqual(['Honor', 'First game of Brindlemoor in the browser', 'SOMETHING_NEW'])
})

test('an honor season counts its levels by number and ends after its days', () => {
  const season = HonorSeason.fromObject({
    startTime: '2030-03-01T10:00:00.000Z',
    durationInDays: 14,
    requiredHonorMap: {0: 10, 1: 30},
    rewards: [],
  })
  expect([season.requiredHonorMap.get(1), season.getEndDate(), season.hasBorderReward()]).toEqual([
    30,
    '2030-03-15T10:00:00.000Z',
    false,
  ])
  expect(HonorSeason.fromObject({}).getEndDate()).toBeUndefined()
})

test('an honor season ends at the same time of day across a change of the clocks', () => {
  vi.stubEnv('TZ', 'Europe/Berlin')
  // Runs even when the expectation fails, so the time zone does not leak into later tests.
  onTestFinished(() => void vi.unstubAllEnvs())
  const season = HonorSeason.fromObject({startTime: '2030-03-25T11:00:00.000Z', durationInDays: 14})
  // Noon in Berlin is 11:00 UTC on March 25 but 10:00 UTC on April 8, because summer time starts
  // on March 31.
  expect(season.getEndDate()).toBe('2030-04-08T10:00:00.000Z')
})
