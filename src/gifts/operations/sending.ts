/** The steps of sending a gift: what, which items of a collection, for whom, and the purchase. */
import {latest, succeeds} from '~/base/answers'
import {hideAllModals, showError, showLateAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_GAME,
  SCREEN_HOME,
  SCREEN_LOBBY,
  SCREEN_PRIVATE_CHAT,
  SCREEN_SEND_GIFT_COLLECTION_SELECTION,
  SCREEN_SEND_GIFT_STEP_2,
  SCREEN_SEND_GIFT_STEP_3,
  SCREEN_SHOP,
} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {Friend} from '~/friends/records/friend'
import {giftApi} from '~/gifts/api'
import {
  giftCustomPremiumPrice,
  isCustomPremium,
  KEY_GIFT_COLLECTION_ITEM_IDS,
  KEY_GIFT_PRODUCT,
  KEY_GIFT_RECIPIENT,
  KEY_GIFT_RETURNS_TO_PRIVATE_CHAT,
  giftCustomPremiumPriceSet,
  giftRecipientSet,
  setProduct,
  type GiftProduct,
} from '~/gifts/state'
import {shopApi} from '~/shop/api'
import type {GemOrder} from '~/shop/dialogIds'
import {confirmGemOffer, leadTo} from '~/shop/purchase/gemOffers'
import {checkBalance} from '~/shop/purchase/operations'
import {GemOffer} from '~/shop/records/offers'
import {buyStoreProduct} from '~/shop/store/operations'

type Step = Operation<Promise<void>>
/**
 * In these offers the giver picks single items, so the price is not known until confirmItems asks
 * for it. A product without an offer is no collection.
 */
export const isCollection = ({rotatingLimitedOffer: offer}: GiftProduct) =>
  offer?.type === 'AVATAR_ITEMS' || offer?.type === 'EMOJIS'

/**
 * All price loads share this one guard, so a newer load outdates an older one, whoever the
 * recipients are.
 */
const premiumPrices = latest()
/** Premium custom games cost each recipient something else. False, with the reason shown, when there is no price. */
const loadPremiumPrice =
  (recipient: Friend, isStillHere: () => boolean): Operation<Promise<boolean>> =>
  async dispatch => {
    // Stays undefined both when the request fails and when the answer holds no price. Only
    // hasAnswer can tell the two apart.
    let customPremiumPrice: number | undefined
    const loading = succeeds(async () => {
      customPremiumPrice = await shopApi.getCustomGamePremiumPrice(recipient.id)
    })
    const isMeant = await premiumPrices(loading, hasAnswer => {
      // The price is stored even when it is undefined, so that the price of an earlier recipient
      // does not remain.
      dispatch(giftCustomPremiumPriceSet({customPremiumPrice}))
      if (!customPremiumPrice && isStillHere())
        dispatch(showError(hasAnswer ? strings.purchase_error_owned_recipient : strings.gift_price_failed))
    })
    // False also for an outdated load, which ends the older setRecipient quietly while the newer
    // one goes on.
    return isMeant && !!customPremiumPrice
  }

export const setRecipient =
  (recipient: Friend, returnToPrivateChatAfterSuccess = false): Step =>
  async (dispatch, getState) => {
    const product = KEY_GIFT_PRODUCT(getState())
    // Has to be taken before the wait for the price, or it would remember wherever the player has
    // gone meanwhile.
    const isSamePlace = NavigationService.rememberPlace()
    // The player may have chosen something else to give, and be back already.
    const isStillHere = () => isSamePlace() && KEY_GIFT_PRODUCT(getState()) === product
    dispatch(giftRecipientSet({recipient, returnToPrivateChatAfterSuccess}))
    if (isCustomPremium(product) && !(await dispatch(loadPremiumPrice(recipient, isStillHere)))) return
    // Checked again after the wait, since even a valid price must not pull a player forward who
    // has left.
    if (isStillHere()) await NavigationService.push(SCREEN_SEND_GIFT_STEP_3)
  }

/** A gift that was begun in a chat has its recipient already. */
export const continueToRecipient = (): Step => (dispatch, getState) => {
  const recipient = KEY_GIFT_RECIPIENT(getState())
  // The true has to be handed on, because setRecipient writes the flag anew and would otherwise
  // reset it to false.
  if (recipient && KEY_GIFT_RETURNS_TO_PRIVATE_CHAT(getState())) return dispatch(setRecipient(recipient, true))
  return NavigationService.push(SCREEN_SEND_GIFT_STEP_2)
}

/** Starts a new gift. `price` is what the player was shown, where that is not the offer's own. */
export const chooseProduct =
  (product: GiftProduct, friend?: Friend, price = product.gemOffer?.costInGems ?? 0): Step =>
  async dispatch => {
    // Nothing is stored when the gems do not suffice, so a gift begun earlier stays as it was. A
    // product without a gem offer is checked with a price of 0.
    if (!dispatch(checkBalance({price, currency: 'gems'}))) return
    dispatch(setProduct(product))
    // Without a friend this clears the recipient of the gift before. It has to come before
    // continueToRecipient, which decides by these values.
    dispatch(giftRecipientSet({recipient: friend, returnToPrivateChatAfterSuccess: !!friend}))
    if (isCollection(product)) await NavigationService.push(SCREEN_SEND_GIFT_COLLECTION_SELECTION)
    else await dispatch(continueToRecipient())
  }

