/** The clan's chat. What is stored may change during every request, so it is read again after each. */
import {askedSinceChange, inOrder, latest, succeeds} from '~/base/answers'
import {carryOut, UnknownOutcomeError} from '~/base/carryOut'
import {timeout} from '~/base/loads'
import {showError, showOnFailure} from '~/base/modals'
import {UNCHANGED, type Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {clanApi} from '~/clans/api'
import {attempt, forClan, type Attempt} from '~/clans/operations/ownClan'
import {ClanChatMessage, isFullPage, mergeLatestPage, type ClanChat} from '~/clans/records/chat'
import {
  chatIsCurrentSet,
  chatSet,
  historyLoadingSet,
  KEY_CLAN_CHAT,
  optimisticChat,
  pinnedMessagesSet,
  KEY_CLAN_CHAT_HAS_OLDER,
  KEY_CLAN_CHAT_HISTORY_LOADING,
  KEY_CLAN_CHAT_PINNED_MESSAGES,
  KEY_CLAN_CHAT_FILTER_PINNED,
} from '~/clans/state/chat'
import {ownClanId} from '~/clans/state/clan'
import type {Delivery} from '~/core/records/delivery'
import type {Emoji} from '~/core/records/emoji'
import {emojisById} from '~/core/state/catalogue'
import {ownPlayerId} from '~/core/state/ownPlayer'

const storeLatestPage =
  (page: ClanChat): Operation =>
  (dispatch, getState) => {
    const stored = KEY_CLAN_CHAT(getState()) ?? []
    // A chat that has begun is never empty again: the server has only nothing to tell at the moment.
    if (!page.length && stored.length) return
    const {messages, keptOlder} = mergeLatestPage(stored, page)
    dispatch(chatSet({messages, hasOlder: keptOlder ? KEY_CLAN_CHAT_HAS_OLDER(getState()) : isFullPage(page)}))
  }

const latestPages = inOrder()
const newestLoad = latest()
const lines = askedSinceChange()

export const getClanChatLatestMessages = (): Attempt => async (dispatch, getState) => {
  const request = lines.ask(() => clanApi.getClanChat({emojisById: emojisById(getState())}))
  const loading = succeeds(() => dispatch(forClan(request, page => dispatch(storeLatestPage(page)), latestPages)))
  await newestLoad(loading, isCurrent => dispatch(chatIsCurrentSet({isCurrent})))
  return loading
}

/** Appends the next older page. Does nothing while one is loading or when there is none. */
export const getClanChatHistory = (): Attempt => async (dispatch, getState) => {
  const oldest = KEY_CLAN_CHAT(getState())?.at(-1)?.date
  if (!oldest || !KEY_CLAN_CHAT_HAS_OLDER(getState()) || KEY_CLAN_CHAT_HISTORY_LOADING(getState())) return true
  const append = (page: ClanChat) => {
    const chat = KEY_CLAN_CHAT(getState())
    if (chat?.at(-1)?.date === oldest) dispatch(chatSet({messages: [...chat, ...page], hasOlder: isFullPage(page)}))
  }
  dispatch(historyLoadingSet({loading: true}))
  const hasLoaded = await succeeds(() =>
    dispatch(forClan(clanApi.getClanChat({oldest, emojisById: emojisById(getState())}), append)),
  )
  dispatch(historyLoadingSet({loading: false}))
  return hasLoaded
}

const changeChat =
  (change: (chat: ClanChat | undefined) => ClanChat | undefined): Operation =>
  (dispatch, getState) =>
    void dispatch(chatSet({messages: change(KEY_CLAN_CHAT(getState())), hasOlder: UNCHANGED}))

/** Shows the message at once. When it cannot be sent, it stays in the chat with a mark. */
export const addChatMessageForClan =
  (msg: string | undefined, emoji?: Emoji): Attempt =>
  async (dispatch, getState) => {
    const message = ClanChatMessage.newLocalMsg(msg, emoji, ownPlayerId(getState()))
    const {date} = message
    const isMessage = (line: ClanChatMessage) => !!line.delivery && line.date === date
    const mark = (delivery: Delivery) =>
      dispatch(changeChat(chat => chat?.map(line => (isMessage(line) ? line.copy({delivery}) : line))))

    dispatch(changeChat((chat = []) => [message, ...chat]))
    const send = carryOut({
      id: `clan message ${date}`,
      request: () =>
        dispatch(forClan(clanApi.addChatMessageForClan({msg: message.msg, date, emojiId: emoji?.id}), () => {})),
      reload: getClanChatLatestMessages(),
      hasHappened: (_, now) => !KEY_CLAN_CHAT(now)?.some(isMessage),
      onDone() {
        mark('sent')
        return dispatch(getClanChatLatestMessages())
      },
      isSilent: true,
    })
    return dispatch(
      attempt(() =>
        dispatch(send).catch(error => {
          mark(error instanceof UnknownOutcomeError ? 'unanswered' : 'failed')
          throw error
        }),
      ),
    )
  }

/** Sends an unsent message as a new one, unless it has arrived after all. */
export const resendClanChatMessage =
  (message: ClanChatMessage): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const load = showOnFailure(getClanChatLatestMessages(), showError(strings.friends_action_failed))
    if (!(await dispatch(load))) return
    if (!KEY_CLAN_CHAT(getState())?.includes(message)) return
    await dispatch(deleteChatMessageForClan(message))
    await dispatch(addChatMessageForClan(message.msg, message.emoji))
  }

