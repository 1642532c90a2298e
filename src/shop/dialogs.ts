import {MODAL_LOYALTY_TOKENS_INFO} from '~/inventory/dialogIds'
import * as ids from '~/shop/dialogIds'

const offerModal = () => import('~/shop/offers/OfferModal').then(file => file.OfferModal)

export const shopDialogs = {
  ...Object.fromEntries(ids.OFFER_DIALOG_IDS.map(id => [id, offerModal])),
  [ids.MODAL_GEM_OFFER_CLAIM_CONFIRMATION]: () =>
    import('~/shop/purchase/GemOfferClaimConfirmationModal').then(file => file.GemOfferClaimConfirmationModal),
  [ids.MODAL_GET_CUSTOM_GAMES]: () =>
    import('~/shop/offers/GetCustomGamesModal').then(file => file.GetCustomGamesModal),
  [ids.MODAL_REDEEM_VOUCHER]: () => import('~/shop/lootBoxes/RedeemVoucherModal').then(file => file.RedeemVoucherModal),
  [ids.MODAL_CALENDAR]: () => import('~/shop/calendars/CalendarModal').then(file => file.CalendarModal),
  [ids.MODAL_WHEEL_ITEMS_INFO]: () =>
    import('~/shop/wheels/WheelItemsInfoModal').then(file => file.WheelItemsInfoModal),
  [ids.MODAL_GOLD_OFFER]: () => import('~/shop/screen/GoldOfferModal').then(file => file.GoldOfferModal),
  [ids.MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS]: () =>
    import('~/shop/screen/RoleCardsMonthlyBundleProgressModal').then(file => file.RoleCardsMonthlyBundleProgressModal),
  [MODAL_LOYALTY_TOKENS_INFO]: () =>
    import('~/shop/screen/LoyaltyTokensInfoModal').then(file => file.LoyaltyTokensInfoModal),
  [ids.MODAL_OFFER_WISHLIST]: () => import('~/shop/wishlist/OfferWishlistModal').then(file => file.OfferWishlistModal),
  [ids.MODAL_OFFER_WISHLIST_FILTER]: () =>
    import('~/shop/wishlist/OfferWishlistFilterModal').then(file => file.OfferWishlistFilterModal),
}
