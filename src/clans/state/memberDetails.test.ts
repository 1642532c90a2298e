/*
 * Checks the order in which the members' table lists three accepted members under different sort
 * keys. Each case fills a fresh store with the clan, the earned experience, the quest history and
 * the settings, then compares the joined names. The clan has to be dispatched first, because a new
 * clan id resets the figures and the history.
 */
import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {DAY} from '~/base/durations'
import {ClanWithDetails} from '~/clans/records/clan'
import {MemberDetailsSettings, SORT_KEYS} from '~/clans/records/memberDetails'
import {ClaimedClanQuestOverview} from '~/clans/records/quests'
import {ownClanSet} from '~/clans/state/clan'
import {memberDetailsSettingsSet, sortedMemberDetails} from '~/clans/state/memberDetails'
import {questHistorySet} from '~/clans/state/quests'
import {earnedXp} from '~/clans/state/treasury'

const member = (username: string, daysAgo: number, more: object) => ({
  playerId: username,
  username,
  status: 'ACCEPTED',
  creationTime: new Date(Date.now() - daysAgo * DAY).toISOString(),
  ...more,
})

test.each([
  ['name', false, 'ann Bo cy'],
  ['name', true, 'cy Bo ann'],
  ['quest', false, 'cy ann Bo'],
  ['flair', false, 'cy Bo ann'],
  ['joined', false, 'ann Bo cy'],
  ['heroPoints', false, 'cy Bo ann'],
  // Who joined within the period counts with all their experience.
  ['xpDays7', false, 'cy ann Bo'],
  ['xpDays30', false, 'Bo cy ann'],
] as const)('sorted by %s (reversed: %s)', (key, desc, names) => {
  const {dispatch, getState} = createStore()
  // 'dot' is only invited and must be missing from each expected order.
  const members = [
    member('ann', 100, {xp: 9000}),
    member('Bo', 10, {xp: 5000, flair: 'Owl'}),
    member('cy', 3, {xp: 400, flair: 'bat', participateInClanQuests: true}),
    member('dot', 1, {status: 'INVITED'}),
  ]
  // 'cy' has more experience and takes first place with 5 points, 'Bo' gets 3 and 'ann' none.
  const participants = [
    {playerId: 'Bo', xp: 1},
    {playerId: 'cy', xp: 2},
  ]
  dispatch(ownClanSet({clan: ClanWithDetails.fromObject({clan: {id: 'c'}, members})}))
  // For 7 days 'cy' counts 400, 'ann' these 300 and 'Bo' 0.
  dispatch(earnedXp.days7.set({figures: {ann: 300}}))
  dispatch(questHistorySet({history: [new ClaimedClanQuestOverview({participants})]}))
  dispatch(memberDetailsSettingsSet({settings: new MemberDetailsSettings({sortBy: SORT_KEYS.indexOf(key), desc})}))
  expect(
    sortedMemberDetails(getState())
      .map(({username}) => username)
      .join(' '),
  ).toBe(names)
})
