/** What travels beside the catalogue: prices in gems, what is switched on, and the shop for things of this world. */
import {from, isPlain, list, one, or, record, text, type PlainObject} from '~/base/record'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {GemOffer} from '~/shop/records/offers'

class MerchShop extends record({bannerImageBaseName: text, url: from('storeUrl', text)}) {}

export class MetaItems extends record({
  gemOffers: or(list(one(GemOffer)), []),
  merchShop: one(MerchShop),
  featureFlags: one(FeatureFlags),
  hash: text,
}) {}

/** The server's own form, which the device keeps: a newer version of the app may know more of its fields. */
export type SentMetaItems = PlainObject & {readonly gemOffers: readonly unknown[]}
export const sentMetaItems = {
  read: (answer: unknown) =>
    isPlain(answer) && Array.isArray(answer.gemOffers) ? (answer as SentMetaItems) : undefined,
}
