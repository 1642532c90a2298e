/*
 * Lists the states in which the chat and its dialogs are displayed, as rows of a screen or dialog
 * id, a caption and the steps that lead there. The steps of a row build on one another: a game is
 * set up first, then lines are said, the chat is opened or time passes. Steps that several rows
 * need, or that take more than one dispatch, are declared above the list.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {act, game, kill, passSeconds} from '~/gallery/gameSteps'
import {filled, player, press, row, run, step, type, world} from '~/gallery/steps'
import {write} from '~/game/chat/operations'
import {openPrivateChat} from '~/game/chat/privateChat'
import {MODAL_PRIVATE_CHAT, MODAL_ROW_CHAT} from '~/game/dialogIds'
import {ChatMessage} from '~/game/records/chatMessage'
import {KEY_PUBLIC_CHAT, publicChatLineAdded, publicChatSet} from '~/game/state/chats'
import {connectionRestored} from '~/game/state/status'
import {chatShownSet} from '~/game/state/chatView'

const day = game({phase: 'day-discussion', day: 2, settings: {dayPrivateChatEnabled: true}})
/**
 * `seats` counts from zero, so this is the third seat.
 */
const open = step(({dispatch, seats}) => dispatch(openPrivateChat({targetPlayerId: seats[2]!.id})))
/**
 * The row 'answered' runs this before it opens the dialog, with five seconds in between.
 */
const ask = act(1, 'game-chat-private-msg', id => ({msg: 'Whom do you suspect?', targetPlayerId: id(3)}))

/** Said on a dead connection, so that the next history lacks it. */
const loseLine = step(({dispatch, getState}) => {
  // Taken before the own line is added. Read any later, it would contain that line, and nothing
  // would be lost.
  const chat = KEY_PUBLIC_CHAT(getState())
  const chatMessage = ChatMessage.createPreliminary('It must have been 7', ownPlayerId(getState()), true)
  dispatch(publicChatLineAdded({chatMessage}))
  // Must come before the history: own lines are compared with the first history after the
  // connection is back.
  dispatch(connectionRestored())
  dispatch(publicChatSet({chat}))
})

/**
 * The text in 'pasted too much' has 28 characters and is repeated six times, which makes 168, more
 * than the 151 that the chat's tests see refused. In 'a lost line' the chat is opened first and
 * the line is lost afterwards.
 */
export const rows = [
  // Festivals are counted from the first use of the catalogue, which `player` brings about.
  row(SCREEN_GAME, 'festival garland', player({gold: 100}), world('/clock', {days: 20}), game({role: 'werewolf'})),
  row(
    SCREEN_GAME,
    "the day's chat at night",
    game({role: 'seer', day: 2}),
    press(filled('chat_read', 'chat_tab_public')),
  ),
  row(
    SCREEN_GAME,
    'a censored line',
    day,
    run(chatShownSet({show: true})),
    act(3, 'game-chat-public-msg', {msg: 'Only an idiot would vote for me', pId: 'a'}),
    act(5, 'game-chat-public-msg', {msg: 'Then I am one', pId: 'b'}),
  ),
  row(
    SCREEN_GAME,
    'pasted too much',
    day,
    run(chatShownSet({show: true})),
    run(write('It must have been number 7. '.repeat(6))),
  ),
  row(SCREEN_GAME, 'a lost line', day, run(chatShownSet({show: true})), loseLine),
  row(SCREEN_GAME, 'writing at the end', game(), run(chatShownSet({show: true})), kill('WEREWOLF')),
  row(MODAL_PRIVATE_CHAT, 'empty', day, open),
  row(MODAL_PRIVATE_CHAT, 'answered', day, ask, passSeconds(5), open),
  row(
    MODAL_ROW_CHAT,
    'typed',
    game({phase: 'day-discussion', settings: {isRowWars: true}}),
    press('common_ok', 'row_chat_title'),
    type('chat_type_message', 'Let us all vote for 7'),
  ),
]
