/** Opens the one connection to a game server and keeps it, with a token of the account that is still good. */
import {requestAccount} from '~/base/http/account'
import {retryWithExponentialBackoff} from '~/base/loads'
import {Logger} from '~/base/logger'
import {hideAlert, KEY_ALERT, showAlert, showError, type Alert} from '~/base/modals'
import {SCREEN_HOME} from '~/base/screenIds'
import {batch, type Dispatch, type Operation} from '~/base/store'
import {isRightToLeft} from '~/base/texts/direction'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import '~/game/events/all'
import {currentGame, type Game} from '~/game/connection/currentGame'
import {connectionWasLost, receive} from '~/game/connection/receive'
import {connection, type Listener} from '~/game/connection/socket'
import {decisionsInDoubt, hearSnapshot} from '~/game/operations/decide'
import {claimPendingDoubleXp} from '~/game/operations/end'
import {clearGameAndGoToScreen, leaveClosed, leaveRefused, needsNoServer} from '~/game/operations/leave'
import type {JoinQuery} from '~/game/protocol/join'
import {gameId} from '~/game/state/queries/status'
import {connectionRestored, connectedSet} from '~/game/state/status'
import {leaveVoiceChannel} from '~/game/voice/operations'
import {PlatformServices} from '~/platform/current'

/** False when there is none; the player has been told then, and is at home. */
export const getFirebaseAuthToken = (): Operation<Promise<string | false>> => async dispatch => {
  // Taken before the wait, so that `isOver` later tells whether this very game was left meanwhile.
  const game = currentGame()
  try {
    return (
      (await retryWithExponentialBackoff(() => requestAccount.account.getIdTokenOrFirebaseIdToken(false), 3)) || false
    )
  } catch (error) {
    Logger.logErrorDev('No token for the game server', error)
    if (game.isOver) return false
    const texts = [strings.game_error_game_connection_lost, strings.no_connection_headline]
    dispatch(showError(sentences(...(isRightToLeft() ? texts.reverse() : texts))))
    PlatformServices.crashReporting.addBreadcrumb({
      message: 'no-token',
      category: 'game-error-navigation',
      data: {reason: 'Auth failed'},
    })
    void dispatch(clearGameAndGoToScreen(SCREEN_HOME))
    return false
  }
}

const FAILURES_UNTIL_TOLD = 3

/** Some networks let no web socket through, while everything else works. The attempts go on meanwhile. */
const unreachable = (dispatch: Dispatch): Alert => ({
  title: strings.game_unreachable_title,
  msg: strings.game_unreachable_msg,
  negativeBtnText: strings.game_unreachable_keep_trying,
  positiveBtnText: strings.common_home,
  handlePositive: () => dispatch(clearGameAndGoToScreen(SCREEN_HOME)),
})

const NEXT_TOKEN_AFTER_MS = 2000

/** A running game is not given up for want of a token. While the connection is being restored, its next attempt asks again. */
async function renewToken(game: Game) {
  // Ends with a token, with the end of the game, or as soon as the socket makes attempts of its
  // own.
  while (!game.isOver) {
    try {
      return await requestAccount.account.getIdTokenOrFirebaseIdToken(false)
    } catch (error) {
      Logger.logErrorDev('No new token for the game server', error)
      // Each attempt of the socket calls `reconnecting`, which starts a new renewal; going on here
      // as well would be a second source of requests.
      if (connection.isTrying()) return undefined
      await game.wait(NEXT_TOKEN_AFTER_MS)
    }
  }
  return undefined
}

