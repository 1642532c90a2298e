/** Nothing changes locally when a move is sent: the board follows the server's next record. */
import {showAlert, showError} from '~/base/modals'
import type {PlainObject} from '~/base/record'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {currentGame} from '~/game/connection/currentGame'
import type {EventHandlers} from '~/game/connection/receive'
import {MiniGame, type MiniGameType} from '~/game/minigames/records'
import {
  KEY_RUNNING_GAME,
  KEY_RUNNING_GAME_PLAYER_TURN_REMAINING_SECONDS,
  openMiniGamesSet,
  playerTurnTimeSet,
  runningMiniGameSet,
} from '~/game/minigames/state'
import {send} from '~/game/send'

const TICK_MS = 500
/**
 * Holds the stop function of the ticker in use, shared by the whole module; the empty function
 * lets the first countdown call it before there is a ticker.
 */
let stopTurnTimer = () => {}

/** Counts from the time of receipt, so that a late tick does not stretch the turn. */
const countTurnDown =
  (startSeconds: number | undefined): Operation =>
  (dispatch, getState) => {
    // One ticker runs at most: a new record replaces the old countdown. The stop stands before the
    // check for undefined, so that a record without a turn time ends the old ticker as well.
    stopTurnTimer()
    if (startSeconds === undefined) return
    const startTime = Date.now()
    function tick() {
      // With 10 seconds at the start, 3,400 ms after receipt give 10 - 3 = 7; after 12 seconds the
      // difference is -2 and becomes 0.
      const seconds = Math.max(0, startSeconds! - Math.floor((Date.now() - startTime) / 1000))
      // There are two ticks a second, so many find the number unchanged and dispatch nothing.
      if (seconds !== KEY_RUNNING_GAME_PLAYER_TURN_REMAINING_SECONDS(getState()))
        dispatch(playerTurnTimeSet({playerTurnRemainingSeconds: seconds}))
      if (seconds === 0) stopTurnTimer()
    }
    stopTurnTimer = currentGame().every(TICK_MS, tick)
    // Sets the start value without waiting 500 ms. It must follow the assignment above, since a
    // start value of 0 stops the ticker from within this call.
    tick()
  }

export const miniGameEvents = {
  'mg:games-open': ({games}) => openMiniGamesSet({games: MiniGame.fromObjectArray(games)}),
  'mg:game-running': payload => {
    // A payload whose game has no id counts as no game: it clears the running game and ends the
    // countdown.
    const game = payload.game?.id === undefined ? undefined : MiniGame.fromObject(payload.game)
    return [runningMiniGameSet({game}), countTurnDown(game?.remainingPlayerTurnDurationInSeconds)]
  },
} satisfies EventHandlers

export const clearRunningMiniGame = () => runningMiniGameSet({})

// What sends returns false without a connection.

export const openMiniGame =
  (type: MiniGameType): Operation<boolean> =>
  dispatch => {
    // With the old game out of the state, the record of the next one counts as an arrival and
    // brings back an overlay that the player had hidden.
    dispatch(clearRunningMiniGame())
    return send('mg:open-new-game', {type})
  }

export const joinMiniGame =
  (game: MiniGame): Operation<boolean> =>
  dispatch => {
    dispatch(clearRunningMiniGame())
    return send('mg:join-open-game', {miniGameId: game.id!})
  }

export const exitMiniGame =
  (game: MiniGame): Operation<boolean> =>
  () =>
    send('mg:exit-game', {miniGameId: game.id!})

export const sendMiniGameAction =
  (action: PlainObject): Operation<boolean> =>
  (_, getState) => {
    const game = KEY_RUNNING_GAME(getState())
    // Without a running game the result is false, just as without a connection, and nothing is
    // sent.
    return !!game && send('mg:game-player-action', {miniGameId: game.id!, action})
  }

export const askToGiveUp =
  (game: MiniGame): Operation =>
  dispatch => {
    function giveUp() {
      if (dispatch(exitMiniGame(game))) return
      dispatch(showError(strings.game_error_game_connection_lost))
    }
    dispatch(
      showAlert({
        title: strings.game_leave_surrender_headline,
        msg: strings.mini_games_give_up_message,
        positiveBtnText: strings.mini_games_give_up_confirm,
        handlePositive: giveUp,
        negativeBtnText: strings.common_no,
      }),
    )
  }
