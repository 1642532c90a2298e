/*
 * Maps the ids of the shop's screens to loaders. A loader imports the module of its screen when it
 * is called, so this table does not pull in the screens' code, and its promise resolves to the
 * component itself, not to the module around it.
 */
import {
  SCREEN_CALENDARS_OFFERS,
  SCREEN_LOOTBOX,
  SCREEN_RANDOM_ITEM_SETS,
  SCREEN_WHEEL_OF_FORTUNE,
  SCREEN_WHEEL_OF_FORTUNE_GOLD,
  SCREEN_SHOP,
} from '~/base/screenIds'

export const shopScreens = {
  [SCREEN_LOOTBOX]: () => import('~/shop/lootBoxes/LootBoxScreen').then(file => file.LootBoxScreen),
  [SCREEN_CALENDARS_OFFERS]: () =>
    import('~/shop/calendars/CalendarsOfferShopScreen').then(file => file.CalendarsOfferShopScreen),
  [SCREEN_WHEEL_OF_FORTUNE]: () => import('~/shop/wheels/WheelOfFortune').then(file => file.WheelOfFortune),
  [SCREEN_WHEEL_OF_FORTUNE_GOLD]: () =>
    import('~/shop/wheels/WheelOfFortuneGold').then(file => file.WheelOfFortuneGold),
  [SCREEN_RANDOM_ITEM_SETS]: () =>
    import('~/shop/randomSets/RandomAvatarItemSetOffersShop').then(file => file.RandomAvatarItemSetOffersShop),
  [SCREEN_SHOP]: () => import('~/shop/screen/ShopScreen').then(file => file.ShopScreen),
}