export const openSocket =
  (baseUrl: string, query: JoinQuery): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const game = currentGame()
    const store = {dispatch, getState}
    // The own id is needed to open the connection. A failure to load the player is logged and does
    // not stop the opening.
    if (!ownPlayerId(getState())) await dispatch(getAndSetPlayer()).catch(Logger.logFailure)
    if (game.isOver) return
    // Tells a first connection from a restored one, and ends the counting of failures.
    let hasBeenConnected = false
    /** Before the server has said anything, it may close the connection for nothing but an expired token. */
    let isLetIn = false
    // Several events can ask for a token in quick succession; while one request is under way, the
    // others are dropped.
    let isRenewing = false
    let latestToken = query.firebaseToken
    // The token that the current attempt was made with, while `latestToken` is the newest one
    // received. If both are equal after a refusal, asking again has brought nothing new.
    let triedToken = latestToken
    let failures = 0
    let notice: Alert | undefined
    const hideNotice = () => {
      // Compares the very object, so that another dialog that has come up since stays open.
      if (notice && KEY_ALERT(getState()) === notice) dispatch(hideAlert())
    }
    const hideConnectionLost = () => {
      if (KEY_ALERT(getState())?.msg === strings.game_error_game_connection_lost) dispatch(hideAlert())
    }
    game.onEnd(hideNotice)
    const renewConnection = async () => {
      if (isRenewing) return
      isRenewing = true
      const firebaseToken = await renewToken(game)
      isRenewing = false
      if (!firebaseToken || game.isOver) return
      latestToken = firebaseToken
      // Comes before the checks below, so that a later attempt carries the new token even if none
      // is started here.
      connection.changeQuery({firebaseToken})
      // The old token may have been accepted during the wait; the new one is then just kept for
      // the next attempt.
      if (connection.isConnected()) return
      // Refused with A and given B, the client connects again with B. Refused with B and given B
      // once more, it leaves, unless the socket is still trying or the game needs no server.
      if (triedToken !== latestToken) {
        triedToken = latestToken
        connection.connectAgain()
      } else if (!connection.isTrying() && !needsNoServer(getState())) void dispatch(leaveClosed())
    }
    const listener: Listener = {
      message(name, payload) {
        // Any message proves that the token was accepted, so a later close by the server ends the
        // game instead of renewing the token.
        isLetIn = true
        const hear = () => receive(store, name, payload)
        // A snapshot goes through the decisions in doubt, so that those it does not contain can be
        // sent again.
        if (name === 'game-snapshot') dispatch(hearSnapshot(hear))
        else hear()
      },
      connected() {
        if (hasBeenConnected) connectionWasLost(store)
        // Both changes go out as one batch; a first connection is not reported as restored.
        dispatch(batch(connectedSet({connected: true}), ...(hasBeenConnected ? [connectionRestored()] : [])))
        hasBeenConnected = true
        hideNotice()
        hideConnectionLost()
        dispatch(claimPendingDoubleXp())
      },
      disconnected(isClosed) {
        decisionsInDoubt()
        dispatch(connectedSet({connected: false}))
        // A line that merely broke is not closed: the socket tries again and calls `reconnecting`.
        if (!isClosed || needsNoServer(getState())) return
        if (isLetIn) void dispatch(leaveClosed())
        else void renewConnection()
      },
      reconnecting() {
        void dispatch(leaveVoiceChannel())
        // The server has to let the client in anew. Were this still true, a refusal for an expired
        // token would end the running game.
        isLetIn = false
        triedToken = latestToken
        const id = gameId(getState())
        // The first query may have named just a mode; with the id, the attempt asks for the same
        // game again.
        if (id) connection.changeQuery({gameId: id, reconnect: true})
        void renewConnection()
      },
      failed() {
        // Counts up to the first connection only. The test for inequality shows the notice at the
        // third failure and not at the fourth or later, so that a player who keeps trying is not
        // asked again.
        if (hasBeenConnected || ++failures !== FAILURES_UNTIL_TOLD) return
        notice = unreachable(dispatch)
        dispatch(showAlert(notice))
      },
      refused: () => void renewConnection(),
    }
    try {
      connection.open(baseUrl, query, ownPlayerId(getState()), listener)
    } catch (error) {
      Logger.logError(error)
      // An error thrown while opening is handled like a refusal by the server, so that the player
      // is not left waiting.
      void dispatch(leaveRefused('gone'))
    }
  }
