/** Roses between players: given, asked for, and mentioned in the chat. */
import {hideModal, showError, showModal} from '~/base/modals'
import {config} from '~/base/config'
import {type Operation, type RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {loadInventory} from '~/inventory/operations/inventory'
import {rosesSpent} from '~/inventory/state/inventory'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {Handler} from '~/game/connection/receive'
import {MODAL_CONSUME_ROSES} from '~/game/dialogIds'
import {stringKeys} from '~/game/protocol/systemLines'
import {ChatMessage, INFO_AUTHOR_ID} from '~/game/records/chatMessage'
import {send} from '~/game/send'
import {publicChatLineAdded, lobbyChatLineAdded, lobbySetupChatLineAdded} from '~/game/state/chats'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {playerById, playerIsAlive} from '~/game/state/queries/people'
import {gameIsRunning, gameStatusIsLobby, isDay} from '~/game/state/queries/status'
import * as roses from '~/game/state/roses'

const lineAbout = (key: string, playerId: string, amount: number, state: RootState) => {
  const player = playerById(playerId)(state)
  return (
    player &&
    new ChatMessage({
      authorId: INFO_AUTHOR_ID,
      msgKey: key,
      msgArgs: {
        [stringKeys.PARAM_PLAYER]: {[stringKeys.PARAM_PLAYER_USERNAME]: player.getUsernameWithGridIndex()},
        [stringKeys.PARAM_COUNT]: amount,
      },
    })
  )
}

/** Everybody sees what the living give by day. In the lobby and for spectators, who have no seat to see it on, a line tells of it. */
export const rosesGiven: Handler<'game-roses-given'> = (rose, state) => {
  const {fromPlayerId, targetPlayerId, amount, traded} = rose
  const own = ownPlayerId(state)
  const isLobby = gameStatusIsLobby(state)
  const isShown = (playerIsAlive(fromPlayerId)(state) && isDay(state)) || own === fromPlayerId || own === targetPlayerId
  const added = isShown ? roses.rosesForPlayerReceivedInGame(rose) : roses.rosesForPlayerReceived(rose)
  // Both sides of a trade have paid by now; only the one who accepted it has counted that.
  if (traded) return own === fromPlayerId ? [added, loadInventory()] : added
  const received =
    own === targetPlayerId &&
    (isLobby || selfIsSpectator(state)) &&
    lineAbout(stringKeys.STRING_GAME_ROSE_FROM_PLAYER, fromPlayerId, amount, state)
  const sent =
    own === fromPlayerId && isLobby && lineAbout(stringKeys.STRING_GAME_ROSE_TO_PLAYER, targetPlayerId, amount, state)
  const say = isLobby ? lobbySetupChatLineAdded : gameIsRunning(state) ? publicChatLineAdded : lobbyChatLineAdded
  return [added, ...[received, sent].filter(line => !!line).map(chatMessage => say({chatMessage}))]
}

const spend = (amount: number) => rosesSpent({packageId: config.singleRosePackageId, amount})

export const showConnectionLost = () => showError(strings.game_error_game_connection_lost)

/** Without an amount as many as were chosen before the receiver. Tells whether the roses are on their way. */
export const sendRoseToPlayer =
  (targetPlayerId: string, chosenAmount?: number): Operation<boolean> =>
  (dispatch, getState) => {
    const amount = chosenAmount ?? roses.KEY_SELECT_PLAYER_FOR_ROSE_AMOUNT(getState())
    if (!amount) return false
    if (!send('roses-for-player', {targetPlayerId, amount})) {
      dispatch(showConnectionLost())
      return false
    }
    dispatch(roses.rosePickSet())
    dispatch(spend(amount))
    return true
  }

export const acceptRoseTrade =
  (targetPlayerId: string, amount: number): Operation =>
  dispatch => {
    if (send('rose-trade-accept', {targetPlayerId})) dispatch(spend(amount))
    else dispatch(showConnectionLost())
  }

/** A second tap, while a receiver is being chosen, calls the choice off. */
export const showConsumeRoseModal = (): Operation => (dispatch, getState) => {
  const isChoosing = roses.KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID(getState()) !== undefined
  const modalId = MODAL_CONSUME_ROSES
  dispatch(roses.rosePickSet())
  if (isChoosing) dispatch(hideModal(modalId))
  else dispatch(showModal(modalId, {}))
}
