/*
 * Tests the chat, the actions on its lines, the refresh of who is online, and the announcements,
 * against a simulated server. `visitClan` gives a store with a handle on the server's clan, and
 * `showClan` also puts a page on the screen. `next` prepares the answer to a coming request, so it
 * has to precede the press that sends it. Checks compare what the screen shows with what the
 * server holds.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {MINUTE} from '~/base/durations'
import {frontDialog, showModal} from '~/base/modals'
import {Provider, useQuery} from '~/base/react'
import {InFrontContext} from '~/base/useIsInFront'
import {useFreshPresence} from '~/clans/components/useFreshPresence'
import {ClanChat} from '~/clans/chat/ClanChat'
import {continuesAuthor} from '~/clans/chat/ClanChatLines'
import {lineActions} from '~/clans/chat/operations'
import {ClanMembers} from '~/clans/details/ClanDetailsComponent'
import {MODAL_CLAN_ANNOUNCEMENTS} from '~/clans/dialogIds'
import {getClanChatLatestMessages} from '~/clans/operations/chat'
import {updates} from '~/clans/operations/updates'
import {ClanChatMessage} from '~/clans/records/chat'
import {KEY_CLAN_CHAT_HAS_NEW_MESSAGES, hasNewClanAnnouncement} from '~/clans/state/chat'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {showClan} from '../../../tests/showClan'
import {visitClan} from '../../../tests/visitClan'
import {settled, stopClock} from '../../../tests/visitHub'
import {press, SLOW} from '../../../tests/visitShop'

// Vitest lifts this call above the imports, so the factory has to fetch the plain list by itself.
vi.mock('~/ui/layout/List', () => import('../../../tests/plainList'))
vi.setConfig({testTimeout: 60_000})

/**
 * Reports are on unless a test turns them off, so most callers name only the pins.
 */
const flags = (hasPins: boolean, hasReports = true) =>
  featureFlagsSet({
    featureFlags: new FeatureFlags({
      season31ClanChangesEnabled: hasPins,
      reportClanChatAndPrivateMessagesEnabled: hasReports,
    }),
  })
const write = (field: HTMLElement, value: string) => fireEvent.change(field, {target: {value}})
/**
 * Repeats the check until it passes or the time in `SLOW` is over.
 */
const eventually = (check: () => void) => vi.waitFor(check, SLOW)

// Each row gives a role, whether pins are enabled, and the actions on an own line and on
// another's. The actions are joined in their order, so the order is tested as well. An empty text
// means no action: a co-leader without pins can do nothing with an own line.
test.each([
  ['leader', true, 'delete pin', 'delete pin report'],
  ['leader', false, 'delete', 'delete report'],
  ['coLeader', true, 'delete pin', 'pin report'],
  ['coLeader', false, '', 'report'],
  ['member', true, 'delete', 'report'],
] as const)('a %s, pins %s: own line "%s", another\'s "%s"', async (as, hasPins, own, other) => {
  const {dispatch, read} = await visitClan({as})
  const actions = (line: object, isRecent = true) => read(lineActions(new ClanChatMessage(line), isRecent)).join(' ')
  const foreign = {playerId: 'resident-1'}
  dispatch(flags(hasPins))
  expect([actions({playerId: READY_PLAYER.id}), actions(foreign)]).toEqual([own, other])
  // A notice offers nothing, whoever reads it.
  expect(actions({...foreign, isSystem: true})).toBe('')
  // A line that is not recent cannot be reported, whatever the role.
  expect(actions(foreign, false)).not.toContain('report')
  dispatch(flags(hasPins, false))
  expect(actions(foreign)).not.toContain('report')
})

// A row names only what differs from two lines by the same author at the same time. The first two
// rows mark the limit: 4:59 after the older line still counts as one run, 5:00 does not.
test.each([
  [{date: '2030-01-01T12:04:59Z'}, {}, true],
  [{date: '2030-01-01T12:05:00Z'}, {}, false],
  [{playerId: 'b'}, {}, false],
  [{emoji: {id: 'wave'}}, {}, false],
  [{}, {isSystem: true}, false],
])('%j after %j is grouped: %s', (line, older, isGrouped) => {
  const message = (fields: object) => new ClanChatMessage({playerId: 'a', date: '2030-01-01T12:00:00Z', ...fields})
  expect(continuesAuthor(message(line), message(older))).toBe(isGrouped)
})

