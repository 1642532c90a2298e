/** The ways out of a game. */
import {onAccountLeft} from '~/base/account'
import {succeeds} from '~/base/answers'
import {timeout} from '~/base/loads'
import {Logger} from '~/base/logger'
import {hideAllModals, showError, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_GAME,
  SCREEN_GAME_OVER_HONOR,
  SCREEN_HOME,
  SCREEN_LOBBY,
  type Params,
  type ScreenId,
} from '~/base/screenIds'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {customGameApi} from '~/customgames/api'
import {MODAL_CUSTOM_GAME_PASSWORD} from '~/customgames/dialogIds'
import {friendApi} from '~/friends/api'
import {loadLastGame} from '~/play/operations/gameModes'
import {clearLastGame, gameElsewhereSet} from '~/play/state/modes'
import type {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {currentGame, nextGame, type Game} from '~/game/connection/currentGame'
import {connection} from '~/game/connection/socket'
import type {Refusal} from '~/game/protocol/lobby'
import {bannedErrorSet} from '~/game/state/lobby'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {gameId, gameOver} from '~/game/state/queries/status'
import {gameStateCleared} from '~/game/state/slice'
import {KEY_GAME_STATUS} from '~/game/state/status'
import {device} from '~/platform/current'
import {GameMode} from '~/play/records/gameModes'
import {SOUNDS} from '~assets/out/sounds'

const PASSWORD_KEY = 'custom-game-password'
/** Of the custom game that was entered last, for playing again. */
let password: string | undefined
export const rememberPassword = (entered: string) => {
  password = entered
  void device.secrets?.set(PASSWORD_KEY, entered)
}
export const lastPassword = async () => password ?? (await device.secrets?.get(PASSWORD_KEY))
onAccountLeft(() => {
  password = undefined
  void device.secrets?.remove(PASSWORD_KEY)
})

/** Nothing of the old game stays: state, connection, countdowns, voice. Gives the time until the next game begins. */
export const clearGameState = (): Operation<Promise<Game>> => async dispatch => {
  dispatch(gameStateCleared())
  connection.close()
  const {game, ended} = nextGame()
  await ended
  return game
}

/** For a screen of the game that has closed in another way than the ones below: a sign-out, maintenance, an hour away. */
export const endUnseenGame = (): Operation => (dispatch, getState) => {
  // After one of those ways there is nothing left to end but a join that is still under way.
  if (!connection.isOpen() && !KEY_GAME_STATUS(getState())) return void nextGame()
  dispatch(hideAllModals())
  void dispatch(clearGameState())
  void SoundEffectsManager.startMusic(SOUNDS.MUSIC_MAIN)
}

type Given<P> = undefined extends P ? [params?: P] : [params: P]
export const clearGameAndGoToScreen =
  <P extends Params | undefined>(screen: ScreenId<P>, ...params: Given<P>): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // The home screen shows what the game has earned; nobody waits for it.
    if (KEY_GAME_RESULT(getState())) dispatch(getAndSetPlayer(true)).catch(Logger.logFailure)
    // Also when the server ends it: what was open belongs to the game.
    dispatch(hideAllModals())
    void dispatch(clearGameState())
    dispatch(clearLastGame())
    await NavigationService.reset(screen, ...params)
    if (screen !== SCREEN_GAME) void SoundEffectsManager.startMusic(SOUNDS.MUSIC_MAIN)
  }

/**
 * Into the lobby of the next custom game with the same people; nothing happens before there is one. Its host may have
 * chosen another password since, and the old game is left only with the right one.
 */
export const joinNextCustomGame =
  (gameIdAndServerUrl: GameIdAndServerUrl | undefined): Operation<Promise<void>> =>
  async dispatch => {
    const {gameId, serverUrl} = gameIdAndServerUrl ?? {}
    if (!gameId || !serverUrl) return
    const game = currentGame()
    const enter = (password?: string) => {
      void dispatch(clearGameState())
      return NavigationService.reset(SCREEN_LOBBY, {
        gameIdAndServerUrl: {gameId, serverUrl},
        gameMode: GameMode.CUSTOM,
        ...(password && {password}),
      })
    }
    let password = await lastPassword()
    let mustAsk = false
    await succeeds(async () => {
      const next = {gameServerUrl: serverUrl, gameId}
      const {hasPassword} = await friendApi.checkIfGameHasPassword(next)
      if (!hasPassword) password = undefined
      else {
        // The server decides, if it answers: those who have just played together may need none.
        mustAsk = !password
        const {valid} = await customGameApi.validateCustomGamePassword({...next, password: password ?? ''})
        mustAsk = !valid
      }
    })
    if (game.isOver) return
    if (mustAsk) dispatch(showModal(MODAL_CUSTOM_GAME_PASSWORD, {gameIdAndServerUrl, passwordEntered: enter}))
    else await enter(password)
  }

const reasons = (): Readonly<Record<Exclude<Refusal, 'banned'>, string>> => ({
  kicked: strings.game_refused_kicked,
  password: strings.game_refused_password,
  full: strings.game_refused_full,
  gone: strings.game_refused_gone,
  outdated: strings.game_refused_outdated,
  closed: strings.game_refused_closed,
  withdrawn: strings.game_refused_withdrawn,
  taken: strings.game_refused_taken,
  level: strings.game_refused_level,
  gold: strings.game_refused_gold,
  wins: strings.game_refused_wins,
  locked: strings.game_refused_locked,
})
/** Whoever honors somebody has left, and after a game everybody looks at its end for as long as they like. */
export const needsNoServer: Query<boolean> = state =>
  NavigationService.isScreenOpen(SCREEN_GAME_OVER_HONOR) || gameOver(state)

const WAIT_FOR_SERVERS_MS = 3000
/** The server has closed the connection without a word, as when the player goes on with another device. */
export const leaveClosed = (): Operation<Promise<void>> => async (dispatch, getState) => {
  dispatch(gameElsewhereSet({gameId: gameId(getState())}))
  await dispatch(clearGameAndGoToScreen(SCREEN_HOME))
  const next = currentGame()
  const goesOn = await Promise.race([dispatch(loadLastGame()), timeout(WAIT_FOR_SERVERS_MS)])
  // Home asks by itself whether to go back into a game that still runs.
  if (!goesOn && !next.isOver) dispatch(showError(strings.game_refused_gone))
}
/** The game server does not let the player in, or no longer. The home screen tells of a ban. */
export const leaveRefused =
  (reason: Refusal, error?: unknown): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (needsNoServer(getState())) return
    await dispatch(clearGameAndGoToScreen(SCREEN_HOME))
    if (reason === 'banned') dispatch(bannedErrorSet({error: error ?? {}}))
    else dispatch(showError(reasons()[reason]))
  }
