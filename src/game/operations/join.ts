/** The ways into a game. Each begins by leaving whatever game there was. */
import {Logger} from '~/base/logger'
import {hideAllModals} from '~/base/modals'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {batch, type Operation} from '~/base/store'
import {getAllPurchasableItems} from '~/core/operations/catalogue'
import {getGameServerBaseUrlFromGameMode} from '~/play/operations/gameModes'
import type {GameSettings} from '~/customgames/records'
import type {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {currentGame, type Game} from '~/game/connection/currentGame'
import {connection} from '~/game/connection/socket'
import {getFirebaseAuthToken, openSocket} from '~/game/operations/connect'
import {clearGameState, rememberPassword} from '~/game/operations/leave'
import {featureHooks} from '~/game/operations/featureHooks'
import {gameStatuses} from '~/game/protocol/ids'
import type {JoinQuery} from '~/game/protocol/join'
import {loadRoles} from '~/game/roles/load'
import {send} from '~/game/send'
import {invitedFriendsSet, uninvitedFriendsSet, playAgainSet} from '~/game/state/lobby'
import {
  customGameLobbyEntered,
  gameEntered,
  heroGameEntered,
  gameRejoined,
  customGameRejoined,
  gameStatusSet,
} from '~/game/state/status'
import {device, PlatformServices} from '~/platform/current'
import {GameMode} from '~/play/records/gameModes'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

type Known = GameIdAndServerUrl | undefined
/**
 * The token is left out because `enter` fetches it and adds it for every way in.
 */
type Query = Omit<JoinQuery, 'firebaseToken'>

/** Gives the game when the connection is on its way; nothing without a token, or when the player has turned elsewhere meanwhile. */
const enter =
  (serverUrl: string | undefined, gameMode: string | undefined, query: Query): Operation<Promise<Game | undefined>> =>
  async dispatch => {
    // Loads beside the connection and isn't awaited: a failure is logged and doesn't keep the
    // player out.
    void loadRoles().catch(Logger.logError)
    // This closes the old connection and gives the game that begins now. Its `isOver` turns true
    // once another join or a leave has called `nextGame`, which is how the steps below notice that
    // they are outdated.
    const game = await dispatch(clearGameState())
    const firebaseToken = !game.isOver && (await dispatch(getFirebaseAuthToken()))
    // Asked again, since the player may have left while the token was on its way.
    if (!firebaseToken || game.isOver) return undefined
    // A known address wins; without one the game mode decides on the server.
    await dispatch(
      openSocket(serverUrl ?? dispatch(getGameServerBaseUrlFromGameMode(gameMode)), {firebaseToken, ...query}),
    )
    // Opening takes time too, so both are checked once more. Callers change the game status only
    // when they get a game.
    return game.isOver || !connection.isOpen() ? undefined : game
  }
/**
 * Not awaited, so a slow change of outfit doesn't hold up the join.
 */
const equipRandomAvatar = (): Operation => dispatch => {
  if (featureHooks().preferences().randomAvatarSlot) void dispatch(featureHooks().equipRandomAvatar())
}

/** The connection is open already: its lobby becomes the waiting room of its game. */
export const stayInLobby =
  ({spectate = false} = {}): Operation =>
  dispatch => {
    if (!spectate) dispatch(equipRandomAvatar())
    dispatch(gameEntered())
  }

/** A game that the player was invited to or has picked from a list. */
export const joinGame =
  (
    {gameId, serverUrl}: GameIdAndServerUrl,
    {
      spectate = false,
      password,
    }: {readonly spectate?: boolean | undefined; readonly password?: string | undefined} = {},
  ): Operation<Promise<void>> =>
  async dispatch => {
    if (!spectate) dispatch(equipRandomAvatar())
    const {randomAvatarSlot = false} = featureHooks().preferences()
    const query: Query = spectate
      ? {gameId, spectate, password, randomAvatarSlot}
      : {gameId, playWithFriends: true, reconnect: true, randomAvatarSlot}
    // Without a `serverUrl` the server is chosen with no mode to go by.
    if (await dispatch(enter(serverUrl, undefined, query))) dispatch(gameEntered())
  }

/** The next game of this mode that has a free seat. */
export const joinMode =
  (gameMode: string | undefined, {spectate = false} = {}): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (!spectate) dispatch(equipRandomAvatar())
    const {randomAvatarSlot = false, dodgeBlockedPlayers = false} = featureHooks().preferences()
    // Blocked players are dodged only when the player's preference and the feature flag are both
    // on.
    const query: Query = {
      gameMode,
      spectate,
      randomAvatarSlot,
      dodgeBlockedPlayers: dodgeBlockedPlayers && featureFlag('season41QOLEnabled')(getState()),
    }
    if (!(await dispatch(enter(undefined, gameMode, query)))) return
    // Remembers the mode for playing again; without a mode there is nothing to repeat.
    dispatch(batch(gameEntered(), playAgainSet({playAgain: gameMode ? {gameMode} : undefined})))
  }

