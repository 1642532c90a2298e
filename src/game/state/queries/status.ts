/** Which game it is and how far it is. */
import {select, type Query} from '~/base/store'
import {gamePhases, gameStatuses, type GameStatus} from '~/game/protocol/ids'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_START_GAME_DELAY_OVERRIDE} from '~/game/state/ownRole'
import {KEY_DAY, KEY_PHASE} from '~/game/state/phase'
import {KEY_GAME_ID_AND_SERVER_URL, KEY_GAME_MODE, KEY_GAME_SETTINGS, KEY_GAME_STATUS} from '~/game/state/status'
import {Vivox} from '~/game/voice/Vivox'
import {GameMode, GameModeCategory, gameModeToGameModeCategory} from '~/play/records/gameModes'

/**
 * Turns the stored status, phase, mode, settings and result into answers that other queries build
 * on. statusIs makes the plain status tests, and the wider ones combine them. gameOver already
 * holds once a result is stored, so it can be true together with gameIsRunning while the status
 * lags behind. Day and night come from the phase and not from the status.
 */
const statusIs =
  (...statuses: readonly GameStatus[]): Query<boolean> =>
  state => {
    const status = KEY_GAME_STATUS(state)
    // While no status is known, every test made here is false, the one for the lobby as well as
    // the one for the end.
    return status !== undefined && statuses.includes(status)
  }
export const gameStatusIsLobby = statusIs(gameStatuses.LOBBY_SETUP)
export const gameStatusIsIntro = statusIs(gameStatuses.LOBBY_INTRO)
export const gameStatusIsLobbyOrIntro = statusIs(gameStatuses.LOBBY_SETUP, gameStatuses.LOBBY_INTRO)
export const gameIsInDrafting = statusIs(gameStatuses.DRAFTING)
export const gameIsStarting = statusIs(gameStatuses.STARTING)
export const gameIsRunning = statusIs(gameStatuses.RUNNING)
/** The first dusk falls while the roles are dealt. */
export const gameHasBegun: Query<boolean> = state => gameIsStarting(state) || gameIsRunning(state)
/**
 * Looks at the status alone; gameOver below also answers yes for a stored result.
 */
export const gameIsOver = statusIs(gameStatuses.GAME_OVER)
/** Also from the moment the result is known. */
export const gameOver: Query<boolean> = state => gameIsOver(state) || !!KEY_GAME_RESULT(state)

/** From the start until the first night. */
export const isRevealPhase: Query<boolean> = state => gameIsStarting(state) || (gameIsRunning(state) && !KEY_DAY(state))
/**
 * Only a missing override falls back to the settings; an override of 0 stands.
 */
export const startGameDelayInMs: Query<number | undefined> = state =>
  KEY_START_GAME_DELAY_OVERRIDE(state) ?? KEY_GAME_SETTINGS(state)?.startGameDelayInMs

export const isDay: Query<boolean> = state => {
  const phase = KEY_PHASE(state)
  // Every known phase other than NIGHT counts as day, discussion and voting included. Before the
  // first phase is known both isDay and isNight are false, so one is not simply the opposite of
  // the other.
  return phase !== undefined && phase !== gamePhases.NIGHT
}
export const isNight: Query<boolean> = state => KEY_PHASE(state) === gamePhases.NIGHT
export const isDayDiscussionOnly: Query<boolean> = state => KEY_PHASE(state) === gamePhases.DAY_DISCUSSION
export const isVotingPhase: Query<boolean> = state => KEY_PHASE(state) === gamePhases.DAY_VOTING

export const gameId: Query<string | undefined> = state => KEY_GAME_ID_AND_SERVER_URL(state)?.gameId
const category = select([KEY_GAME_MODE], gameModeToGameModeCategory)
/**
 * Either source is enough. Without settings the category of the mode decides alone.
 */
export const isRanked: Query<boolean> = state =>
  category(state) === GameModeCategory.RANKED || !!KEY_GAME_SETTINGS(state)?.isRanked()
export const isCustomGame: Query<boolean> = state => KEY_GAME_MODE(state) === GameMode.CUSTOM
/** In the lobby and after the game everybody sees who is who. */
export const playersAreAnonymous: Query<boolean> = state =>
  !!KEY_GAME_SETTINGS(state)?.anonymousPlayersEnabled && gameHasBegun(state) && !gameOver(state)
/** Browsers have no voice, also in a game that allows it. */
export const hasVoice: Query<boolean> = state => !!KEY_GAME_SETTINGS(state)?.voiceEnabled && Vivox.isPresent()
export const isHotPotatoEnabled: Query<boolean> = state => !!KEY_GAME_SETTINGS(state)?.hotPotatoEnabled
