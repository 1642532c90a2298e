import {SCREEN_GAME_OVER_HONOR, SCREEN_GAME_OVER_REWARDS} from '~/base/screenIds'
import {loadRoles} from '~/game/roles/load'

/** They show seats and chats, and so need what the game's screen needs. */
export const gameOverScreens = {
  [SCREEN_GAME_OVER_REWARDS]: () =>
    loadRoles()
      .then(() => import('~/game/over/GameOverRewardsScreen'))
      .then(file => file.GameOverRewardsScreen),
  [SCREEN_GAME_OVER_HONOR]: () =>
    loadRoles()
      .then(() => import('~/game/over/GameOverHonorScreen'))
      .then(file => file.GameOverHonorScreen),
}
