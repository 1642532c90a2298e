/*
 * Tests the tickets from the client's operations and screens through to the server's code, which
 * runs in the same process. The hub serves as the store and also gives access to the server's
 * world, where tests set bans, levels and the clock. Time passes by shifting that clock, after
 * which the client must ask again to notice a change. Single answers can be replaced with hub.next
 * to play failures and delays. The last test checks the rules of the form alone, without the hub.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react'
import {beforeEach, expect, test} from 'vitest'
import {DAY, MINUTE} from '~/base/durations'
import {KEY_ALERT} from '~/base/modals'
import {Provider} from '~/base/react'
import {accountLeft} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {GuardianTicketUtils, missingAnswer, type FormRules, type TicketForm} from '~/support/tickets/form'
import {
  createGuardianTicket,
  getAllGuardianTickets,
  isOwnTicket,
  loadTicketChat,
  onTicketChanged,
  sendGuardianTicketChatMessage,
} from '~/support/tickets/operations'
import {GuardianTicketsSingleTicketScreen} from '~/support/tickets/screens/GuardianTicketsSingleTicketScreen'
import {KEY_OPEN_TICKET, KEY_TICKETS, ticketChat} from '~/support/tickets/state'
import {READY_PLAYER, VETERAN} from '../../../server/auth/accounts.ts'
import {banByHand} from '../../../server/core/bans.ts'
import {villagers} from '../../../server/core/villagers.ts'
import {visitHub, type Hub} from '../../../tests/visitHub'

let hub: Hub
// Each test gets its own hub, so clock shifts, bans and prepared answers need no undoing at its
// end.
beforeEach(async () => {
  hub = await visitHub()
})
/**
 * Resolves to the new ticket, or to undefined when it was refused.
 */
const report = (reportedPlayerUsername?: string) =>
  hub.dispatch(createGuardianTicket('REPORT', {reportReason: 'CLAN', reportDetails: 'Rude', reportedPlayerUsername}))
const appeal = () => hub.dispatch(createGuardianTicket('APPEAL', {appealReason: 'UNBAN', appealDetails: 'Sorry'}))
const refusal = () => hub.read(KEY_ALERT)?.msg
/**
 * Newest first, as in the store; a message without a guardian's name is the player's own.
 */
const authors = (ticketId: string) =>
  hub.read(ticketChat(ticketId)).messages?.map(line => line.msgAuthorGuardianUsername ?? 'self') ?? []
const showChat = (ticketId: string) =>
  render(
    <Provider store={hub}>
      <GuardianTicketsSingleTicketScreen route={{params: {ticketId}}} />
    </Provider>,
  )
/**
 * Lets a minute pass, after which the guardian's reply is there, and then tells the client that
 * the ticket has changed.
 */
function awaitGuardian(ticketId: string) {
  hub.world.clockShift += MINUTE
  return hub.dispatch(onTicketChanged(ticketId))
}

test('an appeal is answered with the proofs, and its verdict lifts the ban', async () => {
  banByHand(hub.world, {proof: '<p>rude</p>'})
  // The ban was made on the server, so the client has to load the player before it knows of it.
  await hub.dispatch(getAndSetPlayer(true))
  expect(hub.read(KEY_PLAYER)?.bannedUntilTime).toBeDefined()
  const {id} = (await appeal())!
  await hub.dispatch(loadTicketChat(id))
  await awaitGuardian(id)
  // The reply by Isolde stands before the player's appeal because the newest comes first.
  expect(authors(id)).toEqual(['Isolde', 'self'])
  expect(hub.read(ticketChat(id)).messages![0]?.gameLogsChatHTML).toBe('<p>rude</p>')

  await hub.dispatch(sendGuardianTicketChatMessage(id, 'I will be kind'))
  await awaitGuardian(id)
  expect([hub.read(ticketChat(id)).ticket?.status, hub.read(KEY_OPEN_TICKET)]).toEqual(['CLOSED', undefined])
  // The player is loaded again apart from the awaited operation, hence the waiting.
  await waitFor(() => expect(hub.read(KEY_PLAYER)?.bannedUntilTime).toBeUndefined())
  expect(await hub.dispatch(sendGuardianTicketChatMessage(id, 'One more thing'))).toBe(false)
})

