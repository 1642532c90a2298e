import {SCREEN_SHOP} from '~/base/screenIds'

export const shopScreens = {
  [SCREEN_SHOP]: () => import('~/shop/screen/ShopScreen').then(file => file.ShopScreen),
}
