/** The way out: whether it is asked about, what the others are told, and where it leads. */
import {Logger} from '~/base/logger'
import {hideAlert, hideAllModals, hideModal, KEY_ALERT, showAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CUSTOM_GAMES,
  SCREEN_GAME,
  SCREEN_GAME_OVER_HONOR,
  SCREEN_GAME_OVER_REWARDS,
  SCREEN_HELP,
  SCREEN_HOME,
  SCREEN_PLAY,
  SCREEN_RANKED_GAMES,
} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {activeGameModes} from '~/play/state/modes'
import {clearGameAndGoToScreen, clearGameState} from '~/game/operations/leave'
import {MODAL_SUICIDE} from '~/game/screen/dialogIds'
import {send} from '~/game/send'
import {canHonor, playAgainGameMode} from '~/game/state/queries/after'
import {selfIsAlive, selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {gameIsInDrafting, gameIsRunning, gameOver, isCustomGame, isRevealPhase} from '~/game/state/queries/status'
import {KEY_GAME_FINISHED_AWARD, KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_GAME_SETTINGS, KEY_IS_TUTORIAL} from '~/game/state/status'
import {introIds} from '~/intros/ids'
import {countVisit} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import {device} from '~/platform/current'
import {GameModeCategory} from '~/play/records/gameModes'
import {setting} from '~/settings/state'

const VIBRATION_MS = 500

/**
 * False when there is no mode to play again, and also when the active modes have no ranked
 * category.
 */
export const isRankedMode: Query<boolean> = state => {
  const mode = playAgainGameMode(state)
  return !!mode && !!activeGameModes(state)[GameModeCategory.RANKED]?.languageGameModes.includes(mode)
}
/** Where the player came from. */
const nextScreen: Query<string> = state => {
  // Custom games are sorted out first, so the ranked check does not matter for them.
  if (isCustomGame(state)) return SCREEN_CUSTOM_GAMES
  return isRankedMode(state) ? SCREEN_RANKED_GAMES : SCREEN_PLAY
}

/** Whoever lives gives up; the dead only go. */
const leaveGame = (): Operation<Promise<void>> => async (dispatch, getState) => {
  // This snapshot is used to the end. What is sent, and which screen follows, depends on the state
  // at the moment of leaving and not on what closing the dialogs changes.
  const state = getState()
  const runs = gameIsRunning(state)
  const isDrafting = gameIsInDrafting(state)
  const isAlive = selfIsAlive(state)
  // A draft counts as giving up even though the game does not run yet. A dead player or a watcher
  // in a running game sends `leave`; in a lobby or after the end nothing is sent.
  if (isDrafting || (runs && isAlive)) {
    send('surrender')
    if (setting('vibrateOnGameEnd')(state) && !KEY_GAME_SETTINGS(state)?.voiceEnabled) device.vibrate(VIBRATION_MS)
  } else if (runs) send('leave')
  dispatch(hideAllModals())

  const next = nextScreen(state)
  // For those who are not alive, in a running game or after it. This return and the next one leave
  // the game's state uncleared; it is cleared here just on the last path.
  if (canHonor(state) && !isAlive && (runs || gameOver(state)))
    return NavigationService.push(SCREEN_GAME_OVER_HONOR, {nextScreen: next})
  if (KEY_GAME_FINISHED_AWARD(state) && KEY_GAME_RESULT(state)?.useReworkedGameOverScreen)
    return NavigationService.push(SCREEN_GAME_OVER_REWARDS)
  await dispatch(clearGameAndGoToScreen(next))
  // Waits until the game is cleared and the next screen is reached. A failure is logged and no
  // more, as the player has already left.
  await dispatch(getAndSetPlayer(true)).catch(Logger.logFailure)
}

/** Nothing of the tutorial reaches what comes next. */
const leaveTutorial =
  (forGame: boolean, home: readonly string[]): Operation<Promise<void>> =>
  async dispatch => {
    // Awaited before the routes are replaced, so the next screen does not open on the tutorial's
    // state.
    await dispatch(clearGameState())
    await (forGame ? NavigationService.reset(SCREEN_GAME) : NavigationService.resetRoutes(home))
  }
/**
 * Asks whether to leave, with joining a game as a second way out. `go(true)` leads to a game and
 * `go(false)` home. Whoever has done the tutorial before leaves at once after answering, anyone
 * else gets `confirmSkip` first.
 */
const askAboutTutorial = (): Operation => (dispatch, getState) => {
  const isDone = introWasVisited(introIds.TUTORIAL_DONE)(getState())
  const go = (forGame: boolean) => () =>
    dispatch(isDone ? leaveTutorial(forGame, [SCREEN_HOME, SCREEN_HELP]) : confirmSkip(forGame))
  dispatch(
    showAlert({
      title: strings.common_tutorial,
      msg: strings.tutorial_v2_leave,
      negativeBtnText: strings.common_cancel,
      buttons: [{title: strings.common_join_game, onPress: go(true)}],
      positiveBtnText: strings.common_yes,
      handlePositive: go(false),
    }),
  )
}
/**
 * The second question, for a tutorial that was not done before. It passes `forGame` on, so the
 * choice made in the first one is kept. From here the way home has no help screen on top.
 */
const confirmSkip =
  (forGame: boolean): Operation =>
  dispatch => {
    // Counted when the question is shown, not when it is answered, under the id that
    // `askAboutTutorial` looks up.
    void dispatch(countVisit(introIds.TUTORIAL_DONE))
    dispatch(
      showAlert({
        title: strings.common_tutorial,
        msg: strings.tutorial_v2_confirm_skip,
        negativeBtnText: strings.common_cancel,
        buttons: [{title: strings.common_ok, onPress: () => dispatch(leaveTutorial(forGame, [SCREEN_HOME]))}],
      }),
    )
  }

/** The button at the top, and the phone's own one. */
export const quitGame = (): Operation => (dispatch, getState) => {
  const state = getState()
  const runs = gameIsRunning(state)
  const isDrafting = gameIsInDrafting(state)
  // The door button is disabled in this phase, but the phone's back button still gets here.
  if (isRevealPhase(state)) return
  if (KEY_IS_TUTORIAL(state)) return dispatch(askAboutTutorial())
  const answers = {
    negativeBtnText: strings.common_no,
    positiveBtnText: strings.common_yes,
    // `leaveGame` reads the state anew at the answer. A player who died while the question was
    // open therefore sends `leave` and no longer `surrender`.
    handlePositive: () => dispatch(leaveGame()),
  }
  // Three ways: the living in a running game get a dialog of their own, a finished game is left at
  // once, and the rest are asked by an alert. A lobby is left without a question if
  // `confirmLeaveGameLobby` is off; a draft asks regardless of that setting.
  if (runs && selfIsAlive(state)) dispatch(showModal(MODAL_SUICIDE, {...answers}))
  else if (!runs && !isDrafting && (gameOver(state) || !setting('confirmLeaveGameLobby')(state)))
    void dispatch(leaveGame())
  else
    dispatch(
      showAlert({
        ...answers,
        title: strings.game_leave_title,
        msg: isDrafting
          ? strings.game_leave_message_drafting
          : runs && !selfIsSpectator(state)
            ? strings.game_leave_message_dead
            : strings.game_leave_message,
      }),
    )
}

/** What the question says is no longer true when the game ends beneath it. */
export const withdrawQuitQuestion = (): Operation => (dispatch, getState) => {
  // Either form of the question may be open, so both are handled. The alert is recognised by its
  // title, which must stay the same as in `quitGame`; alerts with another title remain.
  dispatch(hideModal(MODAL_SUICIDE))
  if (KEY_ALERT(getState())?.title === strings.game_leave_title) dispatch(hideAlert())
}
