/** What can be given. Unlike the shop's lists, these do not depend on what the giver owns. */
import {select, type Query} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import {isCollection} from '~/gifts/operations/sending'
import type {GiftProduct} from '~/gifts/state'
import {featureFlag} from '~/settings/featureFlags/state'
import {KEY_BATTLE_PASS_SEASON} from '~/shop/battlePass/state'
import type {Offer} from '~/shop/offers/kind'
import {priceOf} from '~/shop/offers/listing'
import {offerKinds} from '~/shop/offers/table'
import {KEY_CALENDARS, purchasableCalendars} from '~/shop/calendars/state'
import {GemOffer} from '~/shop/records/offers'
import {allGemOffers, gemOfferByType} from '~/shop/state/gemOffers'
import {KEY_LIMITED_OFFERS} from '~/shop/state/limitedOffers'
import type {PictureName} from '~assets/out/pictures'

/** Of the offers for money. Discounts and starter packs are meant for the buyer. */
const GIVEN_FOR_MONEY: readonly string[] = ['BUNDLE', 'ADVANCED_ROLE_CARD', 'BASE_ROLE_CARD']

/**
 * A gem price becomes the gem offer of the gift. A price in money is kept only for the types
 * listed above; any other offer for money ends up with neither, and giftableOffers drops it unless
 * it is a collection.
 */
export const giftOf =
  (offer: Offer): Query<GiftProduct> =>
  state => {
    const price = priceOf(offer)(state)
    if (price instanceof GemOffer) return {gemOffer: price, rotatingLimitedOffer: offer}
    return {productDetails: GIVEN_FOR_MONEY.includes(offer.type) ? price : undefined, rotatingLimitedOffer: offer}
  }

/** Running offers that have a price as a gift, and collections. Compare with `sameItems`. */
export const giftableOffers: Query<readonly Offer[]> = state =>
  (KEY_LIMITED_OFFERS(state) ?? []).filter(offer => {
    // Types missing from the table are sorted out before giftOf asks for their price.
    if (!(offer.type in offerKinds) || offer.isExpired()) return false
    const gift = giftOf(offer)(state)
    // A collection passes without a price, since its cost depends on the items picked and on what
    // the recipient owns.
    return isCollection(gift) || !!gift.gemOffer || !!gift.productDetails
  })

export interface GiftFeature {
  readonly type: string
  readonly title: TextKey
  readonly picture: PictureName
  /**
   * Where this is absent, the feature depends on its gem offer alone.
   */
  readonly when?: Query<boolean>
}
/**
 * The order here is the order of the list that giftableFeatures returns.
 */
const FEATURES: readonly GiftFeature[] = [
  {
    type: 'BATTLE_PASS',
    title: 'common_battle_pass',
    picture: 'bp20',
    // Without a loaded season there is no pass to give.
    when: state => !!KEY_BATTLE_PASS_SEASON(state),
  },
  {type: 'CUSTOM_GAMES_PREMIUM', title: 'gift_custom_premium', picture: 'custom_games_promotion'},
  {type: 'TALISMANS_PREMIUM', title: 'talismans_premium_offer_title', picture: 'talisman_premium_promotion'},
  {type: 'PROFILE_CUSTOMIZATION', title: 'profile_customization_title', picture: 'profile_promotion'},
  {type: 'AUTO_DOUBLE_XP', title: 'auto_double_xp_title', picture: 'auto_double_xp_promotion'},
  {type: 'ADVENT_CALENDAR', title: 'gift_advent_calendar', picture: 'xmas23-promo-letter'},
  {
    type: 'DARK_MODE_SMALL',
    title: 'settings_dark_mode',
    picture: 'darkModeFree',
    // While dark mode is free for everybody, it is not offered as a gift.
    when: state => !featureFlag('freeDarkModeActive')(state),
  },
]
/** Compare with `sameItems`. */
export const giftableFeatures: Query<readonly GiftFeature[]> = state =>
  FEATURES.filter(({type, when}) => gemOfferByType(type)(state) && (when?.(state) ?? true))

/**
 * A calendar needs a matching gem offer and an icon besides its type, so one whose offer is not
 * loaded is left out.
 */
export const currentCalendars = select([KEY_CALENDARS, allGemOffers], (calendars, offers) =>
  calendars.filter(
    ({gemOfferType, iconImageName}) =>
      ['CALENDAR_DEFAULT', 'CALENDAR_SHORT'].includes(gemOfferType) && offers[gemOfferType] && iconImageName,
  ),
)
/**
 * With the flag off the list is empty, whatever calendars there are.
 */
export const legacyCalendars = select(
  [purchasableCalendars, featureFlag('legacyCalendarsGiftable')],
  (calendars, isGiftable) => calendars.filter(({gemOfferType}) => isGiftable && gemOfferType === 'CALENDAR_LEGACY'),
)