/** From the dialog of an offer that can only be given. */
export const giveOffer =
  (product: GiftProduct): Step =>
  dispatch => {
    // The dialogs are closed first, since closing them later would also take away what the choice
    // itself opens.
    dispatch(hideAllModals())
    return dispatch(chooseProduct(product))
  }

/** The payment may have taken so long that the player has gone on. */
const finishGift =
  (recipient: Friend, isStillHere: () => boolean): Step =>
  async (dispatch, getState) => {
    const returnsToChat = KEY_GIFT_RETURNS_TO_PRIVATE_CHAT(getState())
    const leave: Operation = () => {
      // During a game the stack is not rebuilt. Otherwise it becomes the home screen with the chat
      // or the shop on top.
      if (NavigationService.isPlaying()) return NavigationService.backTo(SCREEN_SHOP, SCREEN_LOBBY, SCREEN_GAME)
      const next = returnsToChat ? {name: SCREEN_PRIVATE_CHAT, params: {friendId: recipient.id}} : SCREEN_SHOP
      return NavigationService.resetNavigationActions([SCREEN_HOME, next])
    }
    // Only the navigation depends on the place; the alert below follows in either case.
    if (isStillHere()) await dispatch(leadTo(leave))
    dispatch(
      showLateAlert({
        title: strings.gift_sent_title,
        msg: strings.formatString(strings.gift_sent_msg, recipient.username),
      }),
    )
  }

/** The server prices the picked items that the recipient lacks. Whoever has gone on meanwhile is not asked to pay. */
const confirmItems =
  (order: Omit<GemOrder, 'gemOffer'>, recipient: Friend, areEmojis: boolean): Step =>
  async (dispatch, getState) => {
    const isStillHere = NavigationService.rememberPlace()
    const itemIds = KEY_GIFT_COLLECTION_ITEM_IDS(getState())
    // The same object goes into the question and into the order, so the items that were priced are
    // the ones that are bought.
    const items = areEmojis ? {emojiIds: itemIds} : {avatarItemIds: itemIds}
    const type = areEmojis ? 'CLAIM_EMOJI' : 'CLAIM_AVATAR_ITEM'
    const hasAnswer = await succeeds(async () => {
      const {costInGems, missingItemsCount, ownedItemsCount} = await giftApi.checkOwnedPurchasableItems({
        playerId: ownPlayerId(getState()) ?? '',
        giftRecipientId: recipient.id,
        type,
        ...items,
      })
      if (!isStillHere()) return undefined
      // Has to stand before the next check, which would also catch 0 and then report a failed
      // price to someone whose friend has everything.
      if (missingItemsCount === 0) return dispatch(showError(strings.purchase_error_owned_recipient))
      if (!missingItemsCount || costInGems === undefined) return dispatch(showError(strings.gift_price_failed))
      // With two items picked and one of them owned, the message names 1 owned and 1 remaining.
      // With none owned it names only the number to buy.
      const msg = ownedItemsCount
        ? strings.formatString(strings.gift_purchase_confirmation_remaining_items, ownedItemsCount, missingItemsCount)
        : strings.formatString(strings.gift_purchase_confirmation_buy_items, missingItemsCount)
      return dispatch(confirmGemOffer({...order, ...items, msg, gemOffer: new GemOffer({type, costInGems})}))
    })
    // The early returns above count as answered, so this reports only a request that failed.
    if (!hasAnswer && isStillHere()) dispatch(showError(strings.gift_price_failed))
  }

/** Hands the gift to the store or to the shop's confirmation of gems. Both report their own failures. */
export const purchaseGift =
  (giftMessage: string): Step =>
  async (dispatch, getState) => {
    const product = KEY_GIFT_PRODUCT(getState())
    const {gemOffer, productDetails, rotatingLimitedOffer: offer, calendarId} = product
    const recipient = KEY_GIFT_RECIPIENT(getState())
    if (!recipient) return
    // Remembered before the payment starts, so that finishGift can tell later whether the player
    // is still on this page.
    const isStillHere = NavigationService.rememberPlace()
    // A product with store details is paid with money and never reaches the gem dialogs below.
    if (productDetails) {
      const offerId = offer?.bundleOfferId ?? offer?.advancedRoleCardOfferId
      const details = {offerId, giftRecipientId: recipient.id, giftMessage}
      await dispatch(
        buyStoreProduct(productDetails.productId, details, () => dispatch(finishGift(recipient, isStillHere))),
      )
      return
    }
    const order = {
      title: strings.gift_shop_title,
      giftRecipientId: recipient.id,
      giftMessage,
      expireDate: offer?.expireDate,
      handlePurchaseSuccess: () => dispatch(finishGift(recipient, isStillHere)),
    }
    // An offer without avatar item ids is treated as one of emojis. Collections turn off here
    // because they need no gem offer of their own.
    if (isCollection(product)) return dispatch(confirmItems(order, recipient, !offer?.avatarItemIds))
    if (!gemOffer) return
    dispatch(
      confirmGemOffer({
        ...order,
        msg: strings.formatString(strings.gift_purchase_confirmation, recipient.username),
        gemOffer,
        calendarId,
        avatarItemsSet: offer?.itemSets?.[0],
        bundleOfferId: offer?.bundleOfferId,
        priceInGems: giftCustomPremiumPrice(getState()),
      }),
    )
  }
