/** What is sold for gems, and buying it. */
import {accountEpoch} from '~/base/account'
import {ServerError} from '~/base/http/requests'
import {isFresh, shareInFlight} from '~/base/loads'
import {Logger} from '~/base/logger'
import {type Alert, showAlert} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {forAccount, inOrder, succeeds} from '~/base/answers'
import {receiveInventory} from '~/inventory/operations/inventory'
import {device} from '~/platform/current'
import {shopApi} from '~/shop/api'
import type {GemOrder} from '~/shop/dialogIds'
import {gemOffersSet, gemShopSaleSet} from '~/shop/state/gemOffers'
import {
  boughtOffersSet,
  KEY_BOUGHT_ITEM_SET_IDS,
  KEY_LIMITED_OFFERS,
  KEY_LIMITED_OFFERS_LAST_FETCHED,
  limitedOffersSet,
} from '~/shop/state/limitedOffers'
import {sendPayment} from '~/shop/purchase/operations'
import {boughtText} from '~/shop/purchase/state'
import {ITEM_SETS} from '~/shop/records/offerTypes'
import {loadBoughtOutfits, storeBoughtOutfits, lastBoughtDate} from '~/shop/storage'
import {ExpectedError} from '~/base/errors'

const FRESH_MS = 600_000

export const getGemOffers = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(gemOffersSet({offers: await forAccount(shopApi.getGemOffers())}))
  })

const newest = inOrder()
/** Offers often end together. */
const askAgain = shareInFlight(() => shopApi.getRotatingLimitedOffers())
/** `force` when an offer has ended. */
export const getRotatingLimitedOffers =
  (force = false): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const hasLoaded = await succeeds(async () => {
      const fetched = KEY_LIMITED_OFFERS_LAST_FETCHED(getState())
      if (!force && KEY_LIMITED_OFFERS(getState()) && isFresh(fetched, FRESH_MS)) return
      await newest(force ? askAgain() : shopApi.getRotatingLimitedOffers(), ({offers, gemShopSale}) => {
        dispatch(limitedOffersSet({offers, fetched: Date.now()}))
        dispatch(gemShopSaleSet({gemShopSale}))
      })
      if (KEY_BOUGHT_ITEM_SET_IDS(getState()).length) return
      const offers = await forAccount(loadBoughtOutfits())
      if (offers.length && !KEY_BOUGHT_ITEM_SET_IDS(getState()).length) dispatch(boughtOffersSet({offers}))
    })
    // Home's starter packs wait for these offers, and must not wait in vain.
    if (!hasLoaded && !KEY_LIMITED_OFFERS(getState())) dispatch(limitedOffersSet({offers: [], fetched: 0}))
    return hasLoaded
  }

const saveAvatarItemSetOfferBought =
  (offerId: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const inStore = KEY_BOUGHT_ITEM_SET_IDS(getState())
    // The list of earlier purchases may not have been read yet.
    const known = inStore.length ? inStore : await forAccount(loadBoughtOutfits())
    const offers = [...new Set([...known, offerId])]
    dispatch(boughtOffersSet({offers}))
    await Promise.all([storeBoughtOutfits(offers), lastBoughtDate.set(new Date().toISOString())])
  }

export const priceOfOrder = ({priceInGems, gemOffer}: GemOrder) => priceInGems || gemOffer.costInGems

interface Refusal {
  readonly minLevel?: unknown
  readonly minLoyaltyTokens?: unknown
  readonly maxCalendarsCount?: unknown
}
/** Why the server refuses, in the player's words. */
function reasonsFor(message: string, data: Refusal): Alert[] {
  const says = (part: string) => message.includes(part)
  const {formatString} = strings
  return [
    data.minLevel && {msg: formatString(strings.min_level_required, data.minLevel)},
    data.minLoyaltyTokens && {msg: strings.min_loyalty_tokens_description_error},
    says('already has active xp booster') && {msg: strings.xp_booster_already_active_error},
    says('offer has ended') && {title: strings.offer_ended_title, msg: strings.offer_ended},
    says('cannot send gift to this player') && {msg: strings.purchase_error_unable},
    says('unable to send gifts') && {msg: strings.error_gifting_too_high_gem_ratio},
    says('max calendars count') && {
      title: strings.calendar_too_many_title,
      msg: formatString(strings.calendar_too_many_description, data.maxCalendarsCount),
    },
  ].filter(alert => !!alert) as Alert[]
}

/** Buys it and runs its success step. False when it was refused. Fails with "Purchasable already owned", about which the caller speaks. */
export const purchaseGemOffer =
  (order: GemOrder): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const {gemOffer, avatarItemsSet, giftRecipientId, giftMessage, calendarId, bundleOfferId, avatarItemIds, emojiIds} =
      order
    const epoch = accountEpoch()
    const wanted = {
      type: gemOffer.type,
      avatarItemsSetOfferId: avatarItemsSet?.id,
      giftRecipientId,
      giftMessage,
      calendarId,
      xpBoosterId: gemOffer.xpBooster?.id,
      bundleOfferId,
      avatarItemIds,
      emojiIds,
    }
    const remember = async () => {
      const itemSetId = avatarItemsSet?.id
      if (itemSetId && !giftRecipientId && ITEM_SETS.some(set => set === gemOffer.type))
        await succeeds(() => dispatch(saveAvatarItemSetOfferBought(itemSetId)))
    }
    try {
      await dispatch(
        sendPayment({
          id: `buy ${JSON.stringify(wanted)}`,
          price: priceOfOrder(order),
          currency: 'gems',
          request: () => dispatch(receiveInventory(shopApi.purchaseGemOffer(wanted))),
          async onDone() {
            await remember()
            device.announce?.(boughtText('gems')(getState()))
            void order.handlePurchaseSuccess?.()
          },
        }),
      )
      return true
    } catch (error) {
      const {message = '', data} = error as Partial<ServerError>
      const reason = message.toLowerCase()
      if (reason.includes('purchasable already owned')) throw new ExpectedError('Purchasable already owned')
      if (epoch === accountEpoch())
        for (const alert of reasonsFor(reason, (data ?? {}) as Refusal)) dispatch(showAlert(alert))
      Logger.logFailure(error)
      return false
    }
  }
