/*
 * Describes the shop's requests to the core service: paths, the fields they send and the record
 * each answer is read into. Callers use `shopApi` alone, which also picks between the two price
 * requests that stay private here.
 */
import {core, maybe, optional, orNothing} from '~/base/http/requests'
import {list, number, one, text} from '~/base/record'
import {RotatingOffers} from '~/core/records/answers'
import {Inventory} from '~/inventory/records/inventory'
import {RoleCardsMonthlyBundlePlayerProgress as Progress} from '~/shop/records/monthlyBundle'
import {GemOffer} from '~/shop/records/offers'

/**
 * Both prices may come back as nothing, so a caller has to tell a missing price from a number.
 */
const ownPremiumPrice = core.get('/purchasableItems/customGamesPremiumPrice', {}, orNothing(number))
const giftPremiumPrice = core.get('/purchasableItems/customGamesPremiumPrice/{playerId}', {playerId: text}, orNothing(number))

/**
 * Fields marked `optional` may be left out of a purchase, while `type` is required. The answer to
 * a purchase is an inventory, not the offer that was bought.
 */
export const shopApi = {
  getRolesCardsMonthlyBundleProgress: core.get('/roleCards/monthlyBundle', {}, maybe(Progress)),
  claimRolesCardsMonthlyBundleDay: core.post('/roleCards/monthlyBundle/claimDay', {}, maybe(Progress)),
  /** In gems; nothing where it is not sold to that player. */
  getCustomGamePremiumPrice: (playerId?: string) => (playerId ? giftPremiumPrice({playerId}) : ownPremiumPrice()),

  /** A refusal says why in its `message`, and in `data` what is missing. */
  purchaseGemOffer: core.post(
    '/gemOffers/purchases',
    {
      type: text,
      avatarItemsSetOfferId: optional(text),
      giftRecipientId: optional(text),
      giftMessage: optional(text),
      calendarId: optional(text),
      xpBoosterId: optional(text),
      bundleOfferId: optional(text),
      avatarItemIds: optional(list(text)),
      emojiIds: optional(list(text)),
    },
    Inventory,
  ),
  getGemOffers: core.get('/purchasableItems/gemOffers', {}, list(one(GemOffer))),
  getRotatingLimitedOffers: core.get('/billing/rotatingLimitedOffers/v2', {}, RotatingOffers),
}
