/*
 * Tests finding, joining and managing clans from the interface down to the state of a test server.
 * The visit helper opens a page, places players in clans on the server and reloads membership, so
 * that the client knows of it. The tests then act through roles, labels and dispatched operations,
 * and check what is on screen, in the store or on the server. Many answers and dialogs arrive
 * late, hence the helpers that wait or try again.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {Fragment, type ReactNode} from 'react'
import {expect, test, vi} from 'vitest'
import {showModal} from '~/base/modals'
import {SCREEN_CLANS} from '~/base/screenIds'
import * as ids from '~/clans/dialogIds'
import {declineInvitation, getOwnClanOrOpenRequests, joinOrAsk, requestToJoinClan} from '~/clans/operations/membership'
import {getClanForDetailsModal} from '~/clans/operations/search'
import {SearchPlayerScreen} from '~/clans/requests/SearchPlayerScreen'
import {SearchTab} from '~/clans/screens/SearchTab'
import {ownClanId, KEY_OPEN_CLAN_REQUESTS} from '~/clans/state/clan'
import {canJoinDetailsClan, KEY_CLAN_FOR_DETAILS} from '~/clans/state/search'
import {clanOpenRequestsButton} from '~/dashboard/buttons/clan'
import {MedalGrid} from '~/dashboard/components/MedalGrid'
import {handleClickClan} from '~/dashboard/menuEntries'
import {PrivateChat} from '~/friends/chat/PrivateChat'
import type {ListProps} from '~/ui/sharedProps'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {clans} from '../../../server/clans/clans.ts'
import {placeInClan, type Placement} from '../../../server/clans/control.ts'
import {villagers} from '../../../server/core/villagers.ts'
import {press, SLOW, visitShop} from '../../../tests/visitShop'

// Draws every item at once, so that rows can be found without layout or scrolling.
vi.mock('~/ui/layout/List', () => ({
  List: ({items, draw, keyOf}: ListProps<unknown>) =>
    items.map((item, index) => <Fragment key={keyOf(item, index)}>{draw(item, index)}</Fragment>),
}))
vi.setConfig({testTimeout: 60_000})

const ME = READY_PLAYER.id
const CLANLESS = 'resident-13'

async function visit(page?: ReactNode, ...placements: Placement[]) {
  const hub = await visitShop(page)
  // Placements change the server's world behind the client's back, so the membership is loaded
  // after them.
  for (const placement of placements) placeInClan(hub.world, placement)
  await act(() => hub.dispatch(getOwnClanOrOpenRequests()))
  return {
    ...hub,
    // Looks the clan up anew on each call and returns the server's live object, so later checks
    // see later changes. Without a tag it is LAMP, the same clan that a placement without a tag
    // means.
    clan: (tag = 'LAMP') => clans(hub.world).all.find(({settings}) => settings.tag === tag)!,
    clanlessName: villagers(hub.world).find(CLANLESS)!.profile.username,
  }
}
const until = (check: () => void) => vi.waitFor(check, SLOW)
const see = (text: string | RegExp) => screen.findByText(text, {}, SLOW)
const tick = async (role: string, name: string) => fireEvent.click(await screen.findByRole(role, {name}, SLOW))
async function write(label: string, value: string) {
  // The last match is taken, because a dialog can hold a field with the same label as the page
  // under it.
  const field = (await screen.findAllByRole('textbox', {name: label}, SLOW)).at(-1)!
  fireEvent.change(field, {target: {value}})
  return field
}
/** A button drops taps until the last one's work is done. */
const pressUntil = (name: string, check: () => void) =>
  until(() => {
    // The check comes before the click: once it passes, nothing more is tapped. A failed check
    // taps the button, if it is there, and throws again, which makes waitFor come round for
    // another try.
    const button = screen.queryAllByRole('button', {name}).at(-1)
    try {
      check()
    } catch (error) {
      if (button) fireEvent.click(button)
      throw error
    }
  })
const submit = (field: HTMLElement) => fireEvent.keyDown(field, {key: 'Enter'})

test('the intro is shown once, and leads to the clans', async () => {
  const {dispatch, push, openDialogs} = await visit()
  act(() => void dispatch(handleClickClan()))
  await see('Better in a clan')
  expect(push).not.toHaveBeenCalled()
  await press('OK')
  // The second click goes straight to the screen, so two pushes are recorded and no dialog is
  // open.
  await act(async () => dispatch(handleClickClan()))
  expect([push.mock.calls, openDialogs()]).toEqual([[[SCREEN_CLANS], [SCREEN_CLANS]], []])
})

