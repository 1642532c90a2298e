/** What is told before a game. */
import {GameSettings} from '~/customgames/records'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import type {EventHandlers} from '~/game/connection/receive'
import {leaveRefused} from '~/game/operations/leave'
import * as lobby from '~/game/state/lobby'
import {SET_DEFAULT_CUSTOM_GAME_SETTINGS} from '~/game/state/status'

export const lobbyEvents: EventHandlers = {
  'lobby-info': ({hostPlayerId, minWinCount, defaultCustomGameSettings: settings}) => [
    lobby.SET_HOST_PLAYER_ID({hostPlayerId}),
    lobby.SET_LOBBY_MIN_WIN_COUNT({minWinCount}),
    ...(settings ? [SET_DEFAULT_CUSTOM_GAME_SETTINGS({settings: new GameSettings(settings)})] : []),
  ],
  'lobby-start-voting': voting => lobby.SET_START_GAME_VOTING({voting}),
  'lobby-next-game': ({kind, ...game}) => {
    const gameIdAndServerUrl = new GameIdAndServerUrl(game)
    return kind === 'friends'
      ? lobby.SET_FRIENDS_GAME_NEW_GAME_AVAILABLE({gameIdAndServerUrl})
      : lobby.SET_NEW_CUSTOM_GAME_ID_AVAILABLE({gameIdAndServerUrl})
  },
  'lobby-refused': ({reason, error}) => leaveRefused(reason, error),
}
