import {act, fireEvent, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {showModal} from '~/base/modals'
import {
  MODAL_CLAN_BLACKLIST,
  MODAL_CLAN_PLAYER_BOTS,
  MODAL_EDIT_MEMBER_FLAIR,
  MODAL_INVITE_OR_JOIN_CLAN,
} from '~/clans/dialogIds'
import type {Operation} from '~/base/store'
import {KEY_CLAN_PLAYER_BOTS} from '~/clans/bots/state'
import {createBot} from '../../../server/clans/botRoutes.ts'
import {villagers} from '../../../server/core/villagers.ts'
import {showClan} from '../../../tests/showClan'
import {settled} from '../../../tests/visitHub'
import {press, SLOW} from '../../../tests/visitShop'

vi.mock('~/ui/layout/List', () => import('../../../tests/plainList'))
vi.setConfig({testTimeout: 60_000})

const write = (field: HTMLElement, value: string) => fireEvent.change(field, {target: {value}})

test('whoever searches on while a player is barred is not led away from the search', async () => {
  const {clan, world, dispatch, next} = await showClan({as: 'leader'})
  const field = () => screen.findByPlaceholderText<HTMLInputElement>('Search', {}, SLOW)
  const bar = async (id: string) => {
    const {username} = villagers(world).find(id)!.profile
    write(await field(), username)
    fireEvent.keyDown(await field(), {key: 'Enter'})
    await press(`Keep out ${username}`)
  }
  act(() => void dispatch(showModal(MODAL_CLAN_BLACKLIST)))
  await press('Add a player')
  next('/clans/blacklist/resident-13', {delayMs: 100})
  await bar('resident-13')
  write(await field(), 'Wini')
  await vi.waitFor(() => expect([...clan.blacklist.keys()]).toContain('resident-13'), SLOW)
  await act(() => settled(100))
  expect((await field()).value).toBe('Wini')
  await bar('resident-21')
  await vi.waitFor(() => expect(screen.queryByPlaceholderText('Search')).toBeNull(), SLOW)
})

test("adding a bot leaves the next one's id in the field", async () => {
  const {world, dispatch, next, read} = await showClan({as: 'leader'})
  const bot = createBot(world, 'resident-1')
  act(() => void dispatch(showModal(MODAL_CLAN_PLAYER_BOTS)))
  const field = await screen.findByRole<HTMLInputElement>('textbox', {}, SLOW)
  write(field, bot.id)
  next('/clans/bots', {method: 'PUT', delayMs: 100})
  await press('Add bot')
  await press('Add bot')
  write(field, 'another')
  await vi.waitFor(() => expect(read(KEY_CLAN_PLAYER_BOTS)).toHaveLength(1), SLOW)
  await act(() => settled())
  expect(field.value).toBe('another')
})

test.each<[string, Operation<unknown>, string, string]>([
  ['flair', showModal(MODAL_EDIT_MEMBER_FLAIR, {clanMemberId: 'resident-1'}), '/clans/setMemberFlair', 'Save'],
  ['invitation', showModal(MODAL_INVITE_OR_JOIN_CLAN, {playerId: 'resident-13'}), '/clans/invite', 'Invite'],
])('the text of the %s that is being sent cannot be changed', async (_, open, path, button) => {
  const {dispatch, next, openDialogs} = await showClan({as: 'leader'})
  act(() => void dispatch(open))
  const field = await screen.findByRole<HTMLInputElement>('textbox', {}, SLOW)
  write(field, 'Owl')
  next(path, {delayMs: 500})
  await press(button)
  await vi.waitFor(() => expect(field.readOnly).toBe(true))
  await vi.waitFor(() => expect(openDialogs()).toEqual([]), SLOW)
})