test('every refusal is told in its own words', async () => {
  // The array is filled from left to right, so the alert is read after the attempt has ended. Each
  // attempt must give undefined and leave its own text.
  const expectRefusal = async (attempt: Promise<unknown>, text: string) =>
    expect([await attempt, refusal()]).toEqual([undefined, expect.stringContaining(text)])
  await expectRefusal(appeal(), strings.guardian_tickets_error_cannot_appeal_not_banned)
  await expectRefusal(report('Maren'), strings.cannot_report_yourself)
  await expectRefusal(report('Zzyzx'), 'no player called Zzyzx')
  // A ban with this reason refuses both kinds: a report because the player is banned, an appeal
  // with the hint to write to the support address.
  banByHand(hub.world, {reason: 'SUICIDE'})
  await expectRefusal(report(), strings.guardian_tickets_error_can_only_appeal_banned)
  await expectRefusal(appeal(), 'write to help@')
  // Zero minutes end the ban, so that the refusals below have other causes.
  banByHand(hub.world, {minutes: 0})

  const path = '/guardianTickets/ticketWithForm'
  // This message matches no case of refusalText and gets the general text.
  hub.next(path, {body: {message: 'no ticket'}})
  await expectRefusal(report(), strings.guardian_tickets_error_ticket_creation)
  hub.next(path, {body: {code: 400, message: 'already-have-open-ticket'}})
  await expectRefusal(report(), strings.guardian_tickets_error_already_have_open_ticket)
  const {profile} = villagers(hub.world).find(READY_PLAYER.id)!
  // Checks the answer that comes from the data: the alert names level 2 as the least. The level is
  // put back afterwards so that the next ticket can succeed.
  profile.level = 1
  await report()
  expect(hub.read(KEY_ALERT)?.msg).toContain('level 2')
  profile.level = 2

  // Without answers the request goes to the path for tickets without a form, with the reason in
  // the query.
  expect(await hub.dispatch(createGuardianTicket('REPORT'))).toMatchObject({status: 'OPEN'})
  expect(hub.paths().at(-1)).toBe('POST /guardianTickets/tickets?reason=REPORT')
  // This time the server itself refuses, because the ticket just created is open.
  await expectRefusal(report(), strings.guardian_tickets_error_already_have_open_ticket)
})

/**
 * Unlike awaitGuardian it does not tell the client after the last minute, so the client still
 * takes the ticket for open. The tests that use it check how the closing is noticed.
 */
async function closeWith(ticketId: string, reply: string) {
  hub.world.clockShift += MINUTE
  await hub.dispatch(sendGuardianTicketChatMessage(ticketId, reply))
  hub.world.clockShift += MINUTE
}

test('whoever insults the guardian can write no ticket for a week', async () => {
  await closeWith((await report())!.id, 'Do something, you idiot')
  // The two line breaks in the pattern are the empty line that refusalText puts before the end
  // date.
  expect([await report(), refusal()]).toEqual([
    undefined,
    expect.stringMatching(/no tickets from you.*\n\nYou can write again on/),
  ])
  hub.world.clockShift += 7 * DAY
  expect(await report()).toMatchObject({status: 'OPEN'})
})

test('a ticket that was closed unnoticed is closed in the menu and the list once its chat is opened', async () => {
  const {id} = (await report())!
  // Fills the list while the ticket is still open, so that opening the chat has an outdated entry
  // to correct.
  await hub.dispatch(getAllGuardianTickets())
  await closeWith(id, 'Yesterday')
  await hub.dispatch(loadTicketChat(id))
  expect(hub.read(KEY_TICKETS)).toMatchObject([{status: 'CLOSED'}])
  await waitFor(() => expect(hub.read(KEY_OPEN_TICKET)).toBeUndefined())
})

test('a chat that could not be loaded at first appears with the next poll', async () => {
  const {id} = (await report())!
  // Three requests in a row fail, and finding the alert may take up to five seconds instead of the
  // library's usual one.
  hub.next(`/guardianTickets/ticketMessages/${id}`, {status: 500, times: 3})
  showChat(id)
  await screen.findByRole('alert', {}, {timeout: 5000})
  await act(() => hub.dispatch(loadTicketChat(id)))
  // The alert has gone, and the text field shows that the ticket was loaded and is open.
  expect([screen.queryByRole('alert'), screen.queryByRole('textbox')]).toEqual([null, expect.anything()])
})