/**
 * Back into a game that is still running, on the server where it runs. When the connection fails,
 * open dialogs and the state for playing again are left as `enter` leaves them.
 */
export const rejoin =
  ({
    gameIdAndServerUrl: {gameId, serverUrl},
    gameMode,
  }: {
    gameIdAndServerUrl: GameIdAndServerUrl
    gameMode: string
  }): Operation<Promise<void>> =>
  async dispatch => {
    if (!(await dispatch(enter(serverUrl, gameMode, {gameId, reconnect: true})))) return
    const isCustom = gameMode === GameMode.CUSTOM
    if (isCustom) void dispatch(featureHooks().getOwnCustomGameRoleIds())
    dispatch(hideAllModals())
    dispatch(batch(playAgainSet({playAgain: {gameMode}}), ...(isCustom ? [customGameRejoined()] : []), gameRejoined()))
  }

/** Takes the seat of a player who has left a running game. */
export const heroJoin =
  ({gameId, gameMode, suiciderId}: {gameId: string; gameMode: string; suiciderId: string}): Operation<Promise<void>> =>
  async dispatch => {
    if (!(await dispatch(enter(undefined, gameMode, {gameId, suiciderId, gameMode})))) return
    dispatch(batch(playAgainSet({playAgain: {gameMode}}), heroGameEntered(), gameRejoined()))
    // Needs the open connection, so it comes after `enter`. The outfit also changes only now,
    // while the other joins start that before they connect.
    send('equipped-items')
    dispatch(equipRandomAvatar())
  }

/** For the outfits in a lobby. False when the player has turned elsewhere meanwhile. */
const loadCatalogue = (): Operation<Promise<boolean>> => async dispatch => {
  // Taken before the wait: asked for afterwards, `currentGame()` would give the newer game and
  // hide that the player has moved on.
  const game = currentGame()
  await dispatch(getAllPurchasableItems())
  return !game.isOver
}
/** Without a known lobby the player opens one. */
export const joinFriendsLobby =
  (known: Known, gameMode: string): Operation<Promise<void>> =>
  async dispatch => {
    // The catalogue comes first, while the old game is still untouched; `enter` is what clears it.
    if (!(await dispatch(loadCatalogue()))) return
    // The desktop app reports itself as 'web'; other systems go by their own name.
    const platform = device.os === 'desktop' ? 'web' : device.os
    const appVersionNumber = PlatformServices.deviceInformation.buildNumber
    if (
      !(await dispatch(
        enter(known?.serverUrl, gameMode, {
          gameId: known?.gameId,
          playWithFriends: true,
          gameMode,
          platform,
          appVersionNumber,
        }),
      ))
    )
      return
    // Set after `enter`, which clears the state of the old game on its way. The lobby starts with
    // nobody invited or uninvited.
    dispatch(
      batch(
        gameStatusSet({status: gameStatuses.LOBBY_SETUP}),
        invitedFriendsSet({invitedFriends: {}}),
        uninvitedFriendsSet({uninvitedFriends: {}}),
        playAgainSet({}),
      ),
    )
  }

/** After a rejoin: the lobby takes over the open connection. */
export const rejoinLobby = (): Operation<Promise<void>> => async dispatch => {
  // There is no `enter` here, because it would close the connection that the lobby is to take
  // over.
  dispatch(playAgainSet({}))
  await dispatch(getAllPurchasableItems())
}

/**
 * The shared way into a custom lobby, new or known. False means that nothing was entered, and then
 * callers must not send anything.
 */
const enterCustomLobby =
  (serverUrl: string | undefined, query: Query): Operation<Promise<boolean>> =>
  async dispatch => {
    const game = await dispatch(enter(serverUrl, GameMode.CUSTOM, {...query, gameMode: GameMode.CUSTOM}))
    if (!game) return false
    dispatch(customGameLobbyEntered())
    void SoundEffectsManager.startMusic(SOUNDS.MUSIC_MAIN)
    return true
  }
/** Makes a new custom game. Its settings go out as soon as the connection stands. */
export const openCustomLobby =
  (settings: GameSettings): Operation<Promise<void>> =>
  async dispatch => {
    if (!(await dispatch(loadCatalogue()))) return
    // Kept for `joinNextCustomGame`, which tries it on the next game. This happens before
    // connecting, so it is remembered even if the entry fails.
    if (settings.password) rememberPassword(settings.password)
    // The empty query has no `gameId`, which sets a new game apart from joining a known one. The
    // settings are sent only after the lobby was entered.
    if (await dispatch(enterCustomLobby(settings.gameServerBaseUrl, {})))
      send('custom-game-settings', {gameSettings: settings.toObject()})
  }
export const joinCustomLobby =
  (known: Known, password?: string): Operation<Promise<void>> =>
  async dispatch => {
    if (!(await dispatch(loadCatalogue()))) return
    if (password) rememberPassword(password)
    // The password goes to the server with the join itself, whereas `openCustomLobby` sends its
    // own within the settings.
    await dispatch(enterCustomLobby(known?.serverUrl, {gameId: known?.gameId, password}))
  }
