import {select, type Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import type {Offer} from '~/shop/offers/kind'
import {RotatingLimitedOffer} from '~/shop/records/offers'

const NONE: readonly Offer[] = []

export const format = (key: TextKey, ...values: unknown[]) => strings.formatString(strings[key], ...values)
export const countOwned = (itemIds: readonly string[], owned: ReadonlySet<string>) =>
  itemIds.filter(id => owned.has(id)).length

/** Lists an offer that has no end for as long as the player lacks it. */
export function standing(offer: Partial<Offer>, isOwned: Query<boolean>): Query<readonly Offer[]> {
  const offers = [new RotatingLimitedOffer(offer)]
  return select([isOwned], owned => (owned ? NONE : offers))
}
