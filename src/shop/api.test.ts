/*
 * Runs the shop's requests through the shared request test: an entry gives the argument to send,
 * then the record class or the check that the answer must satisfy.
 */
import {RotatingOffers} from '~/core/records/answers'
import {Inventory} from '~/inventory/records/inventory'
import {shopApi} from '~/shop/api'
import {GemOffer} from '~/shop/records/offers'
import {testRequests} from '../../tests/requests.ts'

testRequests(shopApi, {
  getGemOffers: [undefined, GemOffer],
  purchaseGemOffer: [{type: 'GOLD_1'}, Inventory],
  getRotatingLimitedOffers: [
    undefined,
    (answer: RotatingOffers) => answer.offers.length > 3 && answer.offers.every(offer => !offer.isExpired()),
  ],
})
