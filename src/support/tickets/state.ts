import {optimistic} from '~/base/optimistic'
import {slice, update, type Query} from '~/base/store'
import type {AutobanInfo, GuardianTicket, GuardianTicketChatMessage} from '~/support/tickets/records'

const tickets = slice('guardianTickets')
/** Above 0, tickets are written with the form. */
export const KEY_TICKET_FORM_VERSION = tickets.key('guardian-ticket-form-version', -1)
export const KEY_TICKETS = tickets.key<readonly GuardianTicket[]>('all-guardian-tickets', [])
export const KEY_OPEN_TICKET = tickets.key<GuardianTicket>('open-guardian-ticket')
interface TicketChat {
  /** Absent when there is no such ticket. */
  readonly ticket?: GuardianTicket | undefined
  /** Newest first. Absent until they have been loaded. */
  readonly messages?: readonly GuardianTicketChatMessage[]
}
const NOT_LOADED: TicketChat = {}
/** Those that have been opened, by their tickets' ids. Several can lie on each other. */
export const KEY_TICKET_CHATS = tickets.key<Readonly<Record<string, TicketChat>>>('chats', {})
export const optimisticTicketChats = optimistic(tickets, KEY_TICKET_CHATS)
export const ticketChat =
  (ticketId: string): Query<TicketChat> =>
  state =>
    optimisticTicketChats.shown(state)[ticketId] ?? NOT_LOADED
export const KEY_AUTOBAN_INFO = tickets.key<AutobanInfo>('autoban-info')
/** Chat logs as HTML, which the guardians have chosen to explain a ban. */
export const KEY_PRESELECTED_MESSAGES = tickets.key<readonly string[]>('preselected-messages')

export const ticketFormVersionSet = tickets.sets('SET_GUARDIAN_TICKET_FORM_VERSION', {
  formVersion: KEY_TICKET_FORM_VERSION,
})
export const ticketsSet = tickets.sets('SET_GUARDIAN_TICKETS', {guardianTickets: KEY_TICKETS})
export const openTicketSet = tickets.sets('SET_OPEN_GUARDIAN_TICKET', {guardianTicket: KEY_OPEN_TICKET})
export const ticketChatLoaded = tickets.on<{ticketId: string; news: TicketChat}>(
  'GUARDIAN_TICKET_CHAT_LOADED',
  (state, {ticketId, news}) =>
    update(state, KEY_TICKET_CHATS, chats => ({...chats, [ticketId]: {...chats[ticketId], ...news}})),
)
export const autobanInfoSet = tickets.sets('SET_AUTOBAN_INFO', {autobanInfo: KEY_AUTOBAN_INFO})
export const preselectedMessagesSet = tickets.sets('SET_PRESELECTED_MESSAGES', {
  preselectedMessages: KEY_PRESELECTED_MESSAGES,
})
