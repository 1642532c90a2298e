/** Lines of the public chat that only some players read. Like all own lines they stand there at once, and say so if they were lost. */
import type {Operation, RootState} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {connection} from '~/game/connection/socket'
import {stringKeys} from '~/game/protocol/systemLines'
import {
  ChatMessage,
  PARAM_ALPHA_WEREWOLF_GROWL,
  PARAM_INSTIGATOR_CHAT,
  PARAM_SECT_LEADER_MSG,
  PARAM_COLUMN_CHAT,
  PARAM_ROW_CHAT,
  type Addressee,
} from '~/game/records/chatMessage'
import {send} from '~/game/send'
import {publicChatLineAdded} from '~/game/state/chats'
import {ownRowOrColumn, teamsAreColumns} from '~/game/state/queries/bonds'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playerById} from '~/game/state/queries/people'

const TEAM_MARKS = {
  'alpha-werewolf-growl': PARAM_ALPHA_WEREWOLF_GROWL,
  'instigator-msg': PARAM_INSTIGATOR_CHAT,
  'sect-leader-msg': PARAM_SECT_LEADER_MSG,
}
/** What makes the line look like the server's copy of it. */
function marksFor(state: RootState, addressee: Addressee) {
  if (addressee.command === 'game-chat-row-msg')
    return {msgArgs: {[teamsAreColumns(state) ? PARAM_COLUMN_CHAT : PARAM_ROW_CHAT]: ownRowOrColumn(state)}}
  if (!('targetPlayerId' in addressee)) return {msgArgs: {[TEAM_MARKS[addressee.command]]: true}}
  const {command, targetPlayerId} = addressee
  const name = playerById(targetPlayerId)(state)?.getUsernameWithGridIndex() ?? ''
  const reader = {[stringKeys.PARAM_PLAYER]: {[stringKeys.PARAM_PLAYER_USERNAME]: name}}
  return command === 'whisper-to-player'
    ? {msgKey: stringKeys.STRING_GAME_ROLE_CARD_ABILITY_WHISPER_USED_TO, msgArgs: reader}
    : {msgKey: stringKeys.STRING_GAME_PRIVATE_MESSAGE_TO, msgArgs: {...reader, otherPlayerId: targetPlayerId}}
}

/** False without a connection: the caller keeps the text. */
export const sendToSome =
  (addressee: Addressee, msg: string): Operation<boolean> =>
  (dispatch, getState) => {
    if (!connection.isConnected()) return false
    const state = getState()
    const line = ChatMessage.createPreliminary(msg, ownPlayerId(state), selfIsAlive(state))
    dispatch(publicChatLineAdded({chatMessage: line.copy({...marksFor(state, addressee), addressee})}))
    return 'targetPlayerId' in addressee
      ? send(addressee.command, {msg, targetPlayerId: addressee.targetPlayerId})
      : send(addressee.command, {msg})
  }
