/** Reading and writing in the chats of a game. */
import {showError} from '~/base/modals'
import {set, type Operation, type Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {currentGame} from '~/game/connection/currentGame'
import {connection} from '~/game/connection/socket'
import {sendToSome} from '~/game/chat/addressed'
import {draftOf, fullScreenChatInfo, silence, teamChat} from '~/game/chat/state'
import {inOneLine, isNewLine, pasteRefusal} from '~/game/chat/typed'
import {
  sendToBanditChat,
  sendToLobbyChat,
  sendToPublicChat,
  sendToWerewolvesChat,
  sendToZombieChat,
} from '~/game/operations/chat'
import type {ChatButton, ChatMessage} from '~/game/records/chatMessage'
import {lostLineRemoved, publicChatFilterSet} from '~/game/state/chats'
import {
  KEY_BUFFERED_CHAT_MESSAGES,
  KEY_WRITING_REFUSED,
  chatShownSet,
  messageBufferSet,
  writingRefusedSet,
} from '~/game/state/chatView'
import {game} from '~/game/state/slice'
import {publicChatFilterActive} from '~/game/state/queries/chat'
import {tutorialChatButtonPressed} from '~/game/tutorial/operations'
import {featureFlag} from '~/settings/featureFlags/state'
import type {ChatType} from '~/ui/chat/ids'
import {ChatMessageFilter} from '~/ui/chat/messageFilter'
import {trackSpam} from '~/ui/chat/operations'
import {plainText} from '~/ui/chat/systemWords'
import {KEY_SPAM_PROTECTION_SECONDS} from '~/ui/chat/state'
import {getLocalizedMessage} from '~/ui/chat/systemTexts'

const sayers: {readonly [Type in ChatType]?: (msg: string) => Operation<unknown>} = {
  LOBBY: sendToLobbyChat,
  ZOMBIE: sendToZombieChat,
  BANDIT: sendToBanditChat,
  WEREWOLF: sendToWerewolvesChat,
}
const keep =
  (type: ChatType, text: string): Operation =>
  (dispatch, getState) => {
    dispatch(messageBufferSet({messageBuffer: {...KEY_BUFFERED_CHAT_MESSAGES(getState()), [draftOf(type)]: text}}))
  }

const sayIn = (type: ChatType) => teamChat(type)?.say ?? sayers[type] ?? sendToPublicChat

/** Sends what is written in the current chat. What cannot be sent now stays in the field. */
export const sendWritten = (): Operation => (dispatch, getState) => {
  const {chatType} = fullScreenChatInfo(getState())
  if (silence(getState()) || KEY_SPAM_PROTECTION_SECONDS(getState())) return
  const msg = ChatMessageFilter.removeNotAllowedChars(KEY_BUFFERED_CHAT_MESSAGES(getState())[draftOf(chatType)])
  // What waits for a line may come when nobody is to hear it any more.
  if (msg && !connection.isConnected()) return void dispatch(showError(strings.game_error_game_connection_lost))
  dispatch(keep(chatType, ''))
  if (!msg) return
  dispatch(sayIn(chatType)(msg))
  dispatch(trackSpam())
}
/** For a line that was lost with the connection. */
export const sendAgain =
  (line: ChatMessage): Operation =>
  (dispatch, getState) => {
    const {addressee, msg = ''} = line
    // Two players may also write to each other while the village sleeps.
    const reason = line.isPrivateMessage ? undefined : silence(getState())
    if (reason) return void dispatch(showError(strings[reason]))
    if (!connection.isConnected()) return void dispatch(showError(strings.game_error_game_connection_lost))
    dispatch(lostLineRemoved({line}))
    if (addressee) return void dispatch(sendToSome(addressee, msg))
    dispatch(sayIn(fullScreenChatInfo(getState()).chatType)(msg))
  }

const wordsOf = (line: ChatMessage) => {
  const message = getLocalizedMessage(line)
  return message ? plainText(message) : (line.msg ?? '')
}

/** Time to read it. It lies over the way back to the vote. */
const REFUSAL_MS = 5000
let stopRefusal = () => {}

const refuse =
  (reason: TextKey | undefined): Operation =>
  (dispatch, getState) => {
    stopRefusal()
    if (reason !== KEY_WRITING_REFUSED(getState())) dispatch(writingRefusedSet({reason}))
    if (reason) stopRefusal = currentGame().after(REFUSAL_MS, () => dispatch(writingRefusedSet({reason: undefined})))
  }

/** The field has changed. */
export const write =
  (text: string): Operation =>
  (dispatch, getState) => {
    const {chatType, chats} = fullScreenChatInfo(getState())
    const old = KEY_BUFFERED_CHAT_MESSAGES(getState())[draftOf(chatType)]
    const isGuarded = featureFlag('reworkedSpamProtectionActive')(getState())
    const reason = isGuarded ? pasteRefusal(old, text, () => chats.map(wordsOf)) : undefined
    dispatch(refuse(reason))
    if (reason) return
    if (isNewLine(old, text)) dispatch(sendWritten())
    else dispatch(keep(chatType, inOneLine(text)))
  }

/** The one button that the public chat itself has takes its filter away; all others are answers in the tutorial. */
export const pressChatButton =
  (button: ChatButton): Operation =>
  (dispatch, getState) => {
    if (publicChatFilterActive(getState())) dispatch(publicChatFilterSet())
    else dispatch(tutorialChatButtonPressed(button))
  }

/** The seat that a name in the chat has led to, for a moment. */
const KEY_POINTED_SEAT = game.key<number>('pointed-seat')
const seatPointedAt = game.on<{gridIdx?: number}>('GAME_POINT_AT_SEAT', (state, {gridIdx}) =>
  set(state, KEY_POINTED_SEAT, gridIdx),
)
export const isPointedAt =
  (gridIdx: number): Query<boolean> =>
  state =>
    KEY_POINTED_SEAT(state) === gridIdx
const POINTING_MS = 2500
let stop = () => {}
/** Out of the chat, if it lies over the seats, to whoever has said something. */
export const showSeat =
  (gridIdx: number): Operation =>
  dispatch => {
    stop()
    dispatch(chatShownSet({show: false}))
    dispatch(seatPointedAt({gridIdx}))
    stop = currentGame().after(POINTING_MS, () => dispatch(seatPointedAt()))
  }
