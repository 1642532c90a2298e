/** What the game's screen does when it opens. */
import {hideAllModals} from '~/base/modals'
import type {GameParams} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {initTutorial} from '~/game/tutorial/operations'
import {endHeroSearch} from '~/play/hero/operations'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {connection} from '~/game/connection/socket'
import {heroJoin, joinGame, joinMode, rejoin, stayInLobby} from '~/game/operations/join'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {isCustomGame} from '~/game/state/queries/status'
import {hideCardDetails} from '~/rolecards/state/keys'
import {featureFlag} from '~/settings/featureFlags/state'
import {KEY_GAME_LANGUAGE} from '~/settings/state'

/**
 * Picks one way into a game; the first case that fits wins. A hero's join needs both ids and goes
 * before all else, and staying in the lobby goes before a known address. A named mode goes before
 * the last game.
 */
function join(params: GameParams, language: string | undefined): Operation<unknown> {
  const {gameMode, spectate, gameId, suiciderId, password, lastGame} = params
  const known = params.gameIdAndServerUrl && new GameIdAndServerUrl(params.gameIdAndServerUrl)
  if (gameId && suiciderId) return heroJoin({gameId, suiciderId, gameMode: gameMode ?? ''})
  if (params.stayInGame) return stayInLobby({spectate})
  if (known) return joinGame(known, {spectate, password})
  if (gameMode) return joinMode(gameMode, {spectate})
  if (lastGame)
    return rejoin({
      gameIdAndServerUrl: new GameIdAndServerUrl(lastGame.gameIdAndServerUrl),
      gameMode: lastGame.gameMode ?? '',
    })
  // With nothing else to go by, the player's game language serves as the mode.
  return joinMode(language, {spectate})
}

/** A lobby that turns into its game keeps its connection, also while that is being restored; anything else begins by joining. */
export const startGame =
  (params: GameParams): Operation =>
  (dispatch, getState) => {
    // Leftovers of the previous screen go first, for the tutorial as well.
    dispatch(hideAllModals())
    dispatch(hideCardDetails())
    // A tutorial ends the search and returns here, so it joins nothing.
    if (params.tutorial) {
      dispatch(endHeroSearch())
      void dispatch(initTutorial())
      return
    }
    const state = getState()
    // A custom game counts as joined in any case. Otherwise a connection that is being tried is
    // kept, unless the player comes for a friends' game: that one joins anew.
    const isJoined = isCustomGame(state) || (connection.isTrying() && !params.friendsGame)
    if (!isJoined) void dispatch(join(params, KEY_GAME_LANGUAGE(state)))
    // Whoever only watches goes on looking for a seat.
    const isWatching = isJoined ? selfIsSpectator(state) : params.spectate
    // Watching is read from the state for a game already joined and from the parameters for a new
    // one, whose state is not there yet. The search goes on just for watchers with the flag on.
    if (!(isWatching && featureFlag('season33QOLEnabled')(state))) dispatch(endHeroSearch())
  }
