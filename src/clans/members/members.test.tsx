/*
 * Tests the two member dialogs by pressing what a player sees, and the table settings in a bare
 * store. The dialog tests run against a test clan whose requests, store and open dialogs can be
 * looked at, so they check both the screen and what lies behind it.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {showModal} from '~/base/modals'
import {MODAL_CLAN_MEMBER_DETAILS, MODAL_CLAN_RESIGN_LEADER} from '~/clans/dialogIds'
import {initMemberDetailSettings, updateMemberDetailSettings} from '~/clans/operations/members'
import {MemberDetailsSettings, SORT_KEYS} from '~/clans/records/memberDetails'
import {KEY_MEMBER_DETAILS_SETTINGS, sortedMemberDetails} from '~/clans/state/memberDetails'
import {storedMemberDetails} from '~/clans/storage'
import {showClan} from '../../../tests/showClan'
import {press, SLOW} from '../../../tests/visitShop'

vi.mock('~/ui/layout/List', () => import('../../../tests/plainList'))
vi.setConfig({testTimeout: 60_000})

test('chosen columns load once the choice is applied, a failure can be retried, and the order is stored', async () => {
  const {dispatch, read, paths, next} = await showClan({})
  const levels = () => read(sortedMemberDetails).map(({level}) => level)
  // Counts only requests for donations and quest history, so others made by the dialog do not
  // disturb the numbers.
  const figureRequests = () => paths().filter(path => /donated|history/i.test(path))
  act(() => dispatch(showModal(MODAL_CLAN_MEMBER_DETAILS)))
  await press('Filter')
  for (const label of ['Quests', 'Hero points', 'Donated: All time']) fireEvent.click(screen.getByLabelText(label))
  // Ticking a box only changes the settings; the table that asks for the figures is not mounted
  // during the choice.
  expect(figureRequests()).toEqual([])

  next('/clans/donated', {status: 400})
  await press('Apply')
  await screen.findByText('Some figures could not be loaded.', {}, SLOW)
  // Three ticked columns make two requests, because quests and hero points share the history.
  expect(figureRequests()).toHaveLength(2)
  await press('Try again')
  await vi.waitFor(() => expect(read(sortedMemberDetails).some(row => row.donatedAll.gold > 0)).toBe(true), SLOW)

  await press('Sort by Level')
  // The first press puts the highest level first, the second turns that round. levels() maps to a
  // new array each time, so sorting the expected value leaves the rows in the store alone.
  expect(levels()).toEqual(levels().sort((a, b) => b - a))
  await press('Sort by Level')
  expect(levels()).toEqual(levels().sort((a, b) => a - b))
  await press('Sort by Donated: All time (Gems)')
  // The second press on the level had reversed the order, but a newly chosen column starts
  // unreversed.
  expect(await storedMemberDetails.get()).toMatchObject({sortBy: SORT_KEYS.indexOf('gemsAll'), desc: false})
})

test('the lead goes to an accepted member after a question', async () => {
  const {dispatch, clan, openDialogs} = await showClan({as: 'leader'})
  const heir = clan.members.find(({playerId}) => playerId !== clan.leaderId)!.playerId
  // Someone with an entry in the clan but the rank of a visitor, who must not be offered as
  // leader.
  const outsider = [...clan.entries.keys()].find(playerId => clan.rankOf(playerId) === 'visitor')!
  act(() => void dispatch(showModal(MODAL_CLAN_RESIGN_LEADER)))
  fireEvent.click(await screen.findByText(clan.nameOf(heir)!, {}, SLOW))
  expect(screen.queryByText(clan.nameOf(outsider)!)).toBeNull()
  await press('Promote')
  await vi.waitFor(() => expect(openDialogs()).toEqual([]), SLOW)
  expect(clan.leaderId).toBe(heir)
})

test('a choice made while the stored settings are being read is kept', async () => {
  const {dispatch, getState} = createStore()
  // Not awaited yet, so the update below falls between the start and the end of the read. The
  // older stored settings must not replace it when they arrive.
  const reading = dispatch(initMemberDetailSettings())
  dispatch(updateMemberDetailSettings(new MemberDetailsSettings({sortBy: 6})))
  await reading
  expect(KEY_MEMBER_DETAILS_SETTINGS(getState()).sortBy).toBe(6)
})