test('a message that was not sent goes out once on a second try; it can be pinned, found among the pinned, and deleted', async () => {
  const {clan, next, dispatch} = await showClan({as: 'coLeader', chatLines: 2}, <ClanChat onClose={() => {}} />)
  // Without this flag there is neither the action to pin nor the button for pinned messages.
  act(() => void dispatch(flags(true)))
  const field = await screen.findByPlaceholderText<HTMLTextAreaElement>('Type a message', {}, SLOW)
  // Reads the server's chat, not the screen.
  const sent = () => clan.chat.filter(({msg}) => msg === 'Supper at eight')
  // Applies to one request, so the second try can succeed.
  next('/clans/chat', {method: 'POST', status: 500})
  write(field, 'Supper at eight')
  await press('Send')
  await press('OK')
  await press('Send again')
  // Exactly one: the message is neither lost nor sent twice.
  await eventually(() => expect(sent()).toHaveLength(1))
  await eventually(() => expect(screen.queryByText('Not sent')).toBeNull())
  // The field is empty and the text appears once, so the unsent line has not stayed beside the
  // sent one.
  expect([field.value, screen.getAllByText('Supper at eight').length]).toEqual(['', 1])
  await press('Message options')
  await press('Pin')
  await screen.findByText(/has pinned a message/, {}, SLOW)
  expect(sent()).toMatchObject([{isPinned: true}])

  await press('Pinned messages')
  await screen.findByText('Supper at eight', {}, SLOW)
  // This line was never pinned, so its absence shows that the filter works.
  expect(screen.queryByText('Line 1')).toBeNull()
  await press('Message options')
  await press('Delete')
  await screen.findByText(/Nothing is pinned yet/, {}, SLOW)
  expect(sent()).toEqual([])
})

test('a tap on an author mentions them, and their line can be reported', async () => {
  const {clan, dispatch, read, openDialogs} = await showClan({chatLines: 1}, <ClanChat onClose={() => {}} />)
  act(() => void dispatch(flags(true)))
  const author = clan.nameOf(clan.chat[0]!.playerId)!
  await press(author)
  expect(screen.getByPlaceholderText<HTMLTextAreaElement>('Type a message').value).toBe(`@${author} `)
  // The tap only writes the mention and opens no dialog.
  expect(openDialogs()).toEqual([])
  await press('Message options')
  await press('Report')
  // Player and date together tell which line the report is about.
  const {playerId, date} = clan.chat[0]!
  expect(read(frontDialog)).toMatchObject({
    player: {id: playerId},
    dateStr: date,
    isClanChatReport: true,
  })
})

test('a line that arrives while another screen covers the chat is new until the return, and then there', async () => {
  const hub = await visitClan({chatLines: 1})
  const {clan, dispatch, read} = hub
  // Changing the context value covers and uncovers the chat without unmounting it, as another
  // screen on top would.
  const chat = (isInFront: boolean) => (
    <Provider store={hub}>
      <InFrontContext value={isInFront}>
        <ClanChat onClose={() => {}} />
      </InFrontContext>
    </Provider>
  )
  const {rerender} = render(chat(true))
  await screen.findByText('Line 1', {}, SLOW)
  rerender(chat(false))
  // At first only the server has the line; the update after it tells the client to fetch.
  clan.say({playerId: clan.leaderId, msg: 'Where did you go'})
  await act(() => dispatch(updates.chatMessageArrived()))
  expect(read(KEY_CLAN_CHAT_HAS_NEW_MESSAGES)).toBe(true)
  rerender(chat(true))
  await screen.findByText('Where did you go', {}, SLOW)
  expect(read(KEY_CLAN_CHAT_HAS_NEW_MESSAGES)).toBe(false)
})

const OwnChat = () => <ClanChat onClose={() => {}} />
/**
 * Outside the chat nothing else asks for fresh presence, so this page calls the hook itself.
 */
function OwnMembers() {
  useFreshPresence()
  return <ClanMembers clanWithDetails={useQuery(KEY_OWN_CLAN)!} />
}
// The pattern wants at least one member online: "3 of 12 online" matches, "0 of 12 online" does
// not.
test.each([
  ['chat', OwnChat, () => screen.queryByText(/^[1-9]\d* of \d+ online$/)],
  ['list of members', OwnMembers, () => screen.queryByLabelText('Maren is online')],
])('who is online is asked for again after some minutes, not before: in the %s', async (_, Page, online) => {
  stopClock()
  const hub = await visitClan()
  // Counts the requests for the own clan, which bring the presence along.
  const asked = () => hub.paths().filter(path => path === 'GET /clans/own').length
  const show = () =>
    render(
      <Provider store={hub}>
        <Page />
      </Provider>,
    )
  const {unmount} = show()
  await eventually(() => expect(online()).toBeTruthy())
  await act(() => settled(1200))
  // What was loaded with the visit is still fresh enough, so mounting asks for nothing.
  expect(asked()).toBe(0)
  // While it is in sight, and when it is opened again.
  vi.setSystemTime(Date.now() + 6 * MINUTE)
  // Six minutes later the open page asks again by itself.
  await eventually(() => expect(asked()).toBe(1))
  await eventually(() => expect(online()).toBeTruthy())
  unmount()
  vi.setSystemTime(Date.now() + 6 * MINUTE)
  show()
  await eventually(() => expect(online()).toBeTruthy())
  // Leaves time for a surplus request, which would make the count 3.
  await act(() => settled(1200))
  expect(asked()).toBe(2)
})

