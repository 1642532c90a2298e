/** Messages between two players. They are lines of the public chat that only those two receive. */
import {showModal} from '~/base/modals'
import {update, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {sendToSome} from '~/game/chat/addressed'
import {connection} from '~/game/connection/socket'
import {MODAL_PRIVATE_CHAT} from '~/game/dialogIds'
import type {ChatMessage} from '~/game/records/chatMessage'
import {KEY_PUBLIC_CHAT} from '~/game/state/chats'
import {sameValues, type Table} from '~/game/state/lists'
import {playerById} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import {ChatMessageFilter} from '~/ui/chat/messageFilter'
import {trackSpam} from '~/ui/chat/operations'

/**
 * Names the other player both for the dialog and for sending. `isSoulbinderChat` decides which
 * command carries the message; the lines of both kinds are found in the same way.
 */
export interface PrivateChat {
  readonly targetPlayerId: string
  readonly isSoulbinderChat?: boolean | undefined
}

/** A new list on every call: read it with `sameItems`. */
export const privateLinesWith =
  (targetPlayerId: string): Query<readonly ChatMessage[]> =>
  state => {
    const selfId = ownPlayerId(state)
    // An own line is told by its receiver, one of the other player by writer and receiver
    // together. With p0 as oneself and p3 as target, p0 to p3 and p3 to p0 pass, while p3 to p5
    // does not. Ordinary public lines have no receiver and drop out.
    return KEY_PUBLIC_CHAT(state).filter(({authorId, msgArgs}) => {
      const receiverId = msgArgs?.otherPlayerId
      return authorId === selfId ? receiverId === targetPlayerId : authorId === targetPlayerId && receiverId === selfId
    })
  }

/** The newest line that has been read, by its writer. */
const KEY_READ_LINES = game.key<Table<string>>('private-chats-read', {}, sameValues)
/**
 * Replaces the entry of this one writer and keeps those of the others.
 */
export const privateChatRead = game.on<{playerId: string; lineId: string}>(
  'GAME_PRIVATE_CHAT_READ',
  (state, {playerId, lineId}) => update(state, KEY_READ_LINES, read => ({...read, [playerId]: lineId})),
)
export const newestLineFrom =
  (playerId: string): Query<string | undefined> =>
  state => {
    const selfId = ownPlayerId(state)
    // Searches from the end, so it relies on new lines being added there. Undefined if this player
    // has written nothing to oneself.
    return KEY_PUBLIC_CHAT(state).findLast(
      ({authorId, msgArgs}) => authorId === playerId && msgArgs?.otherPlayerId === selfId,
    )?.id
  }
/**
 * Compares ids, not times. For somebody who has never written, both sides are undefined and
 * nothing is unread; after that, any newer line has another id than the one stored.
 */
export const hasUnreadFrom =
  (playerId: string): Query<boolean> =>
  state =>
    newestLineFrom(playerId)(state) !== KEY_READ_LINES(state)[playerId]

export const openPrivateChat =
  ({targetPlayerId, isSoulbinderChat = false}: PrivateChat): Operation =>
  (dispatch, getState) => {
    // A player who is not found gives a title without a name; the dialog opens all the same.
    const name = playerById(targetPlayerId)(getState())?.username ?? ''
    dispatch(
      showModal(MODAL_PRIVATE_CHAT, {
        title: strings.formatString(strings.assassins_conference_private_chat_title, name),
        targetPlayerId,
        isSoulbinderChat,
      }),
    )
  }

/** False without a connection: the caller keeps the text. */
export const sendPrivateChatMessage =
  ({targetPlayerId, isSoulbinderChat}: PrivateChat, text: string): Operation<boolean> =>
  dispatch => {
    // Comes before everything else, so that a refused message leaves no line and is not passed to
    // `trackSpam`.
    if (!connection.isConnected()) return false
    const msg = ChatMessageFilter.removeNotAllowedChars(text)
    const command = isSoulbinderChat ? 'soulbinder-private-msg' : 'game-chat-private-msg'
    // Text of which the filter leaves nothing is not sent, yet the result is true, so the caller
    // may empty its field. The result of `sendToSome` is not needed: the connection was checked
    // just above.
    if (msg) dispatch(sendToSome({command, targetPlayerId}, msg))
    dispatch(trackSpam())
    return true
  }
