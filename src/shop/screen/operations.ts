/** What a tap on a pack does. */
import {MINUTE} from '~/base/durations'
import {isFresh} from '~/base/loads'
import {showAlert, showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_LOYALTY_TOKENS_INFO} from '~/inventory/dialogIds'
import type {ImageSource} from '~/platform/services'
import {getCurrentBattlePassAndSeason} from '~/shop/battlePass/operations'
import {MODAL_ROLE_CARDS_PURCHASE, type GemOrder} from '~/shop/dialogIds'
import {getGemOffers, getRotatingLimitedOffers} from '~/shop/operations/offers'
import {getRoleCardsMonthlyBundleProgress} from '~/shop/operations/shop'
import {confirmGemOffer, openLootBoxes} from '~/shop/purchase/gemOffers'
import {MONTHLY_BUNDLE_DAYS} from '~/shop/records/monthlyBundle'
import type {GemOffer} from '~/shop/records/offers'
import {showReward} from '~/shop/rewards/state'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {KEY_MONTHLY_BUNDLE_LAST_FETCHED} from '~/shop/state/shop'
import {loadStoreProducts} from '~/shop/store/operations'

/**
 * Resolves to true only if both kinds of offers have loaded; they are requested side by side. The
 * store products and the bundle progress are started but not awaited, so they neither delay the
 * result nor change it.
 */
export const loadShop = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  void dispatch(loadStoreProducts())
  // Coming back to the shop reloads it, so a bundle progress less than a minute old is not fetched
  // again.
  const isBundleFresh = isFresh(KEY_MONTHLY_BUNDLE_LAST_FETCHED(getState()), MINUTE)
  if (!isBundleFresh) void dispatch(getRoleCardsMonthlyBundleProgress())
  return (await Promise.all([dispatch(getGemOffers()), dispatch(getRotatingLimitedOffers())])).every(Boolean)
}

type Sale = Pick<GemOrder, 'title' | 'msg' | 'load'> & {readonly onSuccess?: Operation}
export type PackHandler = (gemOffer: GemOffer, picture?: ImageSource) => Operation
/**
 * Builds a handler in three steps: the description is given once, the offer and picture come with
 * a tap, and dispatch comes when the operation runs. `describe` is called only then, so its texts
 * are made from the offer that was tapped.
 */
const sells =
  (describe: (gemOffer: GemOffer) => Sale): PackHandler =>
  (gemOffer, hintImage) =>
  dispatch => {
    // The follow-up is kept apart because everything else is handed to the confirmation as it is.
    const {onSuccess, ...texts} = describe(gemOffer)
    dispatch(
      confirmGemOffer({
        ...texts,
        gemOffer,
        hintImage,
        // The follow-up runs only while `isStillHere` is true and the sale has one. Otherwise the
        // purchase stands, but no loot box is opened and no reward is shown from here.
        handlePurchaseSuccess: isStillHere => isStillHere && onSuccess && dispatch(onSuccess),
      }),
    )
  }

export const roleCardsText = (count: number) => strings.formatString(strings.common_cards_amount_plural, count)
export const boosterText = (hours: number) => strings.formatString(strings.shop_xp_booster_title_hours, hours)

export const handleClickGold = sells(({goldReward}) => ({
  title: strings.reward_gold,
  msg: strings.formatString(strings.common_buy_gold, goldReward),
}))

export const handleClickLootBox = sells(({lootBoxCount}) => ({
  title: strings.formatString(strings.purchase_loot_boxes, lootBoxCount),
  onSuccess: openLootBoxes(),
}))

export const handleClickBattlePassCoins = sells(({battlePassCoinCount: amount}) => ({
  title: strings.common_battle_pass_coins,
  msg: strings.formatString(strings.common_buy_battle_pass_coins, amount),
  load: getCurrentBattlePassAndSeason(),
  // The amount shown is the one in the offer, not one read back after the purchase.
  onSuccess: dispatch => void dispatch(showReward({reward: {type: 'BATTLE_PASS_COIN', amount}})),
}))

/**
 * Opens a dialog of its own instead of the shared confirmation, and passes on only the offer, not
 * the picture.
 */
export const handleClickRoleCardsGemOffer: PackHandler = gemOffer => dispatch =>
  void dispatch(showModal(MODAL_ROLE_CARDS_PURCHASE, {gemOffer}))

export const handleClickRoleCardsMonthlyBundleGemOffer = sells(() => ({
  title: strings.purchase_role_cards_monthly_bundle_title,
  msg: strings.formatString(strings.purchase_role_cards_monthly_bundle_text, MONTHLY_BUNDLE_DAYS),
  load: getRoleCardsMonthlyBundleProgress(),
}))

export const handleClickXpBoosterOffer = sells(({xpBooster}) => ({
  title: strings.common_xp_booster,
  msg: strings.formatString(strings.shop_xp_booster_text, xpBooster?.boostInPercentage, xpBooster?.durationInHours),
}))

const sellDarkMode = sells(() => ({title: strings.settings_dark_mode, msg: strings.shop_dark_mode_text}))
/**
 * The caller has no offer to pass, so it is looked up at the moment of the tap. If the store holds
 * none, nothing happens.
 */
export const handleClickDarkMode = (): Operation => (dispatch, getState) => {
  const gemOffer = gemOfferByType('DARK_MODE_SMALL')(getState())
  if (gemOffer) dispatch(sellDarkMode(gemOffer))
}

/**
 * The alert only tells the number of tokens; its extra button leads on to the dialog with the
 * items.
 */
export const handleShowLoyaltyTokenInfo =
  ({tokens}: {tokens: number}): Operation =>
  dispatch =>
    void dispatch(
      showAlert({
        title: strings.common_loyalty_token,
        msg: strings.formatString(strings.loyalty_token_info, tokens),
        positiveBtnText: strings.common_ok,
        buttons: [{title: strings.common_more_info, onPress: () => dispatch(showModal(MODAL_LOYALTY_TOKENS_INFO))}],
      }),
    )
