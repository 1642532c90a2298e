/** The loads resolve to whether they worked; none rejects. */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {AccountLeftError} from '~/base/errors'
import {Logger} from '~/base/logger'
import {reportFailure} from '~/base/modals'
import type {Operation} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import {ticketApi} from '~/support/tickets/api'
import {
  GuardianTicketChatMessage,
  type GuardianTicket,
  type TicketAnswers,
  type TicketReason,
} from '~/support/tickets/records'
import {showTicketRefusal} from '~/support/tickets/refusals'
import {
  autobanInfoSet,
  KEY_OPEN_TICKET,
  KEY_TICKET_CHATS,
  KEY_TICKETS,
  openTicketSet,
  optimisticTicketChats,
  preselectedMessagesSet,
  ticketChat,
  ticketChatLoaded,
  ticketFormVersionSet,
  ticketsSet,
} from '~/support/tickets/state'

type Attempt = Operation<Promise<boolean>>
const openTickets = inOrder()
const allTickets = inOrder()
const orders = new Map<string, ReturnType<typeof inOrder>>()
/** Each ticket and each chat has its own: a late answer about one says nothing about another. */
function orderOf(what: string) {
  const order = orders.get(what) ?? inOrder()
  orders.set(what, order)
  return order
}

export const getGuardianTicketFormVersion = (): Attempt => dispatch =>
  succeeds(async () => {
    const formVersion = await ticketApi.getGuardianTicketFormVersion()
    dispatch(ticketFormVersionSet({formVersion}))
  })

export const getAllGuardianTickets = (): Attempt => dispatch =>
  succeeds(() => allTickets(ticketApi.getGuardianTickets(), guardianTickets => dispatch(ticketsSet({guardianTickets}))))

export const getOpenGuardianTicket = (): Attempt => (dispatch, getState) =>
  succeeds(() =>
    openTickets(ticketApi.getGuardianTickets({status: 'OPEN'}), ([guardianTicket]) => {
      const previous = KEY_OPEN_TICKET(getState())
      dispatch(openTicketSet({guardianTicket}))
      // The verdict on an appeal may have changed the ban.
      if (previous?.isAppeal && previous.id !== guardianTicket?.id) void succeeds(() => dispatch(getAndSetPlayer(true)))
    }),
  )

export const getAutobanInfo = (): Attempt => dispatch =>
  succeeds(async () => dispatch(autobanInfoSet({autobanInfo: await ticketApi.getAutobanInfo()})))

export const getPreselectedMessages = (): Attempt => dispatch =>
  succeeds(async () => {
    const preselectedMessages = await ticketApi.getPreselectedMessages()
    dispatch(preselectedMessagesSet({preselectedMessages}))
  })

/** Resolves to the new ticket, or to nothing once the player has been told why there is none. */
export const createGuardianTicket =
  (
    reason: TicketReason,
    answers: TicketAnswers = {},
    onDone?: (ticket: GuardianTicket, isAwaited: boolean) => unknown,
  ): Operation<Promise<GuardianTicket | undefined>> =>
  async (dispatch, getState) => {
    const hasForm = answers.reportReason || answers.appealReason
    const change = carryOut({
      id: `create ticket ${JSON.stringify(answers)}`,
      request: () =>
        openTickets(
          hasForm
            ? ticketApi.createGuardianTicketWithForm({reason, ...answers})
            : ticketApi.createGuardianTicket({reason}),
          // `onDone` stores it. Loads that were asked for before do not know of it.
          () => undefined,
        ),
      reload: getOpenGuardianTicket(),
      hasHappened: (before, now) => !!KEY_OPEN_TICKET(now) && KEY_OPEN_TICKET(now)?.id !== KEY_OPEN_TICKET(before)?.id,
      onDone(answer, isAwaited) {
        if (answer) dispatch(openTicketSet({guardianTicket: answer}))
        return onDone?.(KEY_OPEN_TICKET(getState())!, isAwaited)
      },
    })
    try {
      await dispatch(change)
      return KEY_OPEN_TICKET(getState())
    } catch (error) {
      Logger.logFailure(error)
      if (!(error instanceof AccountLeftError))
        dispatch(reportFailure(showTicketRefusal(error, answers.reportedPlayerUsername)))
      return undefined
    }
  }

