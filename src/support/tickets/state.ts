import {slice} from '~/base/store'
import type {AutobanInfo, GuardianTicket, GuardianTicketChatMessage} from '~/support/tickets/records'

const tickets = slice('guardianTickets')
/** Above 0, tickets are written with the form. */
const GUARDIAN_TICKET_FORM_VERSION = tickets.key('guardian-ticket-form-version', -1)
const ALL_GUARDIAN_TICKETS = tickets.key<readonly GuardianTicket[]>('all-guardian-tickets', [])
const OPEN_GUARDIAN_TICKET = tickets.key<GuardianTicket>('open-guardian-ticket')
/** The ticket whose chat is shown. Answers about any other are dropped. */
const CURRENT_GUARDIAN_TICKET_ID = tickets.key<string>('current-guardian-ticket-id')
const CURRENT_GUARDIAN_TICKET = tickets.key<GuardianTicket>('current-guardian-ticket')
/** Newest first. */
const GUARDIAN_TICKET_CHAT_MESSAGES = tickets.key<readonly GuardianTicketChatMessage[]>(
  'guardian-ticket-chat-messages',
  [],
)
const AUTOBAN_INFO = tickets.key<AutobanInfo>('autoban-info')
/** Chat logs as HTML, which the guardians have chosen to explain a ban. */
const PRESELECTED_MESSAGES = tickets.key<readonly string[]>('preselected-messages')

export const SET_GUARDIAN_TICKET_FORM_VERSION = tickets.sets('SET_GUARDIAN_TICKET_FORM_VERSION', {
  formVersion: GUARDIAN_TICKET_FORM_VERSION,
})
export const SET_GUARDIAN_TICKETS = tickets.sets('SET_GUARDIAN_TICKETS', {guardianTickets: ALL_GUARDIAN_TICKETS})
export const SET_OPEN_GUARDIAN_TICKET = tickets.sets('SET_OPEN_GUARDIAN_TICKET', {guardianTicket: OPEN_GUARDIAN_TICKET})
export const ticketChatOpened = tickets.sets('GUARDIAN_TICKET_CHAT_OPENED', {
  ticketId: CURRENT_GUARDIAN_TICKET_ID,
  guardianTicket: CURRENT_GUARDIAN_TICKET,
  chatMessages: GUARDIAN_TICKET_CHAT_MESSAGES,
})
export const SET_CURRENT_GUARDIAN_TICKET = tickets.sets('SET_CURRENT_GUARDIAN_TICKET', {
  guardianTicket: CURRENT_GUARDIAN_TICKET,
})
export const SET_GUARDIAN_TICKET_CHAT_MESSAGES = tickets.sets('SET_GUARDIAN_TICKET_CHAT_MESSAGES', {
  chatMessages: GUARDIAN_TICKET_CHAT_MESSAGES,
})
export const SET_AUTOBAN_INFO = tickets.sets('SET_AUTOBAN_INFO', {autobanInfo: AUTOBAN_INFO})
export const SET_PRESELECTED_MESSAGES = tickets.sets('SET_PRESELECTED_MESSAGES', {
  preselectedMessages: PRESELECTED_MESSAGES,
})

export const guardianTicketsSelectors = {
  guardianTicketFormVersion: GUARDIAN_TICKET_FORM_VERSION,
  guardianTickets: ALL_GUARDIAN_TICKETS,
  openGuardianTicket: OPEN_GUARDIAN_TICKET,
  currentGuardianTicketId: CURRENT_GUARDIAN_TICKET_ID,
  currentGuardianTicket: CURRENT_GUARDIAN_TICKET,
  guardianTicketChatMessages: GUARDIAN_TICKET_CHAT_MESSAGES,
  autobanInfo: AUTOBAN_INFO,
  preselectedMessages: PRESELECTED_MESSAGES,
}
