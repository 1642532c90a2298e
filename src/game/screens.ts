import {SCREEN_GAME} from '~/base/screenIds'
import {loadRoles} from '~/game/roles/load'

/** The screen comes with the roles: it needs them from its first picture on. */
export const gameScreens = {
  [SCREEN_GAME]: () =>
    loadRoles()
      .then(() => import('~/game/screen/GameScreen'))
      .then(file => file.GameScreen),
}