test('a chat whose first load has failed is complete with the next one, and says no more that it is not', async () => {
  const hub = await visitClan({chatLines: 1})
  // Loaded before the chat is mounted, so there are lines to show when the room's own load fails.
  // That brings the bar instead of the full failure state.
  await hub.dispatch(getClanChatLatestMessages())
  hub.next('/clans/chat/v2', {status: 500, times: 3})
  render(
    <Provider store={hub}>
      <ClanChat onClose={() => {}} />
    </Provider>,
  )
  await screen.findByText('Some messages could not be loaded.', {}, SLOW)
  // Sent past the room's own load: the bar follows the store, so a success from elsewhere removes
  // it too.
  await act(() => hub.dispatch(getClanChatLatestMessages()))
  expect(screen.queryByText('Some messages could not be loaded.')).toBeNull()
})

test('an announcement is refused, posted, edited after a question, and deleted', async () => {
  const {clan, dispatch, read} = await showClan({as: 'coLeader'})
  const newest = () => clan.announcements.at(-1)!.content
  const field = () => screen.getByPlaceholderText<HTMLTextAreaElement>('What should the whole clan know?')
  act(() => void dispatch(showModal(MODAL_CLAN_ANNOUNCEMENTS)))
  await press('Write an announcement')
  // Eleven lines are more than an announcement may have.
  write(field(), Array(11).fill('Howl').join('\n'))
  await press('Post')
  await screen.findByText('The announcement has too many lines', {}, SLOW)
  await press('OK')
  // A refusal leaves the text in the field.
  expect(field().value).toContain('Howl')

  write(field(), 'Feast on Friday')
  await press('Post')
  await press(/Feast on Friday/)
  // The player's own announcement does not count as new.
  expect(read(hasNewClanAnnouncement)).toBe(false)
  // Two ways to leave an unsaved edit, each with a question. Choosing another announcement and
  // discarding keeps Friday; Escape and publishing stores Sunday.
  for (const [leave, answer, content] of [
    [() => press(/Welcome!/), 'Discard', 'Feast on Friday'],
    [() => fireEvent.keyDown(field(), {key: 'Escape'}), 'Publish', 'Feast on Sunday'],
  ] as const) {
    await press('Edit')
    write(field(), 'Feast on Sunday')
    await leave()
    await press(answer)
    await press(new RegExp(content))
    expect(newest()).toBe(content)
  }
  // The first press only brings up the question, the second one answers it.
  await press('Delete')
  await screen.findByText('Delete this announcement?')
  await press('Delete')
  await eventually(() => expect(newest()).not.toContain('Feast'))
})

test('an announcement that arrives late takes nothing away from the next one', async () => {
  const {clan, dispatch, next} = await showClan({as: 'coLeader'})
  const field = () => screen.getByPlaceholderText<HTMLTextAreaElement>('What should the whole clan know?')
  const contents = () => clan.announcements.map(({content}) => content)
  act(() => void dispatch(showModal(MODAL_CLAN_ANNOUNCEMENTS)))
  await press('Write an announcement')
  write(field(), 'Feast on Friday')
  // The delay leaves time to type the next text while the first is still on its way.
  next('/clans/announcements', {method: 'POST', delayMs: 150})
  await press('Post')
  write(field(), 'Bring a lantern')
  await eventually(() => expect(contents()).toContain('Feast on Friday'))
  // The server has the text before its answer reaches the client; this wait lets the answer
  // arrive, which must not empty the field.
  await act(() => settled(50))
  expect(field().value).toBe('Bring a lantern')
  await press('Post')
  await press(/Bring a lantern/)

  await press('Edit')
  write(field(), 'Bring two lanterns')
  // Long enough to open the other announcement and start editing it before this answer comes.
  next('/clans/announcements/edit', {delayMs: 500})
  await press('Publish')
  await press(/Feast on Friday/)
  await press('Edit')
  write(field(), 'Feast on Sunday')
  await eventually(() => expect(contents()).toContain('Bring two lanterns'))
  await act(() => settled(50))
  expect(field().value).toBe('Feast on Sunday')

  // Now the edit fails after the editor has been left. Once the error is dismissed, the editor is
  // back with the unsaved text.
  next('/clans/announcements/edit', {delayMs: 150, status: 500})
  await press('Publish')
  await press('Back')
  expect(screen.queryByPlaceholderText('What should the whole clan know?')).toBeNull()
  await screen.findByText('Something went wrong', {}, SLOW)
  await press('OK')
  expect(field().value).toBe('Feast on Sunday')
})

test('a member only reads the announcements', async () => {
  const {dispatch} = await showClan({})
  act(() => void dispatch(showModal(MODAL_CLAN_ANNOUNCEMENTS)))
  await screen.findByText(/Welcome!/, {}, SLOW)
  // With OK as the only button, there is no way to write, edit or delete.
  expect(screen.getAllByRole('button').map(button => button.textContent)).toEqual(['OK'])
})
