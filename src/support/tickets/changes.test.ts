/*
 * Describes two changes for the shared `testChanges`: creating a ticket and writing to the
 * guardian. Each names the operation, the request it makes, the load that fetches the same state
 * from the server, and the part of the state in which the change shows.
 */
import {
  createGuardianTicket,
  getOpenGuardianTicket,
  loadTicketChat,
  sendGuardianTicketChatMessage,
} from '~/support/tickets/operations'
import {KEY_OPEN_TICKET, ticketChat} from '~/support/tickets/state'
import {testChanges} from '../../../tests/changes'

const TICKET = 'ticket-1'
const report = () => createGuardianTicket('REPORT', {reportReason: 'CLAN', reportDetails: 'Rude'})

testChanges({
  'a support ticket': {
    change: report,
    request: 'POST /core/guardianTickets/ticketWithForm',
    load: getOpenGuardianTicket(),
    shows: state => KEY_OPEN_TICKET(state)?.id,
  },
  'a message to the guardian': {
    // The message needs an existing ticket, and its chat is loaded first so that the change starts
    // from a known list.
    async prepare(hub) {
      await hub.dispatch(report())
      await hub.dispatch(loadTicketChat(TICKET))
    },
    change: () => sendGuardianTicketChatMessage(TICKET, 'Last night'),
    request: `POST /core/guardianTickets/ticketMessages/${TICKET}`,
    load: loadTicketChat(TICKET),
    // The guardian answers meanwhile.
    shows: state =>
      ticketChat(TICKET)(state)
        .messages?.filter(line => !line.msgAuthorGuardianUsername)
        .map(({content}) => content),
  },
})
