/** Private chats: the device keeps them, the server hands over what is new. */
import {carryOut, UnknownOutcomeError} from '~/base/carryOut'
import {shareLoad} from '~/base/loads'
import {showAlert, showError, showOnFailure} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {sendWhileAwaited} from '~/base/resend'
import {SCREEN_PRIVATE_CHAT} from '~/base/screenIds'
import type {Dispatch, Operation, RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {askedSinceChange, forAccount, succeeds} from '~/base/answers'
import {checkAndRequestNotificationPermission} from '~/core/operations/notificationPermission'
import type {Delivery} from '~/core/records/delivery'
import type {Emoji} from '~/core/records/emoji'
import {emojisById} from '~/core/state/catalogue'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {friendApi} from '~/friends/api'
import {openFriendsDrawer} from '~/friends/operations/drawer'
import {
  KEY_PARTNERS_IN_SIGHT,
  KEY_PRIVATE_CHATS,
  KEY_UNREAD_PRIVATE_MESSAGES,
  partnerInSight,
  privateChatSet,
  sendingEnded,
  sendingStarted,
  unreadSet,
} from '~/friends/state/privateChat'
import type {Friend} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {idOf, mergeMessages, PrivateChatMessage} from '~/friends/records/privateChatMessage'
import {updateStoredChat, loadStoredChat, updateStoredUnreadCounts} from '~/friends/storage/privateChatStorage'
import {isSmallWindow} from '~/platform/checks'

type Messages = readonly PrivateChatMessage[]
const chats = askedSinceChange()
const emojisOf = (state: RootState) => emojisById(state)

/** Beside the drawer in large windows, on a screen of its own in small ones. A request opens the chat with the other side. */
export const openPrivateChat =
  (friend: Friend | FriendRequest | undefined): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const partner = friend instanceof FriendRequest ? friend.otherSide(ownPlayerId(getState())) : friend
    if (!partner) return
    if (isSmallWindow()) await NavigationService.push(SCREEN_PRIVATE_CHAT, {friendId: partner.id})
    else dispatch(openFriendsDrawer(partner.id))
  }

/** While a chat is in sight, what its partner writes counts as read. Returns what ends that. */
export const keepRead =
  (friendId: string): Operation<() => void> =>
  dispatch => {
    dispatch(partnerInSight({friendId, isInSight: true}))
    void dispatch(updatePrivateChats([]))
    return () => void dispatch(partnerInSight({friendId, isInSight: false}))
  }

/** Changes the chat on the device as it stands when its turn comes, and shows it if it has been opened by then. */
const change =
  (friendId: string, how: (messages: Messages) => Messages): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const id = ownPlayerId(getState())
    if (!id) return
    const messages = await forAccount(updateStoredChat(id, friendId, emojisOf(getState()), how))
    if (KEY_PRIVATE_CHATS(getState())[friendId]) dispatch(privateChatSet({friendId, messages}))
  }

/** Shows what the device has kept, and adds what the server knows. */
export const loadPrivateChat =
  (friendId: string): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      const messages = await forAccount(loadStoredChat(ownPlayerId(getState()) ?? '', friendId, emojisOf(getState())))
      dispatch(privateChatSet({friendId, messages}))
      const sent = await chats.ask(() => friendApi.getPrivateChat({friendId, emojisById: emojisOf(getState())}))
      // An unsent line has arrived after all if the server knows it.
      const arrived = new Set(sent.map(idOf))
      const isCurrent = (line: PrivateChatMessage) => !line.delivery || !arrived.has(idOf(line))
      if (sent.length) await dispatch(change(friendId, old => mergeMessages(old.filter(isCurrent), sent)))
    })

/** A message comes once, and must be counted once. */
const receiveNew = shareLoad((dispatch: Dispatch, getState: () => RootState) =>
  succeeds(async () =>
    dispatch(updatePrivateChats(await friendApi.getPrivateChats({emojisById: emojisOf(getState())}))),
  ),
)
/** Fetches what is new, from everybody. */
export const loadNewPrivateMessages = (): Operation<Promise<boolean>> => receiveNew