export const getPinnedChatMessagesForClan = (): Attempt => async (dispatch, getState) =>
  !!KEY_CLAN_CHAT_PINNED_MESSAGES(getState()) || dispatch(loadPinnedMessages())

const loadPinnedMessages = (): Attempt => (dispatch, getState) => {
  const request = lines.ask(() => clanApi.getPinnedClanChatMessages({emojisById: emojisById(getState())}))
  return succeeds(() => dispatch(forClan(request, messages => dispatch(pinnedMessagesSet({messages})))))
}

/** Loads the pinned messages again if they are shown, and otherwise the next time they are. */
export const refreshPinnedMessages = (): Operation<Promise<void>> => async (dispatch, getState) => {
  if (KEY_CLAN_CHAT_FILTER_PINNED(getState())) await dispatch(loadPinnedMessages())
  else dispatch(pinnedMessagesSet({}))
}

interface MessageChange {
  readonly what: string
  readonly apply: (chat: ClanChat) => ClanChat
  readonly request: (message: {date: string}) => Promise<void>
  /** Is given the message as the server has it now. */
  readonly hasHappened: (message: ClanChatMessage | undefined) => boolean
  readonly next?: Operation<unknown>
}
/** Shows at once. The page that ends with the message tells whether it is still there, and pinned. */
const changeMessage = ({date}: ClanChatMessage, {what, apply, request, hasHappened, next}: MessageChange): Attempt => {
  const send: Operation<Promise<unknown>> = (dispatch, getState) =>
    dispatch(
      carryOut({
        id: `${what} clan message ${date}`,
        queue: `clan message ${date}`,
        request: () => dispatch(forClan(request({date}), () => {})),
        reload: async () => {
          const oldest = new Date(Date.parse(date) + 1).toISOString()
          const page = await clanApi.getClanChat({oldest, emojisById: emojisById(getState())})
          return page.find(line => line.date === date)
        },
        hasHappened: (_before, _now, message) => hasHappened(message),
        onDone() {
          lines.changed()
          dispatch(changeChat(chat => chat && apply(chat)))
          if (next) void dispatch(next)
          return dispatch(refreshPinnedMessages())
        },
      }),
    )
  return optimisticChat.change(apply, attempt(send), {storesAnswer: true})
}

export const deleteChatMessageForClan = (message: ClanChatMessage): Attempt => {
  const apply = (chat: ClanChat) => chat.filter(line => line.date !== message.date)
  if (message.delivery) return optimisticChat.change(apply, () => Promise.resolve())
  const request = clanApi.deleteChatMessageForClan
  return changeMessage(message, {what: 'delete', apply, request, hasHappened: now => !now})
}

/** The server adds a line about the pin. A page read at once may be older than the pin, and would undo it here. */
const PIN_SETTLES_MS = 1000
const readChatAfterPin = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const clanId = ownClanId(getState())
  await timeout(PIN_SETTLES_MS)
  if (clanId !== ownClanId(getState())) return
  await Promise.all([dispatch(getClanChatLatestMessages()), dispatch(refreshPinnedMessages())])
}

/** Pins a message, or unpins a pinned one. */
export const pinChatMessageForClan = (message: ClanChatMessage): Attempt => {
  const isPinned = !message.isPinned
  return changeMessage(message, {
    what: isPinned ? 'pin' : 'unpin',
    apply: chat => chat.map(line => (line.date === message.date ? line.copy({isPinned}) : line)),
    request: clanApi.pinChatMessageForClan,
    hasHappened: now => now?.isPinned === isPinned,
    next: readChatAfterPin(),
  })
}
