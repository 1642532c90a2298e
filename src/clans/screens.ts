import {SCREEN_CLANS} from '~/base/screenIds'

export const clanScreens = {
  [SCREEN_CLANS]: () => import('~/clans/screens/ClansScreen').then(file => file.ClansScreen),
}
