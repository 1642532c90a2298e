/** What is sold for gems, always or for a while. */
import {forAccount, inOrder, succeeds} from '~/base/answers'
import {MINUTE} from '~/base/durations'
import {isFresh} from '~/base/loads'
import type {Operation} from '~/base/store'
import {shopApi} from '~/shop/api'
import {gemOffersSet, gemShopSaleSet, KEY_GEM_OFFERS_LAST_FETCHED} from '~/shop/state/gemOffers'
import {
  boughtOffersSet,
  KEY_BOUGHT_ITEM_SET_IDS,
  KEY_LIMITED_OFFERS,
  KEY_LIMITED_OFFERS_LAST_FETCHED,
  limitedOffersSet,
} from '~/shop/state/limitedOffers'
import {loadBoughtOutfits, storeBoughtOutfits, lastBoughtDate} from '~/shop/storage'

const FRESH_MS = 10 * MINUTE

/** Prices may change at any time, but not between two looks at the shop. */
export const getGemOffers = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    if (isFresh(KEY_GEM_OFFERS_LAST_FETCHED(getState()), MINUTE)) return
    dispatch(gemOffersSet({offers: await shopApi.getGemOffers(), fetched: Date.now()}))
  })

const newest = inOrder()
/** `force` when an offer has ended. */
export const getRotatingLimitedOffers =
  (force = false): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const hasLoaded = await succeeds(async () => {
      const fetched = KEY_LIMITED_OFFERS_LAST_FETCHED(getState())
      if (!force && KEY_LIMITED_OFFERS(getState()) && isFresh(fetched, FRESH_MS)) return
      await newest(shopApi.getRotatingLimitedOffers(), ({offers, gemShopSale}) => {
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

/** So that it is not offered again. */
export const rememberBoughtOutfit =
  (offerId: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const inStore = KEY_BOUGHT_ITEM_SET_IDS(getState())
    // The list of earlier purchases may not have been read yet.
    const known = inStore.length ? inStore : await forAccount(loadBoughtOutfits())
    const offers = [...new Set([...known, offerId])]
    dispatch(boughtOffersSet({offers}))
    await Promise.all([storeBoughtOutfits(offers), lastBoughtDate.set(new Date().toISOString())])
  }
