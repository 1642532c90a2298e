/*
 * Maps each dialog id to a function that imports its component when called, so a dialog's code is
 * fetched when it is needed and not with this map. Each function resolves to the component itself
 * and not to its module. Many ids lead to the same offer component, which then has to tell by the
 * id what it draws. A new dialog needs both an id and an entry here.
 */
import {MODAL_BATTLE_PASS} from '~/shop/dialogIds'
import {MODAL_LOYALTY_TOKENS_INFO} from '~/inventory/dialogIds'
import * as ids from '~/shop/dialogIds'

/**
 * One function serves all ids of the table. JavaScript keeps a module that `import()` has loaded,
 * so later calls resolve to the same component without loading it again.
 */
const offerModal = () => import('~/shop/offers/OfferModal').then(file => file.OfferModal)
const offerListModal = () => import('~/shop/offers/OfferListModal').then(file => file.OfferListModal)

/**
 * The generated entries come first: in an object literal the later key wins, so an entry written
 * out below would replace a generated one with the same id.
 */
export const shopDialogs = {
  ...Object.fromEntries(ids.OFFER_DIALOG_IDS.map(id => [id, offerModal])),
  [ids.MODAL_AVATAR_ITEM_SET_OFFERS]: offerListModal,
  [ids.MODAL_ADVANCED_ROLE_CARD_OFFERS]: offerListModal,
  [ids.MODAL_BASE_ROLE_CARD_OFFERS]: offerListModal,
  [ids.MODAL_ROLE_CARDS_PURCHASE]: () =>
    import('~/shop/offers/RoleCardsPurchaseModal').then(file => file.RoleCardsPurchaseModal),
  // This dialog and the next share a module, so opening either brings the code of both.
  [ids.MODAL_RANDOM_ITEM_SET_PURCHASE]: () =>
    import('~/shop/randomSets/purchaseModals').then(file => file.RandomItemSetPurchaseModal),
  [ids.MODAL_RANDOM_DIRECT_ITEM_SET_PURCHASE_MODAL]: () =>
    import('~/shop/randomSets/purchaseModals').then(file => file.RandomDirectItemSetPurchaseModal),
  // Imported by name as well as through `ids`; it is the same constant either way.
  [MODAL_BATTLE_PASS]: () => import('~/shop/battlePass/BattlePassModal').then(file => file.BattlePassModal),
  [ids.MODAL_GET_BATTLE_PASS]: () =>
    import('~/shop/battlePass/GetBattlePassModal').then(file => file.GetBattlePassModal),
  [ids.MODAL_BATTLE_PASS_CLAIM_TIER]: () =>
    import('~/shop/battlePass/BattlePassClaimTierModal').then(file => file.BattlePassClaimTierModal),
  // The list of coin shop rewards and the confirmation below come from one module, so the second
  // opens without another download.
  [ids.MODAL_BATTLE_PASS_COIN_SHOP_REWARDS]: () =>
    import('~/shop/battlePass/coinShop').then(file => file.BattlePassCoinShopRewardsModal),
  [ids.MODAL_BATTLE_PASS_COIN_SHOP_REWARD_CLAIM_CONFIRMATION]: () =>
    import('~/shop/battlePass/coinShop').then(file => file.BattlePassCoinShopRewardClaimConfirmationModal),
  [ids.MODAL_GEM_OFFER_CLAIM_CONFIRMATION]: () =>
    import('~/shop/purchase/GemOfferClaimConfirmationModal').then(file => file.GemOfferClaimConfirmationModal),
  [ids.MODAL_GET_CUSTOM_GAMES]: () =>
    import('~/shop/offers/GetCustomGamesModal').then(file => file.GetCustomGamesModal),
  [ids.MODAL_REDEEM_VOUCHER]: () => import('~/shop/lootBoxes/RedeemVoucherModal').then(file => file.RedeemVoucherModal),
  // `handleCalendarPressed` opens this one, with the calendar's id as its only prop.
  [ids.MODAL_CALENDAR]: () => import('~/shop/calendars/CalendarModal').then(file => file.CalendarModal),
  [ids.MODAL_WHEEL_ITEMS_INFO]: () =>
    import('~/shop/wheels/WheelItemsInfoModal').then(file => file.WheelItemsInfoModal),
  [ids.MODAL_GOLD_OFFER]: () => import('~/shop/screen/GoldOfferModal').then(file => file.GoldOfferModal),
  [ids.MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS]: () =>
    import('~/shop/screen/RoleCardsMonthlyBundleProgressModal').then(file => file.RoleCardsMonthlyBundleProgressModal),
  // The id belongs to the inventory's dialogs, but the component lies with the shop, so its entry
  // stands here.
  [MODAL_LOYALTY_TOKENS_INFO]: () =>
    import('~/shop/screen/LoyaltyTokensInfoModal').then(file => file.LoyaltyTokensInfoModal),
  [ids.MODAL_OFFER_WISHLIST]: () => import('~/shop/wishlist/OfferWishlistModal').then(file => file.OfferWishlistModal),
  [ids.MODAL_OFFER_WISHLIST_FILTER]: () =>
    import('~/shop/wishlist/OfferWishlistFilterModal').then(file => file.OfferWishlistFilterModal),
}
