/*
 * Shows the chat of one ticket and lets the player write while the ticket is open. Loading,
 * polling and coming back all run loadTicketChat, whose result is read from the store under the
 * ticket's id. A sent message goes the same way through the store, so the list and the composer
 * both follow ticketChat. When the screen goes away, onTicketChatLeft is dispatched.
 */
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {config} from '~/base/config'
import {showAlert, showError, showOnFailure} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useIsInFront, useWhenBack} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {ticketTitle} from '~/support/tickets/components/GuardianTicketCell'
import {GuardianTicketMessageCell} from '~/support/tickets/components/GuardianTicketMessageCell'
import {answersText} from '~/support/tickets/form'
import {
  getGuardianTicketFormVersion,
  loadTicketChat,
  onTicketChatLeft,
  sendGuardianTicketChatMessage,
} from '~/support/tickets/operations'
import {GuardianTicketChatMessage, type GuardianTicket} from '~/support/tickets/records'
import {KEY_TICKET_FORM_VERSION, ticketChat} from '~/support/tickets/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {ChatMessageFilter} from '~/ui/chat/messageFilter'
import {trackSpam} from '~/ui/chat/operations'
import {WriteChatMessageComponent} from '~/ui/chat/WriteChatMessageComponent'
import {Card} from '~/ui/layout/Card'
import {KeyboardAvoidingViewPadded} from '~/ui/layout/layout'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'

const MAX_LENGTH = 1999

interface Props {
  readonly route: {readonly params: {readonly ticketId: string}}
}

export function GuardianTicketsSingleTicketScreen({route}: Props) {
  const {ticketId} = route.params
  const dispatch = useDispatch()
  const load = useLoad(loadTicketChat(ticketId))
  const {ticket, messages} = useQuery(ticketChat(ticketId))
  const isInFront = useIsInFront()
  // Polling needs a known ticket that is not closed and a screen in front. It goes on when just
  // the messages failed to load, so a later poll can fill them in.
  const isPolled = isInFront && !!ticket && !ticket.isClosed

  // The interval ends when the ticket closes, when another screen covers this one or when the id
  // changes. The config counts in seconds, the timer in milliseconds.
  useEffect(() => {
    if (!isPolled) return
    const timer = setInterval(
      () => void dispatch(loadTicketChat(ticketId)),
      config.pollGuardianTicketChatInSeconds * 1000,
    )
    return () => clearInterval(timer)
  }, [isPolled, ticketId, dispatch])
  // Polling pauses while the screen is covered, so coming back loads at once instead of after a
  // full interval.
  useWhenBack(load.reload)
  // The inner function is the cleanup and runs when the screen goes away. It catches a verdict
  // that came after the last poll.
  useEffect(() => () => dispatch(onTicketChatLeft()), [dispatch])

  return (
    <Screen
      id={SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET}
      panel
      width={640}
      header={
        <Navbar title={ticket ? ticketTitle(ticket) : strings.guardian_tickets_title} withBorder>
          {ticket && <AnswersButton ticket={ticket} />}
        </Navbar>
      }
    >
      <LoadState
        load={load}
        hasData={!!ticket && !!messages}
        failedTitle={strings.guardian_ticket_load_failed}
        isEmpty={!ticket}
        empty={<EmptyState picture="state_no_results" text={strings.guardian_ticket_not_found} />}
      >
        {ticket && (
          <KeyboardAvoidingViewPadded style={styles.fill}>
            <Messages ticket={ticket} chat={messages ?? []} />
            {ticket.isOpen && <Composer ticketId={ticketId} />}
          </KeyboardAvoidingViewPadded>
        )}
      </LoadState>
    </Screen>
  )
}

