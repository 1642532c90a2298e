/**
 * What the app does in games beyond telling the server: joining, leaving, talking, voting, roses.
 * Whatever needs nothing more than the message is sent as it is: `send('vote-to-skip', {vote})`.
 */
import {chatOperations} from '~/game/operations/chat'
import {videoRewardDoubleXp} from '~/game/operations/end'
import * as join from '~/game/operations/join'
import {clearGameAndGoToScreen, clearGameState, handlePlayAgainCustom} from '~/game/operations/leave'
import {lobbyOperations} from '~/game/operations/lobby'
import {roseOperations} from '~/game/operations/roses'
import {handleGridSelected} from '~/game/operations/voting'

export const gameActionCreators = {
  ...join,
  clearGameState,
  clearGameAndGoToScreen,
  handlePlayAgainCustom,
  ...chatOperations,
  ...lobbyOperations,
  ...roseOperations,
  handleGridSelected,
  videoRewardDoubleXp,
}
