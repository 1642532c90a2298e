/*
 * Shows what can be given, shelf by shelf, and turns a tap into a chosen product. The offers come
 * from the store and the shelves are drawn inside the state of loading the shop. Taps on packs,
 * limited offers and features all end in chooseProduct, together with the friend if the gift was
 * begun in a chat; calendars are left to their own component. OfferGift and FeatureGift are
 * components since each runs hooks for its own price, which a function called in a loop must not
 * do.
 */
import {StyleSheet} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SEND_GIFT_STEP_1} from '~/base/screenIds'
import {sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import type {Friend} from '~/friends/records/friend'
import {CalendarGifts} from '~/gifts/components/CalendarGifts'
import {SendGiftStepComponent} from '~/gifts/components/SendGiftStepComponent'
import {chooseProduct} from '~/gifts/operations/sending'
import {giftableFeatures, giftableOffers, giftOf, type GiftFeature} from '~/gifts/products'
import {isCustomPremium} from '~/gifts/state'
import {shopApi} from '~/shop/api'
import type {Offer} from '~/shop/offers/kind'
import {kindOf, offerKey} from '~/shop/offers/listing'
import {OfferPicture} from '~/shop/offers/OfferPicture'
import {MONTHLY_BUNDLE_DAYS} from '~/shop/records/monthlyBundle'
import type {GemOffer} from '~/shop/records/offers'
import {Shelf, ShopOfferCard, ShopOfferCell} from '~/shop/screen/cells'
import {loadShop, roleCardsText} from '~/shop/screen/operations'
import {GLOW, pileOf} from '~/shop/screen/packs'
import {gemOfferByType, goldOffers, lootBoxOffers, roleCardOffers} from '~/shop/state/gemOffers'
import {LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

interface For {
  /** Known when the gift was begun in a chat. */
  readonly friend?: Friend | undefined
}

/** What to give. */
export function SendGiftStep1Screen({route}: {readonly route?: {readonly params?: For}}) {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  // A low window gets the same columns as a large one: 6 packs or 3 cards side by side, against 3
  // and 1 elsewhere.
  const isWide = useIsLowWindow() || isLarge
  const load = useLoad(loadShop())
  const offers = useQuery(giftableOffers, sameItems)
  const features = useQuery(giftableFeatures, sameItems)
  const gold = useQuery(goldOffers)
  const lootBoxes = useQuery(lootBoxOffers)
  const roleCards = useQuery(roleCardOffers)
  const monthlyBundle = useQuery(gemOfferByType('ROLE_CARDS_MONTHLY_BUNDLE'))
  const friend = route?.params?.friend
  const packColumns = isWide ? 6 : 3
  const cardColumns = isWide ? 3 : 1

  // Draws one gem offer for the shelves of gold, loot boxes and cards. It is called as a function
  // and uses no hooks, so the number of offers may change between renders; the key is set here
  // because the results go straight into arrays. Only loot boxes pass copies, counted from the
  // position: the third offer gets 3.
  const pack = (offer: GemOffer, amount: number | string, picture: PictureName, glow: string, copies?: number) => (
    <ShopOfferCell
      key={offer.type}
      {...{amount, glow, copies}}
      price={offer.costInGems}
      imgSource={pictureSource(picture)}
      onPress={() => dispatch(chooseProduct({gemOffer: offer}, friend))}
    />
  )
  // The gold offers stand for the shop as a whole: if there are any, the page counts as having
  // data, and their shelf needs no check of its own. The shelves for limited offers, loot boxes,
  // cards and extras are left out together with their titles when they would be empty. The cards
  // appear for role cards or the monthly bundle, whichever is there.
  return (
    <SendGiftStepComponent
      id={SCREEN_SEND_GIFT_STEP_1}
      title={strings.gift_shop_title}
      msg={
        friend
          ? strings.formatString(strings.gift_send_step_1_subtitle_for, friend.username)
          : strings.gift_send_step_1_subtitle
      }
      width={1100}
      scrolls
      showCurrencies
    >
      <LoadState load={load} hasData={gold.length > 0} failedTitle={strings.shop_load_failed}>
        <Shelf title={strings.reward_gold} columns={packColumns}>
          {gold.map((offer, index) =>
            pack(offer, offer.goldReward, `gold_pile_${pileOf(index, gold.length)}`, GLOW.gold),
          )}
        </Shelf>
        {offers.length > 0 && (
          <Shelf title={strings.shop_limited_offers} columns={cardColumns}>
            {offers.map(offer => (
              <OfferGift key={offerKey(offer)} offer={offer} friend={friend} />
            ))}
          </Shelf>
        )}
        {lootBoxes.length > 0 && (
          <Shelf title={strings.common_loot_boxes} columns={packColumns}>
            {lootBoxes.map((offer, index) => pack(offer, offer.lootBoxCount, 'loot_box_icon', GLOW.boxes, index + 1))}
          </Shelf>
        )}
        {(roleCards.length > 0 || monthlyBundle) && (
          <Shelf title={strings.common_cards} columns={packColumns}>
            {roleCards.map(offer =>
              pack(
                offer,
                roleCardsText(offer.roleCardCount),
                offer.roleCardCount > 1 ? 'role_card_plural' : 'role_card_single',
                GLOW.cards,
              ),
            )}
            {monthlyBundle &&
              pack(monthlyBundle, roleCardsText(MONTHLY_BUNDLE_DAYS), 'role_card_monthly_bundle', GLOW.cards)}
          </Shelf>
        )}
        <CalendarGifts friend={friend} columns={cardColumns} />
        {features.length > 0 && (
          <Shelf title={strings.shop_extras} columns={cardColumns}>
            {features.map(feature => (
              <FeatureGift key={feature.type} feature={feature} friend={friend} />
            ))}
          </Shelf>
        )}
      </LoadState>
    </SendGiftStepComponent>
  )
}

function OfferGift({offer, friend}: For & {readonly offer: Offer}) {
  const dispatch = useDispatch()
  // The price in gems comes first, then the text of the store's price. Only that number or text
  // leaves the query, so a product that is built anew with the same price does not count as a
  // change.
  const price = useQuery(state => {
    const {gemOffer: inGems, productDetails} = giftOf(offer)(state)
    return inGems?.costInGems ?? productDetails?.priceText
  })
  // The product is worked out at the tap, from the state of that moment, and not kept from the
  // last render.
  return (
    <ShopOfferCard
      title={kindOf(offer).title(offer)}
      price={price}
      onPress={() => dispatch((_, getState) => dispatch(chooseProduct(giftOf(offer)(getState()), friend)))}
    >
      <OfferPicture offer={offer} />
    </ShopOfferCard>
  )
}

function FeatureGift({feature, friend}: For & {readonly feature: GiftFeature}) {
  const dispatch = useDispatch()
  const offer = useQuery(gemOfferByType(feature.type))
  // Only the custom premium has a price that depends on who receives it, so it can be asked for
  // only when the friend is already known. Otherwise the general price of the offer is shown.
  const hasOwnPrice = !!friend && isCustomPremium({gemOffer: offer})
  // The hook must run on every render, so the condition sits inside the function: without a price
  // of its own the load ends with undefined and sends no request.
  const ownPrice = useLoad(async () => (hasOwnPrice ? shopApi.getCustomGamePremiumPrice(friend.id) : undefined))
  // A finished load without a price, or with 0, means that the friend owns the feature. Without
  // hasLoaded, a price still on its way would look the same. If the offer costs 300 and the
  // friend's price is 120, the card shows 300 until the answer is there and 120 afterwards.
  const isOwned = hasOwnPrice && ownPrice.hasLoaded && !ownPrice.value
  const price = ownPrice.value ?? offer?.costInGems
  return (
    <ShopOfferCard
      title={strings[feature.title]}
      price={isOwned ? strings.gift_owned_by_recipient : price}
      onPress={() => dispatch(chooseProduct({gemOffer: offer}, friend, isOwned ? 0 : price))}
    >
      <Picture lazy name={feature.picture} resizeMode="cover" style={styles.picture} />
    </ShopOfferCard>
  )
}

/**
 * The ratio settles the height before the lazy picture has arrived: a card 362 wide keeps 175 free
 * for it.
 */
const styles = StyleSheet.create({picture: {width: '100%', aspectRatio: 724 / 350}})