function AnswersButton({ticket}: {readonly ticket: GuardianTicket}) {
  const dispatch = useDispatch()
  const formVersion = useQuery(KEY_TICKET_FORM_VERSION)
  useEffect(() => {
    // A notification leads here without passing the menu.
    if (formVersion < 0) void dispatch(getGuardianTicketFormVersion())
  }, [formVersion, dispatch])
  // Hidden while the version is unknown (-1), when there is no form (0), and for a ticket that
  // carries no reason from the form.
  if (formVersion <= 0 || !(ticket.appealReason || ticket.reportReason)) return null
  const show = () =>
    dispatch(
      showAlert({
        title: strings.ticket_form_info,
        msg: answersText(ticket),
        positiveBtnText: strings.common_ok,
      }),
    )
  return <MainButton medium noBorder isAccent title={strings.ticket_form_info} onPress={show} />
}

/**
 * A line made up for display and never stored. It needs an author, since a message without one
 * counts as the player's own.
 */
const closingLine = ({closingGuardianUsername, closureTime}: GuardianTicket) =>
  new GuardianTicketChatMessage({
    content: strings.formatString(strings.ticket_closed, closingGuardianUsername ?? strings.system),
    creationTime: closureTime,
    msgAuthorGuardianUsername: `[${strings.system}]`,
  })

/**
 * The chat comes newest first, so the closing line goes in front and ends up last when the order
 * is turned. A closed chat of c, b, a is drawn as a, b, c, closing line.
 */
function Messages({ticket, chat}: {ticket: GuardianTicket; chat: readonly GuardianTicketChatMessage[]}) {
  const messages = ticket.isClosed ? [closingLine(ticket), ...chat] : chat
  // Keys are counted from the oldest line, so a new message at the end leaves the keys of the
  // others as they were.
  const lines = messages.toReversed().map((message, index) => ({key: String(index), message}))
  if (!lines.length) return <EmptyState picture="support_guardian" text={strings.guardian_ticket_no_messages} />
  return (
    <List
      items={lines}
      keyOf={line => line.key}
      sticksToEnd
      padding={12}
      accessibilityLabel={strings.chat_label}
      draw={line => <GuardianTicketMessageCell chatMessage={line.message} />}
    />
  )
}

/** Holds the unsent text itself, so that typing renders no message. */
function Composer({ticketId}: {readonly ticketId: string}) {
  const dispatch = useDispatch()
  const [draft, setDraft] = useState('')
  // Messages are newest first and the player's own have no author, so the first match is the
  // latest own text.
  const newest = useQuery(
    state => ticketChat(ticketId)(state).messages?.find(line => !line.msgAuthorGuardianUsername)?.content,
  )
  const [lastNewest, setLastNewest] = useState(newest)
  // Compares during rendering instead of in an effect, so the field is emptied before the old
  // draft can be seen. Storing the new value first ends the repetition.
  if (newest !== lastNewest) {
    setLastNewest(newest)
    // It has arrived after all, although it had come back into the field.
    if (newest === draft) setDraft('')
  }
  // The field is emptied before the request, so the player can go on typing. On failure the text
  // returns above whatever was typed since: Hello and a later Bye become two lines, Hello first.
  // Text that is blank after filtering is not sent.
  const send = async (typed: string) => {
    const content = ChatMessageFilter.removeNotAllowedChars(typed).trim()
    if (!content) return
    setDraft('')
    const message = sendGuardianTicketChatMessage(ticketId, content)
    if (await dispatch(showOnFailure(message, showError(strings.guardian_ticket_send_failed)))) dispatch(trackSpam())
    else setDraft(typedSince => (typedSince ? `${content}\n${typedSince}` : content))
  }
  return (
    <Card style={styles.composer}>
      <WriteChatMessageComponent
        currentChatMessage={draft}
        chatMessageChanged={setDraft}
        sendChatMessage={send}
        placeholder={strings.chat_type_message}
        maxLength={MAX_LENGTH}
        autoFocus={false}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  fill: {flex: 1, minHeight: 0},
  composer: {padding: 6, marginHorizontal: 10, marginBottom: 12, borderRadius: 29},
})
