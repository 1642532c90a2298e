/*
 * Ties the id of each step of sending a gift to a function that imports its screen. A module is
 * requested only when its function is called, and since the screens are named exports, each
 * promise is unwrapped to the component itself.
 */
import {
  SCREEN_SEND_GIFT_COLLECTION_SELECTION,
  SCREEN_SEND_GIFT_LEGACY_CALENDAR,
  SCREEN_SEND_GIFT_STEP_1,
  SCREEN_SEND_GIFT_STEP_2,
  SCREEN_SEND_GIFT_STEP_3,
} from '~/base/screenIds'

export const giftScreens = {
  [SCREEN_SEND_GIFT_STEP_1]: () => import('~/gifts/screens/SendGiftStep1Screen').then(file => file.SendGiftStep1Screen),
  [SCREEN_SEND_GIFT_COLLECTION_SELECTION]: () =>
    import('~/gifts/screens/SendGiftCollectionSelectionScreen').then(file => file.SendGiftCollectionSelectionScreen),
  [SCREEN_SEND_GIFT_LEGACY_CALENDAR]: () =>
    import('~/gifts/screens/SendGiftStepLegacyCalendarScreen').then(file => file.SendGiftStepLegacyCalendarScreen),
  [SCREEN_SEND_GIFT_STEP_2]: () => import('~/gifts/screens/SendGiftStep2Screen').then(file => file.SendGiftStep2Screen),
  [SCREEN_SEND_GIFT_STEP_3]: () => import('~/gifts/screens/SendGiftStep3Screen').then(file => file.SendGiftStep3Screen),
}
