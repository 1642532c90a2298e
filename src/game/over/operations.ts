/** The ways on from a finished game. */
import {Logger} from '~/base/logger'
import {hideAlert, KEY_ALERT, showAlert, showError, showModal, type Alert} from '~/base/modals'
import {NavigationService, type Entry} from '~/base/navigation'
import {
  SCREEN_CUSTOM_GAMES,
  SCREEN_CUSTOM_GAMES_GAME_SETTINGS,
  SCREEN_GAME,
  SCREEN_HOME,
  SCREEN_LOBBY,
  SCREEN_LOOTBOX,
  SCREEN_WHEEL_OF_FORTUNE,
} from '~/base/screenIds'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {ownedGold, ownInventory} from '~/inventory/state/inventory'
import {showShortage} from '~/shop/purchase/operations'
import {clearLastGame} from '~/play/state/modes'
import {currentGame} from '~/game/connection/currentGame'
import {connection} from '~/game/connection/socket'
import {clearGameAndGoToScreen, clearGameState, joinNextCustomGame} from '~/game/operations/leave'
import {featureHooks} from '~/game/operations/featureHooks'
import {MODAL_DOUBLE_XP_BY_AD, MODAL_GAME_OVER_STATS} from '~/game/over/dialogIds'
import {send} from '~/game/send'
import {KEY_CUSTOM_GAME_NEW_GAME_AVAILABLE, KEY_FRIENDS_GAME_NEW_GAME_AVAILABLE} from '~/game/state/lobby'
import {canDoubleXp, playAgainGameMode} from '~/game/state/queries/after'
import {selfIsHost} from '~/game/state/queries/ownPlayer'
import {isCustomGame} from '~/game/state/queries/status'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {introIdsWithoutReset} from '~/intros/ids'
import {countVisit} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import {isWeb} from '~/platform/checks'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

type Way = Operation<Promise<void>>

/** Like `clearGameAndGoToScreen`, where back does not lead out of the app but to the screens beneath. */
const leaveFor =
  (...entries: readonly Entry[]): Way =>
  async dispatch => {
    // Not awaited: a failed refresh of the player is only logged and cannot hold up leaving.
    dispatch(getAndSetPlayer(true)).catch(Logger.logFailure)
    void dispatch(clearGameState())
    dispatch(clearLastGame())
    // The music waits for the navigation, so a reset that fails leaves it unstarted.
    await NavigationService.resetNavigationActions(entries)
    void SoundEffectsManager.startMusic(SOUNDS.MUSIC_MAIN)
  }
export const goHome = () => clearGameAndGoToScreen(SCREEN_HOME)
export const goToFreeCoins = () => leaveFor(SCREEN_HOME, {name: SCREEN_WHEEL_OF_FORTUNE, params: {referer: 'GameOver'}})
export const goToChests = () => leaveFor(SCREEN_HOME, SCREEN_LOOTBOX)

/** The first time it says what the ad is for. */
export const doubleXpByAd = (): Operation => (dispatch, getState) => {
  const {DOUBLE_XP_BY_AD} = introIdsWithoutReset
  // On the first call the flag is unset, so the explaining dialog opens and the visit is counted.
  // Later calls go straight to the ad.
  if (introWasVisited(DOUBLE_XP_BY_AD)(getState())) return void dispatch(featureHooks().ads.doubleXp())
  dispatch(showModal(MODAL_DOUBLE_XP_BY_AD))
  void dispatch(countVisit(DOUBLE_XP_BY_AD))
}
export const showXpDetails =
  (doubleXpPressed = false): Operation =>
  (dispatch, getState) => {
    const state = getState()
    // When doubling is not possible this is false, and the button list below then holds false in
    // place of a button.
    const canDouble = !doubleXpPressed && canDoubleXp(state) && featureHooks().ads.canWatch(state)
    dispatch(
      showModal(MODAL_GAME_OVER_STATS, {
        positiveBtnText: strings.common_ok,
        buttons: [canDouble && {title: strings.rewards_double_your_xp, onPress: () => dispatch(doubleXpByAd())}],
      }),
    )
  }

const PAUSE_MS = 100
const ASK_AGAIN_MS = 5000
/**
 * The host asks the server for the next game, and everybody can follow there. That may take as long as the connection
 * needs to be restored, and the question may be lost with it. The server opens no second one.
 */
