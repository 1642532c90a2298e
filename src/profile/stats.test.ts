/*
 * Runs the statistics operations against a test hub and reads the results from the store. `next`
 * prepares how the hub answers a path, a dispatched load fetches it, and `read` shows what the
 * state has become. The cases cover late and refused answers, unknown roles, required wins and the
 * change of account. The last test needs no hub state and checks only how `PlayerRoleStats` writes
 * its texts.
 */
import {beforeEach, expect, test} from 'vitest'
import {accountLeft} from '~/base/store'
import {activeGameModesSet} from '~/play/state/modes'
import {ActiveGameModes} from '~/play/records/activeGameModes'
import {Achievement, PlayerRoleStats} from '~/profile/records/stats'
import {clearRoleStats, loadMainRoleStats, loadPlayerAchievements, loadTotalWinCount} from '~/profile/operations/stats'
import {
  canPlayAdvanced,
  canPlayRanked,
  KEY_MAIN_ROLE_LEGACY_STATS,
  KEY_MAIN_ROLE_STATS,
  KEY_PLAYER_ACHIEVEMENTS,
  KEY_TOTAL_WIN_COUNT,
} from '~/profile/state/stats'
import {Roles} from '~/roles/records/roles'
import {visitHub, type Hub} from '../../tests/visitHub'

let hub: Hub
// Each test gets a hub of its own, so prepared answers and stored counts do not reach the next
// one.
beforeEach(async () => {
  hub = await visitHub()
})

test('the role that is shown has its own statistics, also when an older answer comes late; a refused answer is none', async () => {
  const {dispatch, read, next} = hub
  // The delay lets the first request be overtaken: the answer about the seer arrives while or
  // after the doctor is loaded.
  next('/playerRoleStats/allExcludingLegacy/seer', {delayMs: 30})
  const slow = dispatch(loadMainRoleStats('seer'))
  dispatch(clearRoleStats())
  await dispatch(loadMainRoleStats('doctor'))
  // Without this wait the test could end before the late answer had any chance to overwrite the
  // doctor.
  await slow
  const shown = read(KEY_MAIN_ROLE_STATS)!
  expect([shown.roleId, shown.role, shown.winCount > 0]).toEqual(['doctor', Roles.DOCTOR, true])

  // The doctor's numbers are in the state at this point, so the refusal has to remove them, not
  // merely add nothing.
  next('/playerRoleStats/allExcludingLegacy/doctor', {status: 404, body: {message: 'oops'}, times: 9})
  await dispatch(loadMainRoleStats('doctor'))
  expect([read(KEY_MAIN_ROLE_STATS), read(KEY_MAIN_ROLE_LEGACY_STATS)]).toEqual([undefined, undefined])
})

test('achievements add up by player; a role that nobody knows is left out', async () => {
  const {dispatch, read, next} = hub
  await dispatch(loadPlayerAchievements('resident-1'))
  // The rows differ in their role id alone, so a difference in the result comes from the role.
  const row = (roleId: string) => ({
    roleId,
    roleIconId: 'gone',
    level: 2,
    points: 12,
    pointsNextLevel: 15,
    category: 'NORMAL',
  })
  // Five rows go in and four are expected: 'of-tomorrow' is no known role and must not spoil the
  // others.
  next('/playerRoleStats/achievements/ann', {
    body: ['seer', 'lovers', 'sect-member', 'recruit', 'of-tomorrow'].map(row),
  })
  await dispatch(loadPlayerAchievements('ann'))
  const known = read(KEY_PLAYER_ACHIEVEMENTS)
  // The second load adds its player beside the first. A map keeps the order of insertion, so the
  // order can be compared as well.
  expect([...known.keys()]).toEqual(['resident-1', 'ann'])
  expect(known.get('ann')!.map(({title, subtitle}) => `${title}: ${subtitle}`)).toEqual([
    'Seer: Wins as Seer',
    'Lover: Wins as Lover',
    'Member of the sect: Wins as Member of the sect',
    'Recruit: Wins as Recruit',
  ])
  expect([Achievement.neededWinsForLevel(0, 'HARD'), Achievement.neededWinsForLevel(9, 'EASY')]).toEqual([2, 350])
})

test('wins open kinds of games; a load that fails takes none of them away, and another account starts anew', async () => {
  const {dispatch, read, next} = hub
  // A function, because the answers have to be read anew after each change.
  const may = () => [read(canPlayRanked), read(canPlayAdvanced)]
  expect(may()).toEqual([true, true])
  next('/playerRoleStats/totalWinCount', {body: {totalWinCount: 10}})
  await dispatch(loadTotalWinCount())
  // With 10 wins, ranked games at 11 stay closed and advanced ones at 10 open, which pins the
  // comparison to at least, not more than.
  dispatch(
    activeGameModesSet({
      active: ActiveGameModes.fromObject({
        activeGameModes: {ranked: {minWinRequirement: 11}, advanced: {minWinRequirement: 10}},
      })!,
    }),
  )
  next('/playerRoleStats/totalWinCount', {status: 500, times: 9})
  await dispatch(loadTotalWinCount())
  // The count is still 10 after the failed load; falling back to 0 would have closed the advanced
  // games.
  expect([read(KEY_TOTAL_WIN_COUNT), ...may()]).toEqual([10, false, true])
  dispatch(accountLeft())
  expect(read(KEY_TOTAL_WIN_COUNT)).toBe(0)
})

test('times are written short', () => {
  const time = (totalPlayTimeInSeconds: number) => new PlayerRoleStats({totalPlayTimeInSeconds}).totalPlayTimeAsString
  // The unit changes at exactly 60 and 3600 seconds. 3599 seconds are 59.983 minutes, and 3618 are
  // 1.005 hours, expected as 1.01. A bare `toFixed(2)` would give 1.00 there, since the binary
  // number lies just below 1.005.
  expect([59, 60, 90, 3599, 3600, 3618, 5400].map(time)).toEqual(['59s', '1m', '1.5m', '59.98m', '1h', '1.01h', '1.5h'])
  const {getWinAsPercentage} = PlayerRoleStats.prototype
  // The method is taken off the prototype, so `call` has to supply the record. One win in three
  // games gives 33%, and no games give an empty text instead of a division by zero.
  expect([
    getWinAsPercentage.call(new PlayerRoleStats({winCount: 1, loseCount: 2})),
    getWinAsPercentage.call(new PlayerRoleStats({})),
  ]).toEqual(['33%', ''])
})
