/*
 * Runs the loads of events and the claim of Santa's gift against a test server. The first two
 * tests check what ends up in the state after failures, repeated loads and new rewards. The last
 * two follow the claim through the letter dialog, once to the chests and once with a player who
 * has turned to something else.
 */
import {act} from '@testing-library/react'
import {afterEach, expect, test, vi} from 'vitest'
import {hideAlert, showModal} from '~/base/modals'
import {SCREEN_LOOTBOX} from '~/base/screenIds'
import {ownInventory} from '~/inventory/state/inventory'
import {MODAL_SANTA_LETTER_AND_GIFT} from '~/playerevents/dialogIds'
import {loadPlayerEventHistory, loadPlayerEventSummary, getSantaInfo} from '~/playerevents/operations'
import {playerEventById, playerEventSummary, santaLetter} from '~/playerevents/state'
import {MODAL_OFFER_WISHLIST} from '~/shop/dialogIds'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {belongings} from '../../server/core/belongings.ts'
import {runningEvent} from '../../server/core/events.ts'
import {settled, visitHub} from '../../tests/visitHub'
import {press, SLOW, visitShop} from '../../tests/visitShop'

vi.setConfig({testTimeout: 30_000})
// The Santa tests fake the date, which must not leak into the next test.
afterEach(() => vi.useRealTimers())

test("another player's summary is requested until it has arrived; a 404 is an empty one", async () => {
  const {dispatch, read, next, paths} = await visitHub()
  // Gives the result of the load together with what the state holds afterwards, as the array is
  // filled from left to right.
  const load = async (id: string) => [await dispatch(loadPlayerEventSummary(id)), read(playerEventSummary(id))]
  // Three failures are used up by the first load alone, which gives false. The second load sends
  // the fourth request and succeeds.
  next('/events/summary', {status: 500, times: 3})
  expect(await load('resident-1')).toEqual([false, undefined])
  expect(await load('resident-1')).toEqual([true, expect.any(Array)])
  await load('resident-1')
  // Three failed requests and one good one: the third load sent nothing, as the summary was
  // already there.
  expect(paths()).toHaveLength(4)
  expect(await load('nobody')).toEqual([true, []])
})

test('the own summary and the history follow what the player has won', async () => {
  const {world, dispatch, read} = await visitHub()
  const {id, rewards} = runningEvent(world)
  // Loaded once before anything is won, so the load below has to replace a summary that is already
  // known.
  await dispatch(loadPlayerEventSummary())
  for (const reward of rewards) belongings(world, READY_PLAYER.id).give(reward)
  await Promise.all([dispatch(loadPlayerEventSummary()), dispatch(loadPlayerEventHistory(id))])

  // The 4 acquired rewards are the sum of the groups below: 2, 1 and 1.
  expect(read(playerEventSummary())![0]).toMatchObject({eventId: id, acquiredRewards: 4})
  const groups = read(playerEventById(id))!.event!.getRewardGroups()
  expect(groups.map(group => `${group.type} ${group.rewards.length}`)).toEqual([
    'AVATAR_ITEM 2',
    'EMOJI 1',
    'ROLE_ICON 1',
  ])
})

test("Santa's gift leads to its chests once it has been claimed, and the letter is gone", async () => {
  // Only the date is faked. Timers go on in real time, so the waiting below still works.
  vi.useFakeTimers({toFake: ['Date'], now: Date.parse('2030-12-15T12:00:00Z')})
  const {dispatch, read, next, owned, alert, push, openDialogs} = await visitShop()
  // Kept as a number, since the list itself may grow with the claim.
  const boxCount = owned.lootBoxes.length
  await dispatch(getSantaInfo())
  act(() => dispatch(showModal(MODAL_SANTA_LETTER_AND_GIFT)))
  // Meant for the first press only. The second one goes through.
  next('/santa/claim', {status: 500})
  await press('Claim my gift')
  await vi.waitFor(() => expect(alert()).toBeDefined(), SLOW)
  // A failed claim leads nowhere, and the letter stays open for another try.
  expect(push).not.toHaveBeenCalled()

  // The alert is put away first, then the same button of the letter is pressed again.
  await act(async () => dispatch(hideAlert()))
  await press('Claim my gift')
  await vi.waitFor(() => expect(read(ownInventory)!.lootBoxes).toHaveLength(boxCount + 3), SLOW)
  // Exactly one screen was opened and no dialog is left, so the letter was closed by the claim.
  await vi.waitFor(() => expect([push.mock.calls, openDialogs()]).toEqual([[[SCREEN_LOOTBOX]], []]), SLOW)
  expect(read(santaLetter)).toBeUndefined()
})

// Cancelling closes the letter but does not stop the request that is under way. Its answer still
// changes the state, only without leading the player anywhere.
test("Santa's gift leads nobody away who has closed the letter and opened something else", async () => {
  vi.useFakeTimers({toFake: ['Date'], now: Date.parse('2030-12-15T12:00:00Z')})
  const {dispatch, read, next, push, openDialogs} = await visitShop()
  await dispatch(getSantaInfo())
  act(() => dispatch(showModal(MODAL_SANTA_LETTER_AND_GIFT)))
  // The delay leaves time to cancel and to open the other dialog before the answer comes.
  next('/santa/claim', {delayMs: 200})
  await press('Claim my gift')
  await press('Cancel')
  act(() => void dispatch(showModal(MODAL_OFFER_WISHLIST)))
  // The letter vanishes from the state once the claim has gone through, which shows that the
  // answer has arrived.
  await vi.waitFor(() => expect(read(santaLetter)).toBeUndefined(), SLOW)
  // Gives a late change of screen the time to happen. Without the wait, the check below could pass
  // too early.
  await act(() => settled(200))
  expect([push.mock.calls, openDialogs()]).toEqual([[], [MODAL_OFFER_WISHLIST]])
})
