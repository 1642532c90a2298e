/** The ways into a game. Each begins by leaving whatever game there was. */
import {Logger} from '~/base/logger'
import {hideModalDeprecated, setIsLoadingDeprecated} from '~/base/modals'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {batch, type Operation} from '~/base/store'
import {getAllPurchasableItems} from '~/core/operations/catalogue'
import {getGameServerBaseUrlFromGameMode} from '~/play/operations/gameModes'
import type {GameSettings} from '~/customgames/records'
import type {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import type {Game} from '~/game/connection/currentGame'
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
type Query = Omit<JoinQuery, 'firebaseToken'>

/** Gives the game when the connection is on its way; nothing without a token, or when the player has turned elsewhere meanwhile. */
const enter =
  (serverUrl: string | undefined, gameMode: string | undefined, query: Query): Operation<Promise<Game | undefined>> =>
  async dispatch => {
    void loadRoles().catch(Logger.logError)
    const game = await dispatch(clearGameState())
    const firebaseToken = !game.isOver && (await dispatch(getFirebaseAuthToken()))
    if (!firebaseToken || game.isOver) return undefined
    await dispatch(
      openSocket(serverUrl ?? dispatch(getGameServerBaseUrlFromGameMode(gameMode)), {firebaseToken, ...query}),
    )
    return game.isOver || !connection.isOpen() ? undefined : game
  }
const handleEquipRandomAvatarOnGameJoined = (): Operation => dispatch => {
  if (featureHooks().preferences().randomAvatarSlot) void dispatch(featureHooks().equipRandomAvatar())
}

/** By game mode, or into a known game; `stayInGame` goes back to the waiting room of the connection that is open. */
export const init =
  (
    known?: Known,
    gameMode?: string,
    stayInGame = false,
    spectate = false,
    password?: string,
  ): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (!spectate) dispatch(handleEquipRandomAvatarOnGameJoined())
    if (stayInGame) return void dispatch(gameStatusSet({status: gameStatuses.LOBBY_INTRO}))
    const {randomAvatarSlot = false, dodgeBlockedPlayers = false} = featureHooks().preferences()
    const gameId = known?.gameId
    const query: Query = !known
      ? {
          gameMode,
          spectate,
          randomAvatarSlot,
          dodgeBlockedPlayers: dodgeBlockedPlayers && featureFlag('season41QOLEnabled')(getState()),
        }
      : spectate
        ? {gameId, spectate, password, randomAvatarSlot}
        : {gameId, playWithFriends: true, gameMode, reconnect: true, randomAvatarSlot}
    if (!(await dispatch(enter(known?.serverUrl, gameMode, query)))) return
    dispatch(
      batch(
        gameEntered(),
        gameStatusSet({status: gameStatuses.LOBBY_INTRO}),
        playAgainSet({playAgain: known || !gameMode ? undefined : {gameMode}}),
      ),
    )
  }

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
    dispatch(
      batch(
        playAgainSet({playAgain: {gameMode}}),
        ...(isCustom ? [customGameRejoined()] : []),
        hideModalDeprecated(),
        gameRejoined(),
      ),
    )
  }

/** Takes the seat of a player who has left a running game. */
export const heroJoin =
  ({gameId, gameMode, suiciderId}: {gameId: string; gameMode: string; suiciderId: string}): Operation<Promise<void>> =>
  async dispatch => {
    if (!(await dispatch(enter(undefined, gameMode, {gameId, suiciderId, gameMode})))) return
    dispatch(batch(playAgainSet({playAgain: {gameMode}}), heroGameEntered(), gameRejoined()))
    send('equipped-items')
    dispatch(handleEquipRandomAvatarOnGameJoined())
  }

export const initLobbyWithFriends =
  (known: Known, gameMode: string): Operation<Promise<void>> =>
  async dispatch => {
    await dispatch(getAllPurchasableItems())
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
    dispatch(
      batch(
        gameEntered(),
        gameStatusSet({status: gameStatuses.LOBBY_SETUP}),
        invitedFriendsSet({invitedFriends: {}}),
        uninvitedFriendsSet({uninvitedFriends: {}}),
        playAgainSet({}),
      ),
    )
  }

/** With settings a new game is made. They go out as soon as the connection stands. */
export const initLobbyWithCustomGames =
  (settings?: GameSettings, known?: Known, password?: string): Operation<Promise<void>> =>
  async dispatch => {
    await dispatch(getAllPurchasableItems())
    if (settings?.password) rememberPassword(settings.password)
    if (password) {
      rememberPassword(password)
      dispatch(setIsLoadingDeprecated(true))
    }
    const game = await dispatch(
      enter(known?.serverUrl ?? settings?.gameServerBaseUrl, GameMode.CUSTOM, {
        gameId: known?.gameId,
        gameMode: GameMode.CUSTOM,
        password,
      }),
    )
    if (!game) return void dispatch(setIsLoadingDeprecated(false))
    game.onEnd(() => {
      dispatch(setIsLoadingDeprecated(false))
    })
    dispatch(customGameLobbyEntered())
    if (settings) send('custom-game-settings', {gameSettings: settings.toObject()})
    void SoundEffectsManager.startMusic(SOUNDS.MUSIC_MAIN)
  }