const startNextCustomGame =
  (isWanted: () => boolean): Way =>
  async (dispatch, getState) => {
    // Read from the state anew on each call, because the server's answer arrives while the loop
    // below is waiting.
    const next = () => KEY_CUSTOM_GAME_NEW_GAME_AVAILABLE(getState())
    const game = currentGame()
    let untilAsked = 0
    // With a steady connection the first round asks at once and sets the counter to 5000. Each
    // pause takes off 100, so the question goes out again after 50 rounds. A round without
    // connection puts the counter back to 0, and the first connected round after it asks
    // immediately. If a next game is known from the start, nothing is sent.
    while (!next()) {
      if (!connection.isTrying()) return void dispatch(showError(strings.game_error_game_connection_lost))
      if (!connection.isConnected()) untilAsked = 0
      else if (untilAsked <= 0) {
        send('custom-game-play-again')
        untilAsked = ASK_AGAIN_MS
      }
      // Ends without joining when the wait reports false or the host has called it off. Cancelling
      // is therefore noticed after the current pause, not at once.
      if (!(await game.wait(PAUSE_MS)) || !isWanted()) return
      untilAsked -= PAUSE_MS
    }
    dispatch(hideAlert())
    return dispatch(joinNextCustomGame(next()))
  }
/** The question stays open while the game is on its way, so that the host can call it off. */
const askToStartNextCustomGame = (): Operation => (dispatch, getState) => {
  // The object itself serves as the mark of this question. The loop goes on only while the open
  // alert is this very object, so an equal looking alert opened later does not keep an earlier
  // loop alive. That is also why a touch on a button must not hide it.
  const question: Alert = {
    title: strings.game_over_play_again,
    msg: strings.custom_play_again_host_hint,
    positiveBtnText: strings.common_ok,
    handlePositive: () => dispatch(startNextCustomGame(() => KEY_ALERT(getState()) === question)),
    negativeBtnText: strings.common_cancel,
    handleNegative: () => dispatch(hideAlert()),
    doNotHideOnBtnTouch: true,
  }
  dispatch(showAlert(question))
}
const playCustomAgain = (): Operation<unknown> => (dispatch, getState) => {
  const state = getState()
  // Without the flag there is no next game to follow: everyone gets the list of custom games, and
  // the host also gets the settings on top of it.
  if (!featureFlag('customGamesPlayAgainActive')(state)) {
    const screens = [SCREEN_CUSTOM_GAMES, ...(selfIsHost(state) ? [SCREEN_CUSTOM_GAMES_GAME_SETTINGS] : [])]
    return dispatch(leaveFor(...screens))
  }
  // Only the host asks the server. A guest hands over whatever next game the state holds, which
  // may be none.
  return dispatch(
    selfIsHost(state) ? askToStartNextCustomGame() : joinNextCustomGame(KEY_CUSTOM_GAME_NEW_GAME_AVAILABLE(state)),
  )
}

const showGoldShortage =
  (price: number): Operation =>
  dispatch =>
    dispatch(
      showShortage(
        {currency: 'gold', price},
        {negativeBtnText: strings.common_home, handleNegative: () => dispatch(goHome())},
      ),
    )

/** With the same people where they go on, otherwise another game of the same kind. */
export const playAgain = (): Operation<Promise<unknown>> => async (dispatch, getState) => {
  // Everything decided before the ad rests on this one snapshot. The order matters: a custom game
  // goes its own way before a friends' game is considered, and both come before the price is
  // checked.
  const state = getState()
  const friendsGame = KEY_FRIENDS_GAME_NEW_GAME_AVAILABLE(state)
  const gameMode = playAgainGameMode(state)
  const {ads, refreshChallenges, rankedGamePrice} = featureHooks()
  if (isWeb()) void dispatch(refreshChallenges())
  if (isCustomGame(state)) return dispatch(playCustomAgain())
  if (friendsGame) {
    const {gameId = '', serverUrl = ''} = friendsGame
    const mode = KEY_GAME_SETTINGS(state)?.gameMode
    return dispatch(
      clearGameAndGoToScreen(SCREEN_LOBBY, {
        gameIdAndServerUrl: {gameId, serverUrl},
        ...(mode !== undefined && {gameMode: mode}),
      }),
    )
  }
  if (!gameMode) return dispatch(goHome())
  const price = rankedGamePrice(state)
  const gold = ownedGold(state)
  // Gold equal to the price is enough. Without a loaded inventory the check is skipped, since the
  // gold could not be judged yet.
  if (gameMode.includes('ranked') && ownInventory(state) && gold < price) return dispatch(showGoldShortage(price))
  // Taken before the ad is awaited, so that the check afterwards concerns the game being left and
  // not whichever one is current by then.
  const game = currentGame()
  if (ads.isDue(state)) await dispatch(ads.showBeforeGame())
  // The player may have gone elsewhere meanwhile.
  if (game.isOver) return
  return dispatch(clearGameAndGoToScreen(SCREEN_GAME, {gameMode}))
}
