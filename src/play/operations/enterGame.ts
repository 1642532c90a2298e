/** Every way into a game: what it asks of the player first, and where it leads. */
import {config} from '~/base/config'
import {showAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CUSTOM_GAMES,
  SCREEN_GAME,
  SCREEN_LOBBY,
  SCREEN_RANKED_GAMES,
  SCREEN_TUTORIAL_INTRO,
} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {activeGameModes} from '~/play/state/modes'
import {KEY_PLAYER, ownLevel, playerHasAnyLevel} from '~/core/state/ownPlayer'
import {introIds} from '~/intros/ids'
import {countVisit, markVisited} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import {MODAL_GAME_MODE_INTO, MODAL_RANKED_INTRO} from '~/play/dialogIds'
import {gameModeRequiresUpdate} from '~/play/operations/appVersion'
import {gameModeToJoin} from '~/play/operations/languages'
import type {ActiveGameMode} from '~/play/records/activeGameModes'
import {GameMode, GameModeCategory} from '~/play/records/gameModes'
import {canPlayAdvanced, canPlayRanked, canPlaySandbox, KEY_TOTAL_WIN_COUNT} from '~/profile/state/stats'
import {KEY_SETTINGS} from '~/settings/state'

type EnterGame = Operation<Promise<void>>
/**
 * The categories serve as keys into activeGameModes, whereas the game screen is given a game mode.
 */
const {QUICK, ADVANCED, RANKED, SANDBOX_2, CRAZY_FUN} = GameModeCategory
const wasVisited = (id: string) => introWasVisited(id)

/** True when the player has won too little so far; the player has been told. */
const needsWins =
  (category: string, hasEnough: Query<boolean>, msg: string, title?: string): Operation<boolean> =>
  (dispatch, getState) => {
    // One state serves both the check and the message, so the numbers shown fit the decision. The
    // decision is hasEnough's alone: minWinRequirement only fills the text, and reads 0 when the
    // category is not offered.
    const state = getState()
    if (hasEnough(state)) return false
    dispatch(
      showAlert({
        ...(title !== undefined && {title}),
        msg: strings.formatString(
          msg,
          activeGameModes(state)[category]?.minWinRequirement ?? 0,
          KEY_TOTAL_WIN_COUNT(state),
        ),
        positiveBtnText: strings.common_ok,
      }),
    )
    return true
  }
/** Explains the kind of game first; it begins when the player says so. */
const introduce =
  (activeGameMode: ActiveGameMode | undefined, handleClickPlay: () => unknown): Operation =>
  dispatch => {
    // With no mode to explain, the game begins directly instead of showing an empty dialog.
    if (activeGameMode)
      dispatch(
        showModal(MODAL_GAME_MODE_INTO, {
          activeGameMode,
          handleClickPlay,
        }),
      )
    else handleClickPlay()
  }

/** Newcomers learn the game first, once. */
export const clickPlayQuickGame = (): EnterGame => async (dispatch, getState) => {
  const state = getState()
  // New is whoever has no level of any kind or exactly 0 experience points. A total that is
  // undefined is not 0, so then the levels alone decide.
  const isNew = !playerHasAnyLevel(state) || KEY_PLAYER(state)?.xpTotal === 0
  if (isNew && !wasVisited(introIds.TUTORIAL_DONE)(state)) {
    // Counted before the tutorial opens, not when it is finished. This path returns ahead of the
    // version check, which only guards the direct way into a quick game.
    await dispatch(countVisit(introIds.TUTORIAL_DONE))
    await dispatch(markVisited(introIds.PLAY_GAME_VISITED))
    return NavigationService.push(SCREEN_TUTORIAL_INTRO, {startGameAfter: true})
  }
  if (dispatch(gameModeRequiresUpdate(QUICK))) return
  // Not awaited, so that entering the game does not wait for the visit to be noted.
  void dispatch(markVisited(introIds.PLAY_GAME_VISITED))
  await NavigationService.reset(SCREEN_GAME)
}

export const clickPlayWithFriends = (): EnterGame => (_, getState) => {
  // Without a default mode in the settings, the lobby gets no parameters at all and picks for
  // itself.
  const initialGameMode = KEY_SETTINGS(getState())?.friendsLobbyDefaultGameMode
  return NavigationService.reset(SCREEN_LOBBY, initialGameMode ? {initialGameMode} : undefined)
}

export const clickPlayCustomGames = (): EnterGame => async (dispatch, getState) => {
  const {minLevelToPlayCustomGames} = config
  // The minimum itself suffices: if it is 5, level 5 goes through and level 4 gets the alert.
  if (ownLevel(getState()) < minLevelToPlayCustomGames) {
    dispatch(
      showAlert({
        msg: strings.formatString(strings.common_min_level, minLevelToPlayCustomGames),
        positiveBtnText: strings.common_ok,
      }),
    )
    return
  }
  void dispatch(markVisited(introIds.PLAY_CUSTOM_GAME_VISITED))
  await NavigationService.push(SCREEN_CUSTOM_GAMES)
}

