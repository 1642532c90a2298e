/*
 * Lists the tickets held in the store, one cell each, while useLoad runs the operation that
 * fetches them.
 */
import {useQuery} from '~/base/react'
import {SCREEN_GUARDIAN_TICKETS_ALL_TICKETS} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {GuardianTicketCell} from '~/support/tickets/components/GuardianTicketCell'
import {getAllGuardianTickets} from '~/support/tickets/operations'
import {KEY_TICKETS} from '~/support/tickets/state'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'

export function GuardianTicketsAllTicketsScreen() {
  const load = useLoad(getAllGuardianTickets())
  // Starts as an empty list, so before the first answer it looks the same as having no tickets.
  // LoadState therefore gets the load as well as the two flags taken from the length. Tickets from
  // an earlier visit count as data.
  const tickets = useQuery(KEY_TICKETS)
  return (
    <Screen
      id={SCREEN_GUARDIAN_TICKETS_ALL_TICKETS}
      panel
      header={<Navbar title={strings.guardian_tickets_all} />}
      scrolls
    >
      <LoadState
        load={load}
        hasData={tickets.length > 0}
        failedTitle={strings.guardian_tickets_load_failed}
        isEmpty={!tickets.length}
        empty={<EmptyState picture="support_tickets" text={strings.guardian_ticket_no_tickets_found} />}
      >
        {tickets.map(ticket => (
          <GuardianTicketCell key={ticket.id} ticket={ticket} />
        ))}
      </LoadState>
    </Screen>
  )
}
