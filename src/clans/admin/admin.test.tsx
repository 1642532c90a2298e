/*
 * Tests the clan's administration forms while a request is under way. Each test opens a dialog as
 * the clan's leader, delays the server's next answer and uses that gap to press or type again. The
 * checks then compare the field, the open dialogs and the state of the store or the test server.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {showModal} from '~/base/modals'
import {MODAL_CLAN_PLAYER_BOTS, MODAL_EDIT_MEMBER_FLAIR, MODAL_INVITE_OR_JOIN_CLAN} from '~/clans/dialogIds'
import type {Operation} from '~/base/store'
import {KEY_CLAN_PLAYER_BOTS} from '~/clans/bots/state'
import {createBot} from '../../../server/clans/botRoutes.ts'
import {showClan} from '../../../tests/showClan'
import {settled} from '../../../tests/visitHub'
import {press, SLOW} from '../../../tests/visitShop'

// Vitest hoists this above the imports, so the dialogs get the plain list although the call is
// written after them.
vi.mock('~/ui/layout/List', () => import('../../../tests/plainList'))
vi.setConfig({testTimeout: 60_000})

/**
 * Replaces the whole value in one event.
 */
const write = (field: HTMLElement, value: string) => fireEvent.change(field, {target: {value}})

test("adding a bot leaves the next one's id in the field", async () => {
  const {world, dispatch, next, read} = await showClan({as: 'leader'})
  const bot = createBot(world, 'resident-1')
  act(() => void dispatch(showModal(MODAL_CLAN_PLAYER_BOTS)))
  const field = await screen.findByRole<HTMLInputElement>('textbox', {}, SLOW)
  write(field, bot.id)
  // The delay leaves time for the second press and the new text before the answer arrives.
  next('/clans/bots', {method: 'PUT', delayMs: 100})
  await press('Add bot')
  await press('Add bot')
  write(field, 'another')
  // Two presses must have added only one bot.
  await vi.waitFor(() => expect(read(KEY_CLAN_PLAYER_BOTS)).toHaveLength(1), SLOW)
  await act(() => settled())
  expect(field.value).toBe('another')
})

/**
 * Returns with 'Owl' already in the field, so a test can save at once.
 */
const openForm = async (dialog: Operation<unknown>) => {
  const visit = await showClan({as: 'leader'})
  // Without void the callback would return what dispatch returns, and act would treat a promise as
  // asynchronous work to be awaited.
  act(() => void visit.dispatch(dialog))
  const field = await screen.findByRole<HTMLInputElement>('textbox', {}, SLOW)
  write(field, 'Owl')
  return {...visit, field}
}

test('a flair that is changed while it is being saved can be saved again', async () => {
  const {clan, next, openDialogs, field} = await openForm(
    showModal(MODAL_EDIT_MEMBER_FLAIR, {clanMemberId: 'resident-1'}),
  )
  // A function, because the flair has to be looked up afresh after each save.
  const flair = () => clan.members.find(({playerId}) => playerId === 'resident-1')!.flair
  next('/clans/setMemberFlair', {delayMs: 100})
  await press('Save')
  write(field, 'Barn owl')
  // The first save carries the text from the moment of the press, not the one typed since.
  await vi.waitFor(() => expect(flair()).toBe('Owl'), SLOW)
  await act(() => settled(100))
  await press('Save')
  // Only the second save, whose text still matches the field, closes the dialog.
  await vi.waitFor(() => expect(openDialogs()).toEqual([]), SLOW)
  expect(flair()).toBe('Barn owl')
})

test('the text of an invitation that is being sent cannot be changed, until it is refused', async () => {
  const {next, openDialogs, field} = await openForm(showModal(MODAL_INVITE_OR_JOIN_CLAN, {playerId: 'resident-13'}))
  // Half a second is long enough to see the field read-only before the refusal.
  next('/clans/invite', {delayMs: 500, status: 406})
  await press('Invite')
  await vi.waitFor(() => expect(field.readOnly).toBe(true))
  await vi.waitFor(() => expect(field.readOnly).toBe(false), SLOW)
  // Dismisses the notice of the refusal, after which the same form can be sent again.
  await press('OK')
  await press('Invite')
  await vi.waitFor(() => expect(openDialogs()).toEqual([]), SLOW)
})
