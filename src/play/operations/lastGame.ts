/** The game that the player has left without ending it. */
import {latest, succeeds} from '~/base/answers'
import {frontDialog, showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {pictureSource} from '~/base/pictures'
import {coreApi} from '~/core/api'
import {clearLastGame, KEY_LAST_GAME, KEY_LAST_GAME_DEAD} from '~/play/state/modes'

export const rejoinGame = (): Operation<Promise<void>> => async (_, getState) => {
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
    const lastGame = KEY_LAST_GAME(getState())
    if (lastGame && !KEY_LAST_GAME_DEAD(getState())) {
      const {gameId, serverUrl} = lastGame.gameIdAndServerUrl
      let isRunning: boolean | undefined
      const asking = succeeds(async () => {
        const answer = await coreApi.isGameRunning({gameServerUrl: serverUrl ?? '', gameId: gameId ?? ''})
        isRunning = !!answer?.running
      })
      const isNewest = await newestPress(asking, () => {})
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