/** Keeps the list and the menu, which lie below the chat, in step with it. */
const spreadStatus =
  (ticket: GuardianTicket): Operation =>
  (dispatch, getState) => {
    const listed = KEY_TICKETS(getState())
    if (listed.some(({id, status}) => id === ticket.id && status !== ticket.status))
      dispatch(ticketsSet({guardianTickets: listed.map(old => (old.id === ticket.id ? ticket : old))}))
    const openTicket = KEY_OPEN_TICKET(getState())
    if (ticket.isOpen && !openTicket) dispatch(openTicketSet({guardianTicket: ticket}))
    if (ticket.isClosed && openTicket?.id === ticket.id) void dispatch(getOpenGuardianTicket())
  }

const getGuardianTicket =
  (ticketId: string): Attempt =>
  dispatch =>
    succeeds(() =>
      orderOf(`ticket ${ticketId}`)(ticketApi.getGuardianTickets({ticketId}), ([ticket]) => {
        dispatch(ticketChatLoaded({ticketId, news: {ticket}}))
        if (ticket) dispatch(spreadStatus(ticket))
      }),
    )

type Chat = ReturnType<typeof ticketApi.getGuardianTicketChatMessages>
const takeChat =
  (ticketId: string, request: Chat, onOvertaken?: Operation<unknown>): Operation<Chat> =>
  dispatch =>
    orderOf(`chat ${ticketId}`)(
      request,
      messages => dispatch(ticketChatLoaded({ticketId, news: {messages}})),
      onOvertaken && (() => dispatch(onOvertaken)),
    )

const getGuardianTicketChatMessages =
  (ticketId: string): Attempt =>
  dispatch =>
    succeeds(() => dispatch(takeChat(ticketId, ticketApi.getGuardianTicketChatMessages({ticketId}))))

/** Shows the message at once. It is gone again when it could not be sent. */
export const sendGuardianTicketChatMessage =
  (ticketId: string, content: string): Attempt =>
  (dispatch, getState) => {
    const reload = getGuardianTicketChatMessages(ticketId)
    const countIn = (chats: ReturnType<typeof KEY_TICKET_CHATS>) =>
      chats[ticketId]?.messages?.filter(line => !line.msgAuthorGuardianUsername && line.content === content).length ?? 0
    const countBefore = countIn(KEY_TICKET_CHATS(getState()))
    const creationTime = new Date().toISOString()
    const message = new GuardianTicketChatMessage({content, creationTime, delivery: 'sending'})
    const send = carryOut({
      id: `ticket ${ticketId}: ${content}`,
      request: () => dispatch(takeChat(ticketId, ticketApi.sendGuardianTicketChatMessage({ticketId, content}), reload)),
      reload,
      hasHappened: (before, now) => countIn(KEY_TICKET_CHATS(now)) > countIn(KEY_TICKET_CHATS(before)),
    })
    return dispatch(
      optimisticTicketChats.change(
        chats => {
          if (countIn(chats) > countBefore) return chats
          const chat = chats[ticketId]
          return {...chats, [ticketId]: {...chat, messages: [message, ...(chat?.messages ?? [])]}}
        },
        send,
        {storesAnswer: true},
      ),
    )
  }

export const loadTicketChat =
  (ticketId: string): Attempt =>
  async (dispatch, getState) => {
    const [hasTicket, hasChat] = await Promise.all([
      dispatch(getGuardianTicket(ticketId)),
      dispatch(getGuardianTicketChatMessages(ticketId)),
    ])
    // A ticket that does not exist has no chat to load.
    return hasTicket && (hasChat || !ticketChat(ticketId)(getState()).ticket)
  }

/** The ticket may have been closed since the last poll. After a sign-out none is open, and nothing is requested. */
export const onTicketChatLeft = (): Operation => (dispatch, getState) => {
  if (KEY_OPEN_TICKET(getState())) void dispatch(getOpenGuardianTicket())
}

/** A guardian has written in a ticket, or closed it. */
export const onTicketChanged =
  (ticketId: string | undefined): Operation<Promise<unknown>> =>
  (dispatch, getState) =>
    Promise.all([
      dispatch(getAllGuardianTickets()),
      dispatch(getOpenGuardianTicket()),
      ticketId && ticketChat(ticketId)(getState()).ticket && dispatch(loadTicketChat(ticketId)),
    ])

/** Asks the server when the loaded list lacks it, as it does right after the start. */
export const isOwnTicket =
  (ticketId: string): Attempt =>
  async (dispatch, getState) => {
    const isListed = () => KEY_TICKETS(getState()).some(({id}) => id === ticketId)
    if (!isListed()) await dispatch(getAllGuardianTickets())
    return isListed()
  }
