import {slice} from '~/base/store'
import type {AutobanInfo, GuardianTicket, GuardianTicketChatMessage} from '~/support/tickets/records'

const tickets = slice('guardianTickets')
/** Above 0, tickets are written with the form. */
export const KEY_TICKET_FORM_VERSION = tickets.key('guardian-ticket-form-version', -1)
export const KEY_TICKETS = tickets.key<readonly GuardianTicket[]>('all-guardian-tickets', [])
export const KEY_OPEN_TICKET = tickets.key<GuardianTicket>('open-guardian-ticket')
/** The ticket whose chat is shown. Answers about any other are dropped. */
export const KEY_CURRENT_TICKET_ID = tickets.key<string>('current-guardian-ticket-id')
export const KEY_CURRENT_TICKET = tickets.key<GuardianTicket>('current-guardian-ticket')
/** Newest first. Absent until the chat has been loaded. */
export const KEY_TICKET_CHAT_MESSAGES = tickets.key<readonly GuardianTicketChatMessage[]>(
  'guardian-ticket-chat-messages',
)
export const KEY_AUTOBAN_INFO = tickets.key<AutobanInfo>('autoban-info')
/** Chat logs as HTML, which the guardians have chosen to explain a ban. */
export const KEY_PRESELECTED_MESSAGES = tickets.key<readonly string[]>('preselected-messages')

export const ticketFormVersionSet = tickets.sets('SET_GUARDIAN_TICKET_FORM_VERSION', {
  formVersion: KEY_TICKET_FORM_VERSION,
})
export const ticketsSet = tickets.sets('SET_GUARDIAN_TICKETS', {guardianTickets: KEY_TICKETS})
export const openTicketSet = tickets.sets('SET_OPEN_GUARDIAN_TICKET', {guardianTicket: KEY_OPEN_TICKET})
export const ticketChatOpened = tickets.sets('GUARDIAN_TICKET_CHAT_OPENED', {
  ticketId: KEY_CURRENT_TICKET_ID,
  guardianTicket: KEY_CURRENT_TICKET,
  chatMessages: KEY_TICKET_CHAT_MESSAGES,
})
export const currentTicketSet = tickets.sets('SET_CURRENT_GUARDIAN_TICKET', {
  guardianTicket: KEY_CURRENT_TICKET,
})
export const ticketChatMessagesSet = tickets.sets('SET_GUARDIAN_TICKET_CHAT_MESSAGES', {
  chatMessages: KEY_TICKET_CHAT_MESSAGES,
})
export const autobanInfoSet = tickets.sets('SET_AUTOBAN_INFO', {autobanInfo: KEY_AUTOBAN_INFO})
export const preselectedMessagesSet = tickets.sets('SET_PRESELECTED_MESSAGES', {
  preselectedMessages: KEY_PRESELECTED_MESSAGES,
})