test('the advanced search keeps its form over the language picker, and replaces the name until it is reset', async () => {
  await visit(<SearchTab />)
  await see('Das Rudel')
  // A player without a clan starts with the switch for open clans on, which hides the button for
  // filters.
  expect(screen.queryByText('Filters')).toBeNull()
  await tick('checkbox', 'Only open clans')
  // This name is typed but never submitted; the dialog's field, which has the same label, gets
  // another one.
  await write('Name of a clan', 'moon')
  await press('Filters')
  await see('Advanced search')
  await write('Name of a clan', 'lune')
  fireEvent.click(screen.getByLabelText('Tag'))
  await press(/^Language/)
  fireEvent.click(await screen.findByLabelText('DE', {}, SLOW))
  // The tag choice was made before the language was picked and must survive it.
  expect((await screen.findByLabelText('Tag', {}, SLOW)).getAttribute('aria-pressed')).toBe('true')
  await press('Search')
  // The tag matches a clan, but not in combination with the language DE; dropping the language
  // finds it below.
  await see(/No clan fits/)
  expect(screen.queryByRole('textbox')).toBeNull()

  await press('Filters')
  await press(/^Language/)
  await see('Favourites')
  fireEvent.click(screen.getByText('Any language'))
  await press('Search')
  await see('Clair de Lune')
  expect(screen.queryByText('Das Rudel')).toBeNull()

  await press('Reset')
  await see('Das Rudel')
  // The name given in the dialog went into the options, so the page's own field still has the
  // earlier one.
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('moon')
})

test('a refused join is not reported as joined; a request keeps its message until it has arrived', async () => {
  // Being on OAK's blacklist makes the join fail, and the alert has to name that clan.
  const {dispatch, clan, next, alert, openDialogs} = await visit(undefined, {tag: 'OAK', as: 'blacklisted'})
  const playerJoinedClan = vi.fn()
  await act(() => dispatch(getClanForDetailsModal(clan('OAK').id)))
  act(() => void dispatch(showModal(ids.MODAL_CLAN_DETAILS, {playerJoinedClan})))
  await press('Join')
  // By now another clan may be looked at.
  await until(() => expect(alert()?.msg).toContain(clan('OAK').settings.name))
  await press('OK')

  await act(() => dispatch(getClanForDetailsModal(clan('LUNE').id)))
  await pressUntil('Ask to join', () => expect(openDialogs()).toContain(ids.MODAL_INVITE_OR_JOIN_CLAN))
  const field = await write('Message', 'Bonsoir')
  // The refused request leaves the dialog and its message in place. The same field is submitted
  // again without new typing, so 'Bonsoir' on the server proves that the text was kept.
  next(`/clans/byId/${clan('LUNE').id}/join`, {status: 409, body: {message: 'Not now'}})
  await press('Ask to join')
  await until(() => expect(alert()).toBeDefined())
  await press('OK')
  await until(() => {
    submit(field)
    expect(openDialogs()).toEqual([ids.MODAL_CLAN_DETAILS])
  })
  expect(clan('LUNE').entries.get(ME)).toMatchObject({status: 'JOIN_REQUESTED', joinMessage: 'Bonsoir'})
  expect(screen.queryByText('Ask to join')).toBeNull()
  // A request is not yet membership; the callback fires with TEA below, where the player becomes a
  // member at once.
  expect(playerJoinedClan).not.toHaveBeenCalled()

  await act(() => dispatch(getClanForDetailsModal(clan('TEA').id)))
  await press('Join')
  await until(() => expect(openDialogs()).toEqual([]))
  expect([clan('TEA').rankOf(ME), playerJoinedClan.mock.calls.length]).toEqual(['member', 1])
})

test('a late answer to joining one clan does not replace another that is looked at since', async () => {
  const {dispatch, read, clan, next} = await visit()
  const shown = () => read(KEY_CLAN_FOR_DETAILS)?.clan.tag
  await act(() => dispatch(getClanForDetailsModal(clan('LUNE').id)))
  // The delay lets CROW's page arrive while the answer about LUNE is pending. The request must
  // still succeed without bringing LUNE back into view.
  next('/join', {delayMs: 300})
  const asking = dispatch(requestToJoinClan(clan('LUNE').id, 'Bonsoir'))
  await act(() => dispatch(getClanForDetailsModal(clan('CROW').id)))
  await act(() => asking)
  expect([await asking, shown(), clan('LUNE').entries.get(ME)?.status]).toEqual([true, 'CROW', 'JOIN_REQUESTED'])
})

