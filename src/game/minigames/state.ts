/*
 * Keeps the open mini games, the running one, its turn clock and the visibility of its overlay in
 * the game slice, and tells whether mini games may be played at all. Three of the actions just
 * write their payload to a key, while the one for the running game also settles the visibility.
 * The queries build on one another, from the raw keys up to whether the running game is in sight.
 */
import {get, set, type Query} from '~/base/store'
import {ownLevel, ownPlayerId} from '~/core/state/ownPlayer'
import type {MiniGame} from '~/game/minigames/records'
import {selfHasDied} from '~/game/screen/state'
import {gameStatusIsLobbyOrIntro} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {KEY_IS_TUTORIAL} from '~/game/state/status'
import {featureFlag} from '~/settings/featureFlags/state'

const MIN_LEVEL = 3

export const KEY_OPEN_GAMES = game.key<readonly MiniGame[]>('mg:open-games', [])
export const KEY_RUNNING_GAME = game.key<MiniGame>('mg:running-game')
export const KEY_RUNNING_GAME_PLAYER_TURN_REMAINING_SECONDS = game.key(
  'mg:running-game:player-turn-remaining-seconds',
  0,
)
export const KEY_RUNNING_GAME_OVERLAY_VISIBLE = game.key('mg:running-game-overlay-visible', true)

export const openMiniGamesSet = game.sets('MG:SET_GAMES_OPEN', {games: KEY_OPEN_GAMES})
/** A game that arrives while there was none shows itself; later records leave a hidden overlay hidden. */
export const runningMiniGameSet = game.on<{game?: MiniGame | undefined}>('MG:SET_RUNNING_GAME', (state, payload) => {
  const next = set(state, KEY_RUNNING_GAME, payload.game)
  // Looks at the state before the change, not at `next`. From no game to game A the overlay
  // becomes visible; from one record of A to another it stays as the player left it.
  return get(state, KEY_RUNNING_GAME) ? next : set(next, KEY_RUNNING_GAME_OVERLAY_VISIBLE, true)
})
export const playerTurnTimeSet = game.sets('MG:SET_PLAYER_TURN_TIME', {
  playerTurnRemainingSeconds: KEY_RUNNING_GAME_PLAYER_TURN_REMAINING_SECONDS,
})
export const runningMiniGameVisibleSet = game.sets('MG:SET_RUNNING_GAME_OVERLAY_VISIBLE', {
  visible: KEY_RUNNING_GAME_OVERLAY_VISIBLE,
})

/**
 * In the lobby or intro a feature flag of its own decides; at any other time the player must have
 * died.
 */
const hasTimeToPlay: Query<boolean> = state =>
  gameStatusIsLobbyOrIntro(state) ? featureFlag('miniGamesInPreLobbyEnabled')(state) : selfHasDied(state)

/**
 * All four conditions must hold; level 3 itself is enough.
 */
export const miniGamesEnabled: Query<boolean> = state =>
  featureFlag('miniGamesEnabled')(state) &&
  !KEY_IS_TUTORIAL(state) &&
  hasTimeToPlay(state) &&
  ownLevel(state) >= MIN_LEVEL

/**
 * If the player sits in several open games, the first in the list wins.
 */
export const openGameOf =
  (playerId: string | undefined): Query<MiniGame | undefined> =>
  state =>
    KEY_OPEN_GAMES(state).find(({playerIds}) => playerIds.some(id => id === playerId))
export const ownOpenGame: Query<MiniGame | undefined> = state => openGameOf(ownPlayerId(state))(state)
export const hasRunningGame: Query<boolean> = state => KEY_RUNNING_GAME(state) !== undefined
export const showsRunningGame: Query<boolean> = state =>
  hasRunningGame(state) && KEY_RUNNING_GAME_OVERLAY_VISIBLE(state)
