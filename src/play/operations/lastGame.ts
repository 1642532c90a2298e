/** The game that the player has left without ending it. */
import {latest, succeeds} from '~/base/answers'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {timeout} from '~/base/loads'
import {frontDialog, showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {pictureSource} from '~/base/pictures'
import {coreApi} from '~/core/api'
import {completeLastGame} from '~/play/operations/gameModes'
import {
  clearLastGame,
  gameElsewhereSet,
  KEY_LAST_GAME,
  KEY_LAST_GAME_DEAD,
  KEY_SILENT_SERVERS,
} from '~/play/state/modes'

export const rejoinGame = (): Operation<Promise<void>> => async (dispatch, getState) => {
  dispatch(gameElsewhereSet({}))
  const lastGame = KEY_LAST_GAME(getState())
  const {gameId, serverUrl} = lastGame?.gameIdAndServerUrl ?? {}
  if (gameId && serverUrl)
    await NavigationService.reset(SCREEN_GAME, {
      lastGame: {gameIdAndServerUrl: {gameId, serverUrl}, gameMode: lastGame?.gameMode},
    })
}

/** Home's way back and the warning beside the challenges must end with that game. Tells whether it has just ended. */
export const forgetFinishedGame = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const game = KEY_LAST_GAME(getState())
  const {gameId, serverUrl} = game?.gameIdAndServerUrl ?? {}
  if (!gameId || !serverUrl) return false
  const answer = await coreApi.isGameRunning({gameId, gameServerUrl: serverUrl})
  if (answer?.running || KEY_LAST_GAME(getState()) !== game) return false
  dispatch(clearLastGame())
  return true
}

const lastGameNeedsPlayer: Query<boolean> = state => !!KEY_LAST_GAME(state) && !KEY_LAST_GAME_DEAD(state)
const LONGEST_WAIT_MS = 5000
/** Nothing when nobody can say. */
const isLastGameRunning = (): Operation<Promise<boolean | undefined>> => async (dispatch, getState) => {
  if (KEY_SILENT_SERVERS(getState()).length)
    await Promise.race([dispatch(completeLastGame()), timeout(LONGEST_WAIT_MS)])
  const state = getState()
  if (!lastGameNeedsPlayer(state)) {
    const hasAnswer = KEY_SILENT_SERVERS(state).length < ServerUrlManager.getAllBaseUrlServerGame().length
    return hasAnswer ? false : undefined
  }
  const {gameId = '', serverUrl = ''} = KEY_LAST_GAME(state)!.gameIdAndServerUrl
  let isRunning: boolean | undefined
  await succeeds(async () => {
    const answer = await coreApi.isGameRunning({gameServerUrl: serverUrl, gameId})
    isRunning = !!answer?.running
  })
  return isRunning
}

const newestPress = latest()
/**
 * Plays, unless a game still waits for the player: then it asks first. Whoever has gone elsewhere meanwhile stays there,
 * and so does whoever has pressed another way to play or opened a dialog. Dialogs at home don't count: it opens some by
 * itself.
 */
export const handlePlayPressed =
  (play: Operation<unknown>): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const isStillHere = NavigationService.rememberPlace()
    if (KEY_SILENT_SERVERS(getState()).length || lastGameNeedsPlayer(getState())) {
      let isRunning: boolean | undefined
      const isNewest = await newestPress(dispatch(isLastGameRunning()), answer => {
        isRunning = answer
      })
      const hasOpenedDialog = !!frontDialog(getState()) && !NavigationService.isDashboardInForeground()
      if (!isNewest || !isStillHere() || hasOpenedDialog) return
      if (isRunning === undefined) {
        dispatch(
          showAlert({
            title: strings.no_connection_headline,
            msg: strings.no_connection_details,
            positiveBtnText: strings.common_ok,
          }),
        )
        return
      }
      if (isRunning) {
        dispatch(
          showAlert({
            title: strings.warning_previous_running_title,
            msg: strings.warning_previous_running_msg,
            hintImage: pictureSource('icon_surrender'),
            positiveBtnText: strings.warning_previous_running_positive,
            handlePositive: () => dispatch(play),
            buttons: [{title: strings.warning_previous_running_negative, onPress: () => dispatch(rejoinGame())}],
            negativeBtnText: strings.common_cancel,
          }),
        )
        return
      }
    }
    await dispatch(play)
  }