test('leaving the chat finds a verdict that came after the last poll', async () => {
  banByHand(hub.world, {})
  await hub.dispatch(getAndSetPlayer(true))
  const {id} = (await appeal())!
  const {unmount} = showChat(id)
  await screen.findByRole('textbox')
  await closeWith(id, 'I will be kind')
  // Unmounting runs the screen's cleanup, the one thing here that can tell the client of the
  // verdict.
  unmount()
  await waitFor(() => expect(hub.read(KEY_PLAYER)?.bannedUntilTime).toBeUndefined())
  expect(hub.read(KEY_OPEN_TICKET)).toBeUndefined()
})

test("of two tickets' chats each shows its own, however late the answer; another player's is not found", async () => {
  const {id} = (await report())!
  // Delays the first load by 40 ms, so that the one started after it can finish earlier. Each
  // answer must still land under its own id.
  hub.next('/guardianTickets/tickets', {delayMs: 40})
  const slow = hub.dispatch(loadTicketChat(id))
  await hub.dispatch(loadTicketChat('ticket-99'))
  await slow
  expect([hub.read(ticketChat(id)).ticket?.id, authors(id)]).toEqual([id, ['self']])
  expect([hub.read(ticketChat('ticket-99')).ticket, authors('ticket-99')]).toEqual([undefined, []])

  // Another account signs in and asks for the same id. Neither the ticket nor its messages may
  // appear, including those loaded before.
  hub.dispatch(accountLeft())
  hub.signIn(hub.world.accounts.signIn(VETERAN.email, READY_PLAYER.password))
  await hub.dispatch(loadTicketChat(id))
  expect([hub.read(ticketChat(id)).ticket, authors(id), await hub.dispatch(isOwnTicket(id))]).toEqual([
    undefined,
    [],
    false,
  ])
})

test('a message that could not be sent comes back into the field', async () => {
  const {id} = (await report())!
  showChat(id)
  const field = await screen.findByRole<HTMLTextAreaElement>('textbox')
  // Just the sending fails; loading the messages still works.
  hub.next(`/guardianTickets/ticketMessages/${id}`, {method: 'POST', status: 500})
  fireEvent.change(field, {target: {value: 'A long story'}})
  fireEvent.click(screen.getByRole('button', {name: 'Send'}))
  await waitFor(() =>
    expect([hub.read(KEY_ALERT)?.msg, field.value]).toEqual([strings.guardian_ticket_send_failed, 'A long story']),
  )
})

/**
 * A form that lacks nothing, with details of exactly the 20 characters that are enough. Each row
 * below changes it or the rules in one respect.
 */
const complete: TicketForm = {
  inGameName: 'Maren',
  ackReadWarning: true,
  reason: GuardianTicketUtils.getReportReasons()[0],
  details: 'x'.repeat(20),
  reportedPlayerUsername: '',
  hasQuestions: false,
  questions: '',
}
// A row holds the changes to the form, the changes to the rules and the end of the expected key.
// The pair of rows with hasQuestions undefined shows that the same gap counts or not depending on
// asksForQuestions.
test.each<[Partial<TicketForm>, Partial<FormRules>, string | undefined]>([
  [{}, {}, undefined],
  [{inGameName: 'maren'}, {}, 'name'],
  [{ackReadWarning: false}, {}, 'warning'],
  [{reason: undefined}, {}, 'reason'],
  [{details: 'x'.repeat(19)}, {}, 'details'],
  [{hasQuestions: true, questions: 'Why?'}, {}, 'questions'],
  [{hasQuestions: undefined}, {}, 'has_questions'],
  [{hasQuestions: undefined}, {asksForQuestions: false}, undefined],
  [{}, {shouldAckAutobanInfo: true}, 'autoban'],
])('the form with %j under %j lacks: %s', (changes, rules, missing) => {
  const usualRules = {username: 'Maren', asksForQuestions: true, shouldAckAutobanInfo: false}
  // For a complete form the expected value stays undefined; otherwise name, for example, becomes
  // ticket_form_missing_name, the kind of key the form screen looks up in strings.
  expect(missingAnswer({...complete, ...changes}, {...usualRules, ...rules})).toBe(
    missing && `ticket_form_missing_${missing}`,
  )
})
