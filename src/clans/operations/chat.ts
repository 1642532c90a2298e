/** The clan's chat. What is stored may change during every request, so it is read again after each. */
import {inOrder, succeeds} from '~/base/answers'
import {timeout} from '~/base/loads'
import type {Operation} from '~/base/store'
import {clanApi} from '~/clans/api'
import {attempt, forClan, type Attempt} from '~/clans/operations/ownClan'
import {ClanChatMessage, isFullPage, mergeLatestPage, type ClanChat} from '~/clans/records/chat'
import {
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

export const getClanChatLatestMessages = (): Attempt => (dispatch, getState) => {
  const request = clanApi.getClanChat({emojisById: emojisById(getState())})
  return succeeds(() => dispatch(forClan(request, page => dispatch(storeLatestPage(page)), latestPages)))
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

/** Shows the message at once. When it cannot be sent it is gone again, and the player is told. */
export const addChatMessageForClan =
  (msg: string | undefined, emoji?: Emoji): Attempt =>
  (dispatch, getState) => {
    const local = ClanChatMessage.newLocalMsg(msg, emoji, ownPlayerId(getState()))
    const withLocal = (chat: ClanChat) => (chat.some(({date}) => date === local.date) ? chat : [local, ...chat])
    const keepLocal = () =>
      dispatch(
        chatSet({messages: withLocal(KEY_CLAN_CHAT(getState()) ?? []), hasOlder: KEY_CLAN_CHAT_HAS_OLDER(getState())}),
      )
    const send = attempt(() =>
      dispatch(
        forClan(clanApi.addChatMessageForClan({msg: local.msg, date: local.date, emojiId: emoji?.id}), () => {
          keepLocal()
          return dispatch(getClanChatLatestMessages())
        }),
      ),
    )
    return dispatch(optimisticChat.change(withLocal, send, {storesAnswer: true}))
  }

export const getPinnedChatMessagesForClan = (): Attempt => async (dispatch, getState) =>
  !!KEY_CLAN_CHAT_PINNED_MESSAGES(getState()) || dispatch(loadPinnedMessages())

const loadPinnedMessages = (): Attempt => (dispatch, getState) => {
  const request = clanApi.getPinnedClanChatMessages({emojisById: emojisById(getState())})
  return succeeds(() => dispatch(forClan(request, messages => dispatch(pinnedMessagesSet({messages})))))
}

/** Loads the pinned messages again if they are shown, and otherwise the next time they are. */
export const refreshPinnedMessages = (): Operation<Promise<void>> => async (dispatch, getState) => {
  if (KEY_CLAN_CHAT_FILTER_PINNED(getState())) await dispatch(loadPinnedMessages())
  else dispatch(pinnedMessagesSet({}))
}

export const deleteChatMessageForClan = ({date}: ClanChatMessage) =>
  optimisticChat.change(
    chat => chat.filter(line => line.date !== date),
    attempt(dispatch =>
      dispatch(forClan(clanApi.deleteChatMessageForClan({date}), () => dispatch(refreshPinnedMessages()))),
    ),
  )

/** The server adds a line about the pin. A page read at once may be older than the pin, and would undo it here. */
const PIN_SETTLES_MS = 1000
const readChatAfterPin = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const clanId = ownClanId(getState())
  await timeout(PIN_SETTLES_MS)
  if (clanId !== ownClanId(getState())) return
  await Promise.all([dispatch(getClanChatLatestMessages()), dispatch(refreshPinnedMessages())])
}

/** Pins a message, or unpins a pinned one. */
export const pinChatMessageForClan =
  ({date, isPinned}: ClanChatMessage): Attempt =>
  async dispatch => {
    const hasChanged = await dispatch(
      optimisticChat.change(
        chat => chat.map(line => (line.date === date ? line.copy({isPinned: !isPinned}) : line)),
        attempt(() =>
          dispatch(forClan(clanApi.pinChatMessageForClan({date}), () => dispatch(refreshPinnedMessages()))),
        ),
      ),
    )
    if (hasChanged) void dispatch(readChatAfterPin())
    return hasChanged
  }
