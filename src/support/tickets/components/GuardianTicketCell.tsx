/*
 * Draws one ticket as a card with its kind, a line of its details, its time and its status.
 * Pressing the card pushes the chat screen for that ticket. The title and the navigation are
 * exported too, so they can be used without the card.
 */
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET} from '~/base/screenIds'
import {chatTimeText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {GuardianTicket} from '~/support/tickets/records'
import {Card} from '~/ui/layout/Card'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

export const ticketTitle = (ticket: GuardianTicket) =>
  ticket.isAppeal ? strings.ticket_appeal_type : strings.ticket_report_type

/**
 * Only the id travels with the navigation, not the ticket itself. A ticket without an id passes an
 * empty string.
 */
export const openTicketChat = ({id = ''}: GuardianTicket) =>
  NavigationService.push(SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET, {ticketId: id})

export function GuardianTicketCell({ticket}: {readonly ticket: GuardianTicket}) {
  const {look} = useTheme()
  const statusColor = ticket.isOpen ? look.success : look.muted
  // An empty appeal text falls through to the report text, which `??` would not do. When both are
  // empty, the `!!` below leaves the line out instead of rendering a bare string outside a text
  // element.
  const details = ticket.appealDetails || ticket.reportDetails
  return (
    <Card onPress={() => void openTicketChat(ticket)} testID="ticket" style={styles.cell}>
      <Picture name={ticket.isAppeal ? 'support_appeal' : 'support_report'} size={48} />
      <View style={styles.words}>
        <ThemedText variant="heading">{ticketTitle(ticket)}</ThemedText>
        {!!details && <ThemedText numberOfLines={1}>{details}</ThemedText>}
        {!!ticket.creationTime && (
          <ThemedText variant="small" secondary>
            {chatTimeText(ticket.creationTime)}
          </ThemedText>
        )}
        <ThemedText variant="caption" style={{color: statusColor}}>
          {ticket.isOpen ? strings.ticket_open_status : strings.ticket_closed_status}
        </ThemedText>
      </View>
      <ThemedIcon name="chevron-right" size={14} disabled />
    </Card>
  )
}

/**
 * `minWidth: 0` lets the column become narrower than its words, so long details are cut to one
 * line and do not push the chevron out of the row.
 */
const styles = StyleSheet.create({
  cell: {flexDirection: 'row', alignItems: 'center', gap: 12},
  words: {flex: 1, minWidth: 0},
})
