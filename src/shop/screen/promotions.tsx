/** The sections with wide pictures: offers from the table, and the ways to other parts of the shop. */
import {StyleSheet} from 'react-native'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_CALENDARS_OFFERS, SCREEN_RANDOM_ITEM_SETS, SCREEN_SEND_GIFT_STEP_1} from '~/base/screenIds'
import {sameItems, type Operation, type Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {KEY_META_ITEMS} from '~/core/state/catalogue'
import {MODAL_LOYALTY_TOKENS_INFO} from '~/inventory/dialogIds'
import {ownsCustomPremium, ownsDarkMode} from '~/inventory/state/inventory'
import {device} from '~/platform/current'
import {featureFlag} from '~/settings/featureFlags/state'
import {showBattlePass} from '~/shop/battlePass/state'
import {purchasableCalendars} from '~/shop/calendars/state'
import {MODAL_BATTLE_PASS, MODAL_OFFER_WISHLIST} from '~/shop/dialogIds'
import type {Offer} from '~/shop/offers/kind'
import {offerKey, offersOnShelf} from '~/shop/offers/listing'
import {OfferCard} from '~/shop/offers/OfferCard'
import {handleClickCustomGames} from '~/shop/operations/shop'
import {Shelf, ShopOfferCard} from '~/shop/screen/cells'
import {handleClickDarkMode} from '~/shop/screen/operations'
import type {SectionProps} from '~/shop/screen/packs'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {Picture} from '~/ui/pictures/Picture'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import type {PictureName} from '~assets/out/pictures'

/**
 * The key comes from the offer and not from its place in the list, so React keeps a card with its
 * offer when offers before it come or go.
 */
const cardOf = (offer: Offer) => <OfferCard key={offerKey(offer)} offer={offer} />

/**
 * Does not ask whether there are offers: the entry in `sections` tests the same query,
 * `offersOnShelf.limited`, for that.
 */
export function LimitedOffers({columns}: SectionProps) {
  return (
    <Shelf title={strings.shop_limited_offers} columns={columns}>
      {useQuery(offersOnShelf.limited).map(cardOf)}
    </Shelf>
  )
}

export function EmojiPacks({columns}: SectionProps) {
  return (
    <Shelf title={strings.common_emojis} columns={columns}>
      {useQuery(offersOnShelf.emojis).map(cardOf)}
    </Shelf>
  )
}

interface ShopLink {
  /**
   * A key and not the text, so the words are looked up when `Extras` draws. It also serves as the
   * React key there, so two links must not share a title.
   */
  readonly title: TextKey
  readonly picture: PictureName
  /**
   * Called at the press, and what it returns is dispatched.
   */
  readonly open: () => Operation<unknown>
  /**
   * Left out for a link that is shown in every state.
   */
  readonly isShown?: Query<boolean>
}

/** What has a screen or a dialog of its own. */
const shopLinks: readonly ShopLink[] = [
  {
    title: 'common_battle_pass',
    picture: 'bp20',
    open: () => showModal(MODAL_BATTLE_PASS, {}),
    isShown: showBattlePass,
  },
  {
    title: 'shop_outfit_random',
    picture: 'random_item_sets_promotion',
    // Two arrows are needed: `Extras` calls the outer one, and `dispatch` receives the inner one.
    // With a single arrow the screen would be pushed before the dispatch, which would then get the
    // result of `push` instead of an operation.
    open: () => () => NavigationService.push(SCREEN_RANDOM_ITEM_SETS),
    isShown: state => !!gemOfferByType('RANDOM_AVATAR_ITEMS_SET')(state),
  },
  {
    title: 'gift_shop_title',
    picture: 'gift_promotion_shop',
    open: () => () => NavigationService.push(SCREEN_SEND_GIFT_STEP_1),
  },
  {
    title: 'common_custom_games',
    picture: 'custom_games_promotion',
    open: handleClickCustomGames,
    // The link goes away once custom premium is owned; owning custom games alone does not hide it.
    isShown: state => !ownsCustomPremium(state),
  },
  {
    title: 'settings_dark_mode',
    picture: 'darkModeFree',
    open: handleClickDarkMode,
    // All three must hold: the offer exists, dark mode is not free at the moment, and the player
    // does not own it. With the offer there but the flag on, the link stays hidden.
    isShown: state =>
      !!gemOfferByType('DARK_MODE_SMALL')(state) && !featureFlag('freeDarkModeActive')(state) && !ownsDarkMode(state),
  },
  {
    title: 'calendars_title',
    picture: 'calendars_promotion',
    open: () => () => NavigationService.push(SCREEN_CALENDARS_OFFERS),
    // Keeps the player from being led to a screen with no calendar to buy.
    isShown: state => purchasableCalendars(state).length > 0,
  },
  {
    title: 'outfits_wishlist_title',
    picture: 'wishlist_promotion',
    open: () => showModal(MODAL_OFFER_WISHLIST),
  },
  {
    title: 'common_loyalty_token',
    picture: 'royal_promotion',
    open: () => showModal(MODAL_LOYALTY_TOKENS_INFO),
  },
]

/**
 * Draws the offers first, then the links whose condition holds, then the merchandise card if its
 * address is known.
 */
export function Extras({columns}: SectionProps) {
  const dispatch = useDispatch()
  const offers = useQuery(offersOnShelf.extras)
  // A link without `isShown` yields undefined, which `??` turns into true; a false answer stays
  // false. `filter` makes a new array at each run, so `sameItems` is given to compare the contents
  // instead of the array itself.
  const links = useQuery(state => shopLinks.filter(({isShown}) => isShown?.(state) ?? true), sameItems)
  // The meta items may be absent. Then the address is undefined too, and the card below is not
  // drawn.
  const merchShop = useQuery(KEY_META_ITEMS)?.merchShop
  const merchUrl = merchShop?.url
  return (
    <Shelf title={strings.shop_extras} columns={columns}>
      {offers.map(cardOf)}
      {links.map(({title, picture, open}) => (
        <ShopOfferCard key={title} title={strings[title]} onPress={() => dispatch(open())}>
          <Picture lazy name={picture} resizeMode="cover" style={styles.picture} />
        </ShopOfferCard>
      ))}
      {!!merchUrl && (
        <ShopOfferCard title={strings.shop_merchandise} onPress={() => device.open(merchUrl)}>
          <PromotionImage imageName={merchShop.bannerImageBaseName} />
        </ShopOfferCard>
      )}
    </Shelf>
  )
}

/**
 * The height follows from the width of the cell: at a width of 362 the picture is 175 high.
 */
const styles = StyleSheet.create({picture: {width: '100%', aspectRatio: 724 / 350}})
