/** Offers that share one button at home. With several of them it opens a list. */
import {DAY} from '~/base/durations'
import type {ModalId} from '~/base/modals'
import type {Query} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import * as ids from '~/shop/dialogIds'
import type {Offer} from '~/shop/offers/kind'
import {listedWhere} from '~/shop/offers/listing'
import type {PictureName} from '~assets/out/pictures'

export interface OfferGroup {
  readonly offers: Query<readonly Offer[]>
  readonly listDialog: ModalId
  readonly title: TextKey
  /** One for each day, in turn. */
  readonly icons: readonly PictureName[]
}

/**
 * Groups by the dialog that a kind opens, not by its type, so a new kind that uses the same dialog
 * joins the group without a change here.
 */
const openedBy = (dialogId: string) => listedWhere(kind => kind.dialog.id === dialogId)

export const offerGroups = {
  itemSets: {
    offers: openedBy(ids.MODAL_AVATAR_ITEMS_SET_OFFER),
    listDialog: ids.MODAL_AVATAR_ITEM_SET_OFFERS,
    title: 'avatar_item_sets_offers_title',
    icons: [
      'avatar_item_set',
      ...(['brown', 'purple', 'green', 'red'] as const).map(colour => `avatar_item_set_gift_${colour}` as const),
    ],
  },
  advancedRoleCards: {
    offers: openedBy(ids.MODAL_ADVANCED_ROLE_CARD_OFFER),
    listDialog: ids.MODAL_ADVANCED_ROLE_CARD_OFFERS,
    title: 'outfits_wishlist_advanced_roles',
    icons: (['blue', 'cyan', 'green', 'orange', 'purple', 'red', 'yellow'] as const).map(
      colour => `advanced_role_card_offer_icon_dashboard_${colour}` as const,
    ),
  },
  baseRoleCards: {
    offers: openedBy(ids.MODAL_BASE_ROLE_CARD_OFFER),
    listDialog: ids.MODAL_BASE_ROLE_CARD_OFFERS,
    title: 'role_card_base_roles',
    icons: (['blue', 'brown', 'green', 'lemon', 'pink', 'purple', 'red'] as const).map(
      colour => `base_role_card_offer_icon_dashboard_${colour}` as const,
    ),
  },
} as const satisfies Record<string, OfferGroup>

/**
 * Counts by the player's own calendar date, so the icon changes at local midnight.
 */
export function iconOfTheDay({icons}: OfferGroup, today = new Date()) {
  const year = today.getFullYear()
  // Day 0 of January is the last day of the year before, so 1 January is day 1. Both dates go
  // through UTC because a change to summer time would otherwise leave a fraction, which is no
  // index. On 1 February the day is 32; with five icons, 32 % 5 = 2 picks the third.
  const dayOfYear = (Date.UTC(year, today.getMonth(), today.getDate()) - Date.UTC(year, 0, 0)) / DAY
  // The list must not be empty: a remainder by 0 is `NaN`, and the result would be `undefined`
  // despite its type.
  return icons[dayOfYear % icons.length]!
}
