/** The sections that sell fixed packs. */
import {useEffect, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {select} from '~/base/store'
import {OfferTimer} from '~/shop/offers/OfferTimer'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {runningXpBooster} from '~/inventory/state/inventory'
import type {ImageSource} from '~/platform/services'
import {KEY_BATTLE_PASS_SEASON} from '~/shop/battlePass/state'
import {MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS} from '~/shop/dialogIds'
import {claimMonthlyBundleDay, getRoleCardsMonthlyBundleProgress} from '~/shop/operations/shop'
import {MONTHLY_BUNDLE_DAYS, type RoleCardsMonthlyBundlePlayerProgress} from '~/shop/records/monthlyBundle'
import type {GemOffer} from '~/shop/records/offers'
import {Shelf, ShopOfferCell} from '~/shop/screen/cells'
import * as shop from '~/shop/screen/operations'
import {
  battlePassCoinOffers,
  gemOfferByType,
  goldOffers,
  KEY_GEM_SHOP_SALE,
  lootBoxOffers,
  roleCardOffers,
  xpBoosterOffers,
} from '~/shop/state/gemOffers'
import {roleCardsMonthlyBundleProgress} from '~/shop/state/shop'
import {buyStoreProduct} from '~/shop/store/operations'
import {KEY_STORE_PRODUCTS} from '~/shop/store/state'
import {limitedWait} from '~/ui/buttons/busy'
import {useHasPassed} from '~/ui/indicators/clock'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * The wanted number of cells in a row. `Shelf` may go one above it to avoid a lone last cell:
 * three cells at 2 columns stand in one row of three.
 */
export interface SectionProps {
  columns: number
}

/**
 * Each must be a hex colour of six digits, because `ShopOfferCell` appends two more for the
 * opacity: '#5fb8f0' becomes '#5fb8f088'. A colour name or a short form would break the gradient.
 */
export const GLOW = {
  gems: '#5fb8f0',
  gold: '#f4b25b',
  coins: '#a983e8',
  boxes: '#7cc47a',
  cards: '#e87a8c',
  boosters: '#f2cf5b',
}

const PILES = [1, 2, 3, 4, 5] as const
/** Which of six piles shows the pack at this position: the first is always the smallest, the last the largest. */
export function pileOf(index: number, count: number) {
  // This check comes first, so a pack that stands alone gets the smallest pile and not the
  // largest.
  if (index === 0) return 1
  if (index === count - 1) return 6
  // Three packs get piles 1, 4 and 6, so that the middle one stands between the others in size.
  // Five get 1, 2, 3, 4 and 6. From seven on, pile 5 repeats: the fifth and sixth of seven packs
  // both show it.
  return count === 3 ? 4 : PILES[Math.min(index, 4)]!
}

interface GemPackProps {
  offer: GemOffer
  amount: number | string
  goods: string
  picture: ImageSource | undefined
  copies?: number
  glow: string
  onBuy: shop.PackHandler
  /** In place of the price. */
  priceNode?: ReactNode
}
/**
 * Fits a gem offer into a shop cell. The handler gets the same picture as the cell, so the
 * confirmation can show it too. A `priceNode` that is false or empty falls back to the price in
 * gems, which lets callers pass a plain condition.
 */
function GemPack({offer, amount, goods, picture, copies, glow, onBuy, priceNode}: GemPackProps) {
  const dispatch = useDispatch()
  // Zero counts as no requirement, just like a missing value: the cell then has no info button.
  const tokens = offer.minLoyaltyTokenCount
  return (
    <ShopOfferCell
      amount={amount}
      goods={goods}
      price={priceNode || offer.costInGems}
      imgSource={picture}
      copies={copies}
      glow={glow}
      onPress={() => dispatch(onBuy(offer, picture))}
      onLoyaltyInfo={tokens ? () => dispatch(shop.handleShowLoyaltyTokenInfo({tokens})) : undefined}
    />
  )
}

const Countdown = ({to}: {to: string | number | Date}) => <OfferTimer endDate={to} />

/**
 * The icon and the text are each optional, and either is enough to show the strip.
 */
function GemShopSaleView() {
  const {iconName, description} = useQuery(KEY_GEM_SHOP_SALE) ?? {}
  if (!iconName && !description) return null
  return (
    <View style={styles.sale}>
      {!!iconName && <Picture source={{uri: `${config.api.cosmeticsCdnUrl}/icons/${iconName}`}} size={40} />}
      {!!description && <ThemedText style={styles.saleText}>{description}</ThemedText>}
    </View>
  )
}

/**
 * Picks the products by their name in the config, not by their id: 'gems' must be followed
 * directly by a digit. A name such as gems100 would match, gemsSale would not. The list is made
 * once, when the module loads.
 */
const gemProductIds: readonly string[] = Object.entries(config.productIds).flatMap(([name, id]) =>
  /^gems\d/.test(name) ? [id] : [],
)
/**
 * Empty until the store products are there. The order of the store is kept, and the piles go by
 * position, so the pictures only grow with the packs if the products come in rising order.
 */
export const gemProducts = select([KEY_STORE_PRODUCTS], products =>
  (products ?? []).filter(({productId}) => gemProductIds.includes(productId)),
)

/**
 * These are store products and not gem offers, so they use the cell directly: the price is the
 * text from the store, and a tap goes to the store purchase instead of a `PackHandler`. Without a
 * description the amount is empty and the cell gets no label of its own.
 */
export function ShopOfferGems({columns}: SectionProps) {
  const dispatch = useDispatch()
  const products = useQuery(gemProducts)
  return (
    <>
      <Shelf title={strings.reward_gems} columns={columns}>
        {products.map(({productId, description, priceText}, index) => (
          <ShopOfferCell
            key={productId}
            amount={description ?? ''}
            goods={description}
            price={priceText}
            imgSource={pictureSource(`gem_pack_${pileOf(index, products.length)}`)}
            glow={GLOW.gems}
            onPress={() => limitedWait(dispatch(buyStoreProduct(productId)))}
          />
        ))}
      </Shelf>
      <GemShopSaleView />
    </>
  )
}

/**
 * The gold dialog shows this shelf too, without the banner, as its own title already says what is
 * sold. The pile goes by the position among the offers, not by the amount of gold.
 */
export function ShopOfferGold({columns, hasBanner = true}: SectionProps & {hasBanner?: boolean}) {
  const offers = useQuery(goldOffers)
  return (
    <Shelf title={hasBanner ? strings.reward_gold : undefined} columns={columns}>
      {offers.map((offer, index) => (
        <GemPack
          key={offer.type}
          offer={offer}
          amount={offer.goldReward}
          goods={labelled(strings.reward_gold, offer.goldReward)}
          picture={pictureSource(`gold_pile_${pileOf(index, offers.length)}`)}
          glow={GLOW.gold}
          onBuy={shop.handleClickGold}
        />
      ))}
    </Shelf>
  )
}

/**
 * The pictures belong to the season and are matched to the offers by position. With no season, or
 * with fewer pictures than offers, a pack has no picture but can still be tapped.
 */
export function ShopOfferBattlePassCoins({columns}: SectionProps) {
  const offers = useQuery(battlePassCoinOffers)
  const season = useQuery(KEY_BATTLE_PASS_SEASON)
  return (
    <Shelf title={strings.common_battle_pass_coins} columns={columns}>
      {offers.map((offer, index) => (
        <GemPack
          key={offer.type}
          offer={offer}
          amount={offer.battlePassCoinCount}
          goods={labelled(strings.common_battle_pass_coins, offer.battlePassCoinCount)}
          picture={season?.coinGemOfferImageSources?.[index]}
          glow={GLOW.coins}
          onBuy={shop.handleClickBattlePassCoins}
        />
      ))}
    </Shelf>
  )
}

/**
 * The position sets the number of boxes drawn: one, two, then three. The cell caps it there, so a
 * fourth pack looks like the third.
 */
export function ShopOfferLootBoxes({columns}: SectionProps) {
  const offers = useQuery(lootBoxOffers)
  return (
    <Shelf title={strings.common_loot_boxes} columns={columns}>
      {offers.map((offer, index) => (
        <GemPack
          key={offer.type}
          offer={offer}
          amount={offer.lootBoxCount}
          goods={labelled(strings.common_loot_boxes, offer.lootBoxCount)}
          picture={pictureSource('loot_box_icon')}
          copies={index + 1}
          glow={GLOW.boxes}
          onBuy={shop.handleClickLootBox}
        />
      ))}
    </Shelf>
  )
}

/**
 * The cell for a bundle the player already has. It names the day after the current one: with
 * `currentDay` at 4 it says day 5. A tap claims that day once it is due, and before that opens the
 * progress dialog.
 */
function RunningMonthlyBundle({progress}: {progress: RoleCardsMonthlyBundlePlayerProgress}) {
  const dispatch = useDispatch()
  const canClaim = useHasPassed(progress.nextClaimTime)
  // Fetches the progress again when the claim time passes, and also on first showing if it already
  // has. It depends on the flag and not on the progress, so an answer that leaves the claim due
  // does not set off another fetch.
  useEffect(() => {
    if (canClaim) void dispatch(getRoleCardsMonthlyBundleProgress())
  }, [canClaim, dispatch])
  const showProgress = () => dispatch(showModal(MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS))
  return (
    <ShopOfferCell
      amount={strings.formatString(strings.daily_reward_day, progress.currentDay + 1)}
      price={canClaim ? strings.common_claim : <Countdown to={progress.nextClaimTime ?? 0} />}
      imgSource={pictureSource('role_card_monthly_bundle')}
      glow={GLOW.cards}
      onPress={canClaim ? () => dispatch(claimMonthlyBundleDay()) : showProgress}
    />
  )
}

export function ShopOfferRoleCards({columns}: SectionProps) {
  // Sorts a copy, since sorting in place would reorder the array that the query returned, which
  // others may be reading.
  const offers = useQuery(roleCardOffers).toSorted((a, b) => a.roleCardCount - b.roleCardCount)
  const bundle = useQuery(gemOfferByType('ROLE_CARDS_MONTHLY_BUNDLE'))
  // A running bundle takes the place of its offer, so the shelf never shows both. With neither,
  // only the card packs remain.
  const progress = useQuery(roleCardsMonthlyBundleProgress)
  return (
    <Shelf title={strings.common_cards} columns={columns}>
      {offers.map(offer => (
        <GemPack
          key={offer.type}
          offer={offer}
          amount={shop.roleCardsText(offer.roleCardCount)}
          goods={shop.roleCardsText(offer.roleCardCount)}
          picture={pictureSource(offer.roleCardCount > 1 ? 'role_card_plural' : 'role_card_single')}
          glow={GLOW.cards}
          onBuy={shop.handleClickRoleCardsGemOffer}
        />
      ))}
      {progress && <RunningMonthlyBundle progress={progress} />}
      {!progress && bundle && (
        <GemPack
          offer={bundle}
          amount={shop.roleCardsText(MONTHLY_BUNDLE_DAYS)}
          goods={shop.roleCardsText(MONTHLY_BUNDLE_DAYS)}
          picture={pictureSource('role_card_monthly_bundle')}
          glow={GLOW.cards}
          onBuy={shop.handleClickRoleCardsMonthlyBundleGemOffer}
        />
      )}
    </Shelf>
  )
}

export function ShopOfferXpBoosters({columns}: SectionProps) {
  const offers = useQuery(xpBoosterOffers)
  const end = useQuery(runningXpBooster)?.endTimeStamp
  // While a booster runs, each pack shows the time left instead of its price. When it ends, this
  // turns true and the gem prices return without new data from the store.
  const hasEnded = useHasPassed(end)
  return (
    <Shelf title={strings.common_xp_booster} columns={columns}>
      {offers.map((offer, index) => (
        <GemPack
          key={offer.type}
          offer={offer}
          amount={shop.boosterText(offer.xpBooster?.durationInHours ?? 0)}
          goods={shop.boosterText(offer.xpBooster?.durationInHours ?? 0)}
          picture={offer.xpBooster?.iconSource()}
          copies={index + 1}
          glow={GLOW.boosters}
          onBuy={shop.handleClickXpBoosterOffer}
          priceNode={!!end && !hasEnded && <Countdown to={end} />}
        />
      ))}
    </Shelf>
  )
}

const styles = StyleSheet.create({
  sale: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 10,
    marginTop: 8,
    paddingHorizontal: 16,
    paddingVertical: 6,
    borderWidth: 2,
    borderRadius: 16,
    borderColor: colors.accent,
    backgroundColor: colors.night,
  },
  saleText: {flexShrink: 1, fontSize: 14, fontWeight: '800', color: 'white'},
})