test("home's button leads to the invitations: a request is withdrawn, an invitation accepted", async () => {
  const hub = await visit(
    <MedalGrid buttons={[clanOpenRequestsButton]} />,
    {as: 'invited'},
    {tag: 'LUNE', as: 'requested'},
  )
  await press('Clan invite')
  await see('Invitations and requests')
  await press('Withdraw')
  await see('You are invited')
  expect(hub.clan('LUNE').entries.has(ME)).toBe(false)
  await pressUntil('Accept', () => expect(hub.openDialogs()).toEqual([]))
  expect(hub.read(ownClanId)).toBe(hub.clan().id)
})

test('an invitation opens a closed clan, and declining one that was withdrawn does not speak of the blacklist', async () => {
  const {dispatch, read, clan, alert} = await visit(undefined, {tag: 'CROW', as: 'invited'}, {as: 'invited'})
  // The invitation is removed on the server alone, so the client declines one that no longer
  // exists. CROW's stays in the list.
  clan().remove(ME)
  await act(() => dispatch(declineInvitation(clan().id)))
  expect(alert()?.title).not.toBe('Blacklist')
  expect(read(KEY_OPEN_CLAN_REQUESTS)).toHaveLength(1)

  await act(() => dispatch(getClanForDetailsModal(clan('CROW').id)))
  expect(read(canJoinDetailsClan)).toBe(true)
  await act(() => dispatch(joinOrAsk(read(KEY_CLAN_FOR_DETAILS)!)))
  expect(clan('CROW').rankOf(ME)).toBe('member')
})

test('a player who was found is invited once', async () => {
  const {clan, clanlessName, alert} = await visit(<SearchPlayerScreen />, {as: 'coLeader'})
  submit(await write('Search', clanlessName))
  await press(new RegExp(clanlessName))
  await write('Message', 'Come along')
  await press('Invite')
  await see(/Waiting for an answer/)
  expect(clan().entries.get(CLANLESS)).toMatchObject({status: 'INVITED', joinMessage: 'Come along'})
  // A second try ends in a notice instead of another invitation.
  await press(new RegExp(clanlessName))
  expect(alert()?.msg).toMatch('has been invited')
})

test('the partner of a private chat can be invited', async () => {
  const {clan} = await visit(<PrivateChat friendId={CLANLESS} onClose={() => {}} />, {as: 'leader'})
  await press('Invite to clan')
  await see('Invite to your clan')
  await press('Invite')
  await until(() => expect(screen.queryByRole('button', {name: 'Invite to clan'})).toBeNull())
  await until(() => expect(clan().entries.get(CLANLESS)?.status).toBe('INVITED'))
})

test('leaders edit the blacklist, members only read it, and the log tells of it', async () => {
  const {dispatch, world, clan, clanlessName} = await visit(undefined, {as: 'coLeader'})
  act(() => dispatch(showModal(ids.MODAL_CLAN_BLACKLIST)))
  await press(/from the blacklist/)
  await see(/Nobody is barred/)
  await press('Add a player')
  submit(await write('Search', clanlessName))
  await press(`Keep out ${clanlessName}`)
  await see('On the blacklist')
  await press('Back')
  await see(/^Since/)
  expect([...clan().blacklist.keys()]).toEqual([CLANLESS])

  // The rank is lowered while the dialog stays open; after the reload, OK is the one button left.
  placeInClan(world, {as: 'member'})
  await act(() => dispatch(getOwnClanOrOpenRequests()))
  expect(screen.getAllByRole('button').map(button => button.textContent)).toEqual(['OK'])

  act(() => dispatch(showModal(ids.MODAL_CLAN_LOG)))
  const line = `Maren put ${clanlessName} on the blacklist.`
  // Cancel comes first because it must leave the filter as it was: the second pass starts with the
  // line still visible, and OK then hides it.
  for (const [button, isShown] of [
    ['Cancel', true],
    ['OK', false],
  ] as const) {
    await see(line)
    await press('Filter')
    await tick('checkbox', 'Blacklist')
    await press(button)
    await see('Maren joined the clan.')
    expect(!!screen.queryByText(line)).toBe(isShown)
  }
})

test('a flair that was not saved stays in its field', async () => {
  const {dispatch, clan, next, openDialogs} = await visit(undefined, {as: 'leader'})
  act(() => dispatch(showModal(ids.MODAL_EDIT_MEMBER_FLAIR, {clanMemberId: 'resident-5'})))
  await write('Title', 'Night owl')
  next('/clans/setMemberFlair', {status: 500})
  await press('Save')
  await see(/That did not work/)
  await press('OK')
  // Nothing is typed again, so the flair on the server must come from the text kept after the
  // failed save.
  await press('Save')
  await until(() => expect(openDialogs()).toEqual([]))
  expect(clan().entries.get('resident-5')?.flair).toBe('Night owl')
})