/** Puts each message into the chat with its author, and counts those that nobody has seen. */
export const updatePrivateChats =
  (messages: Messages): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      const id = ownPlayerId(getState())
      const from = (author: string) => messages.filter(({authorId}) => authorId === author)
      const authors = [...new Set(messages.map(({authorId}) => authorId))].filter(author => author !== undefined)
      if (!id) return
      await Promise.all(authors.map(author => dispatch(change(author, old => mergeMessages(from(author), old)))))
      const unread = await forAccount(
        updateStoredUnreadCounts(id, counts => {
          const more = Object.fromEntries(authors.map(author => [author, (counts[author] ?? 0) + from(author).length]))
          const seen = KEY_PARTNERS_IN_SIGHT(getState())
          return Object.fromEntries(Object.entries({...counts, ...more}).filter(([author]) => !seen.includes(author)))
        }),
      )
      const known = KEY_UNREAD_PRIVATE_MESSAGES(getState())
      dispatch(unreadSet({unread}))
      const hasMore = Object.entries(unread).some(([author, count]) => count > (known[author] ?? 0))
      if (hasMore) void dispatch(checkAndRequestNotificationPermission())
    })

const ONLY_FRIENDS = 'player has friend request message disabled'
/** Shows the line at once. False when it was not sent: it then stays in the chat with a mark. */
export const sendPrivateChatMessage =
  (
    msg: string | undefined,
    emoji: Emoji | undefined,
    authorId: string,
    friendId: string,
  ): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const date = new Date().toISOString()
    const message = new PrivateChatMessage({msg, emoji, authorId, date, delivery: 'sending'})
    const keep = (delivery?: Delivery) =>
      dispatch(change(friendId, messages => mergeMessages([message.copy({delivery})], messages)))
    const send = carryOut({
      id: `private message ${date}`,
      request: () =>
        friendApi.sendPrivateChats({
          targetId: friendId,
          msg,
          date,
          emojiId: emoji?.id,
          emojisById: emojisOf(getState()),
        }),
      reload: loadPrivateChat(friendId),
      hasHappened: (_, now) =>
        !!KEY_PRIVATE_CHATS(now)[friendId]?.some(line => !line.delivery && idOf(line) === idOf(message)),
      async onDone(news) {
        await keep()
        void dispatch(updatePrivateChats(news ?? []))
      },
      isSilent: true,
    })
    dispatch(sendingStarted({friendId, message}))
    const wasSent = await succeeds(() =>
      dispatch(send).catch(async error => {
        if (String(error?.message).toLowerCase().includes(ONLY_FRIENDS))
          dispatch(showAlert({msg: strings.private_chat_error}))
        if (ownPlayerId(getState()) === authorId)
          await keep(error instanceof UnknownOutcomeError ? 'unanswered' : 'failed')
        throw error
      }),
    )
    dispatch(sendingEnded({message}))
    return wasSent
  }

/** Sends an unsent line as a new one, unless it has arrived after all. */
export const resendPrivateChatMessage =
  (friendId: string, message: PrivateChatMessage): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const load = showOnFailure(loadPrivateChat(friendId), showError(strings.friends_action_failed))
    if (!(await dispatch(load))) return
    const isUnsent = KEY_PRIVATE_CHATS(getState())[friendId]?.some(
      line => line.delivery && idOf(line) === idOf(message),
    )
    if (!isUnsent) return
    await dispatch(deletePrivateChatMessage(friendId, message))
    await dispatch(sendPrivateChatMessage(message.msg, message.emoji, message.authorId ?? '', friendId))
  }

export const deletePrivateChatMessage =
  (friendId: string, message: PrivateChatMessage): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      // The server's copy would come back with the next load, so an own line goes only once the server has agreed.
      const isOnServer = message.authorId !== friendId && !message.delivery
      const request = () => friendApi.deletePrivateChatMessage({message, friendId})
      if (isOnServer) await dispatch(sendWhileAwaited(request, {reload: undefined}))
      chats.changed()
      const {authorId, date, msg} = message
      await dispatch(
        change(friendId, messages =>
          messages.filter(line => !(line.authorId === authorId && line.date === date && line.msg === msg)),
        ),
      )
    })
