/*
 * Describes the ticket requests: path, parameters and the reader that turns the answer into
 * records. Both ways of creating a ticket share one reader, which throws when the answer holds no
 * ticket. Reading a chat and writing to it share another, so a sent message is answered with the
 * chat itself.
 */
import {core, maybe, optional, ServerError} from '~/base/http/requests'
import {flag, isPlain, list, number, one, text} from '~/base/record'
import {AutobanInfo, GuardianTicket, GuardianTicketChatMessage} from '~/support/tickets/records'

/** The whole chat, newest first. */
const chat = list(one(GuardianTicketChatMessage))

/** A refusal may also come with status 200. */
const newTicket = {
  // An answer like {message: 'Too many tickets'} has no ticket id, so it becomes a ServerError
  // with status 400 and that message, and callers meet it in the same catch as other failures. An
  // answer that is no plain object gets the fallback text.
  fromObject(answer: unknown) {
    const ticket = GuardianTicket.fromObject(answer)
    if (ticket?.id) return ticket
    const {message, data} = isPlain(answer) ? answer : {}
    throw new ServerError(400, text.read(message) ?? 'The answer is no ticket', data)
  },
}

export const ticketApi = {
  getGuardianTicketFormVersion: core.get('/guardianTickets/formVersion', {}, number),
  getGuardianTickets: core.get('/guardianTickets/tickets', {ticketId: optional(text), status: optional(text)}, list(one(GuardianTicket))),
  createGuardianTicket: core.post('/guardianTickets/tickets', {reason: text}, newTicket, {query: ['reason']}),
  createGuardianTicketWithForm: core.post(
    '/guardianTickets/ticketWithForm',
    {
      reason: text,
      reportReason: optional(text),
      reportedInGame: optional(flag),
      reportDetails: optional(text),
      reportedPlayerUsername: optional(text),
      appealReason: optional(text),
      appealDetails: optional(text),
      questions: optional(text),
    },
    newTicket,
  ),
  getGuardianTicketChatMessages: core.get('/guardianTickets/ticketMessages/{ticketId}', {ticketId: text}, chat),
  sendGuardianTicketChatMessage: core.post('/guardianTickets/ticketMessages/{ticketId}', {ticketId: text, content: text}, chat),
  getAutobanInfo: core.get('/guardianTickets/autobanInfo', {}, maybe(AutobanInfo)),
  getPreselectedMessages: core.get('/guardianTickets/preselectedMessages', {}, maybe(list(text))),
}
