import {act, game, passSeconds} from '~/gallery/gameSteps'
import {press, row, step, type} from '~/gallery/steps'
import {openPrivateChat} from '~/game/chat/privateChat'
import {gameModalIds} from '~/game/dialogIds'

const day = game({phase: 'day-discussion', day: 2, settings: {dayPrivateChatEnabled: true}})
const open = step(({dispatch, seats}) => dispatch(openPrivateChat({targetPlayerId: seats[2]!.id})))
const ask = act(1, 'game-chat-private-msg', id => ({msg: 'Whom do you suspect?', targetPlayerId: id(3)}))

export const rows = [
  row(gameModalIds.MODAL_PRIVATE_CHAT, 'empty', day, open),
  row(gameModalIds.MODAL_PRIVATE_CHAT, 'answered', day, ask, passSeconds(5), open),
  row(
    gameModalIds.MODAL_ROW_CHAT,
    'typed',
    game({phase: 'day-discussion', settings: {isRowWars: true}}),
    press('common_ok', 'row_chat_title'),
    type('chat_type_message', 'Let us all vote for 7'),
  ),
]