export const clickPlayRankedGames = (): EnterGame => async (dispatch, getState) => {
  // Both checks show an alert as a side effect. The || stops at the first that applies, so the
  // player never gets two at once; here missing wins are reported before a missing update.
  if (
    dispatch(needsWins(RANKED, canPlayRanked, strings.ranked_games_not_enough_wins)) ||
    dispatch(gameModeRequiresUpdate(RANKED))
  )
    return
  const go = () => NavigationService.push(SCREEN_RANKED_GAMES)
  // Those who know the intro go straight on, and the caller waits for the navigation. Otherwise
  // the returned promise resolves once the dialog is shown, not when the player has moved on.
  if (wasVisited(introIds.PLAY_RANKED_GAME_VISITED)(getState())) return go()
  dispatch(
    showModal(MODAL_RANKED_INTRO, {
      positiveBtnText: strings.common_ok,
      handlePositive: async () => {
        // Noted only on OK, so closing the dialog otherwise leaves the intro to be shown next
        // time.
        await dispatch(markVisited(introIds.PLAY_RANKED_GAME_VISITED))
        await go()
      },
    }),
  )
}

export const clickPlayAdvancedGame = (): EnterGame => async (dispatch, getState) => {
  if (
    dispatch(
      needsWins(ADVANCED, canPlayAdvanced, strings.advanced_games_not_enough_wins, strings.dashboard_not_enough_wins),
    ) ||
    dispatch(gameModeRequiresUpdate(ADVANCED))
  )
    return
  // Settled before the intro opens, so the language chosen at the moment of the click is the one
  // that is played.
  const gameMode = gameModeToJoin(ADVANCED)(getState())
  const go = () => NavigationService.reset(SCREEN_GAME, {gameMode})
  if (wasVisited(introIds.PLAY_ADVANCED_GAME_VISITED)(getState())) return go()
  dispatch(
    introduce(activeGameModes(getState())[ADVANCED], async () => {
      // The visit is noted before the game screen replaces the current one, and only if the player
      // chooses to play.
      await dispatch(markVisited(introIds.PLAY_ADVANCED_GAME_VISITED))
      await go()
    }),
  )
}

export const clickPlaySandboxMode =
  (activeGameMode: ActiveGameMode): EnterGame =>
  async (dispatch, getState) => {
    // Here the update comes first: a player who lacks both the version and the wins hears only of
    // the update.
    if (
      dispatch(gameModeRequiresUpdate(SANDBOX_2)) ||
      dispatch(
        needsWins(SANDBOX_2, canPlaySandbox, strings.sandbox_games_not_enough_wins, strings.dashboard_not_enough_wins),
      )
    )
      return
    // What is tried out changes from time to time, and is explained anew.
    const banner = activeGameModes(getState())[SANDBOX_2]?.bannerImageBaseName
    // The banner's name is part of the id under which the visit is noted. When 'banner-a' gives
    // way to 'banner-b', the new id has no visit yet and the intro appears again; without a
    // banner, the plain id is used.
    const intro = banner ? `${introIds.PLAY_SANDBOX_GAME_VISITED}-${banner}` : introIds.PLAY_SANDBOX_GAME_VISITED
    const go = () => NavigationService.reset(SCREEN_GAME, {gameMode: GameMode.SANDBOX})
    if (wasVisited(intro)(getState())) return go()
    dispatch(
      introduce(activeGameMode, async () => {
        await dispatch(markVisited(intro))
        await go()
      }),
    )
  }

export const clickPlayEarlyBird = (): EnterGame => async dispatch => {
  dispatch(
    showAlert({
      title: strings.early_bird_title,
      msg: strings.early_bird_msg,
      positiveBtnText: strings.early_bird_start,
      // The alert is the only step in between: neither wins nor the app version are checked here.
      handlePositive: () => NavigationService.reset(SCREEN_GAME, {gameMode: GameMode.EARLY_BIRD}),
    }),
  )
}

/** Its rules change with the week, so they are explained each time. */
export const clickPlayCrazyFunGameMode =
  (activeGameMode: ActiveGameMode): EnterGame =>
  async (dispatch, getState) => {
    // The mode itself is passed along, so the check needs no category to look it up in the store.
    if (dispatch(gameModeRequiresUpdate(undefined, activeGameMode))) return
    // No visit is looked up or noted. The mode to join is worked out inside the callback, so it
    // follows the state at the moment the player starts.
    dispatch(
      introduce(activeGameMode, () =>
        NavigationService.reset(SCREEN_GAME, {
          gameMode: gameModeToJoin(CRAZY_FUN)(getState()),
        }),
      ),
    )
  }
