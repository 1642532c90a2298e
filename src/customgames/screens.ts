/*
 * Maps the two screen ids to functions that import a screen's module only when they are called.
 */
import {SCREEN_CUSTOM_GAMES, SCREEN_CUSTOM_GAMES_GAME_SETTINGS} from '~/base/screenIds'

export const customGamesScreens = {
  [SCREEN_CUSTOM_GAMES]: () => import('~/customgames/screens/CustomGamesScreen').then(file => file.CustomGamesScreen),
  [SCREEN_CUSTOM_GAMES_GAME_SETTINGS]: () =>
    import('~/customgames/screens/GameSettingsScreen').then(file => file.GameSettingsScreen),
}
