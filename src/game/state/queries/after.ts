/** When the game is over: another one, ads, honor. */
import type {Query} from '~/base/store'
import {
  KEY_CUSTOM_GAME_NEW_GAME_AVAILABLE,
  KEY_FRIENDS_GAME_NEW_GAME_AVAILABLE,
  KEY_HOST_PLAYER_ID,
  KEY_PLAY_AGAIN,
} from '~/game/state/lobby'
import {selfIsHost, selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {playerAndSpecsAsObject} from '~/game/state/queries/people'
import {gameOver, isCustomGame} from '~/game/state/queries/status'
import {KEY_CLAIM_DOUBLE_XP_ON_RECONNECT, KEY_GAME_FINISHED_AWARD, KEY_GAME_RESULT} from '~/game/state/results'
import {isConnected} from '~/game/state/rules'
import {KEY_CONNECTED, KEY_GAME_SETTINGS, KEY_IS_TUTORIAL} from '~/game/state/status'
import {featureFlag} from '~/settings/featureFlags/state'

/** Some servers close the connection after a game; nothing can be asked of them then. */
export const canDoubleXp: Query<boolean> = state =>
  KEY_CONNECTED(state) && !!KEY_GAME_FINISHED_AWARD(state)?.canClaimDoubleXp
/** The player has watched the ad, and the server can't be told before there is a connection again. */
export const awaitsDoubleXp: Query<boolean> = state =>
  !KEY_CONNECTED(state) && KEY_CLAIM_DOUBLE_XP_ON_RECONNECT(state) && !!KEY_GAME_FINISHED_AWARD(state)?.canClaimDoubleXp
export const canViewAds: Query<boolean> = state => gameOver(state) && !KEY_IS_TUTORIAL(state)
export const canHonor: Query<boolean> = state =>
  !selfIsSpectator(state) &&
  !KEY_IS_TUTORIAL(state) &&
  (!!KEY_GAME_SETTINGS(state)?.honorEnabled || !!KEY_GAME_RESULT(state)?.honorEnabled)

export const playAgainGameMode: Query<string | undefined> = state => KEY_PLAY_AGAIN(state)?.gameMode
export const canPlayAgain: Query<boolean> = state => isCustomGame(state) || !!playAgainGameMode(state)
export const canPlayAgainWithFriends: Query<boolean> = state => !!KEY_FRIENDS_GAME_NEW_GAME_AVAILABLE(state)
/** The host opens the next custom game; the others follow. */
export const showWaitingForHost: Query<boolean> = state =>
  featureFlag('customGamesPlayAgainActive')(state) &&
  isCustomGame(state) &&
  !selfIsHost(state) &&
  !KEY_CUSTOM_GAME_NEW_GAME_AVAILABLE(state)
/** Some servers let only the host of the finished game open the next one. */
export const hostHasLeft: Query<boolean> = state =>
  !isConnected(playerAndSpecsAsObject(state)[KEY_HOST_PLAYER_ID(state) ?? ''])
