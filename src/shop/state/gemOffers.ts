/** What the player can buy for gems. */
import {select, slice, type Query} from '~/base/store'
import {catalogueSelectors} from '~/core/state/catalogue'
import type {GemOffer, GemShopSale} from '~/shop/records/offers'
import type {GemOfferTypes} from '~/shop/records/offerTypes'

const gems = slice('gem-offers')
const KEY_GEM_OFFERS = gems.key<readonly GemOffer[]>('offers')
const KEY_SALE = gems.key<GemShopSale>('sale')
export const gemOffersSet = gems.sets('SET_GEM_OFFERS', {offers: KEY_GEM_OFFERS})
export const gemShopSaleSet = gems.sets('SET_GEM_SHOP_SALE', {gemShopSale: KEY_SALE})

const NONE: readonly GemOffer[] = []
/** Those that travel with the catalogue serve until the player's own are loaded. */
const offers: Query<readonly GemOffer[]> = state =>
  KEY_GEM_OFFERS(state) ?? catalogueSelectors.metaItems(state)?.gemOffers ?? NONE
type ByType = {readonly [type: string]: GemOffer | undefined}
const gemOffers = select([offers], (list): ByType => Object.fromEntries(list.map(offer => [offer.type, offer])))
export const gemOffer =
  (type: string): Query<GemOffer | undefined> =>
  state =>
    gemOffers(state)[type]

/** Offers of a bundle give several things; the lists hold those that sell one. */
const selling = (holds: (offer: GemOffer) => boolean) =>
  select([offers], list => list.filter(offer => !offer.type.includes('BUNDLE') && holds(offer)))

const SINGLE = {
  gemOfferRandomAvatarItemsSet: 'RANDOM_AVATAR_ITEMS_SET',
  gemOfferRandomDirectAvatarItemsSet: 'RANDOM_DIRECT_AVATAR_ITEMS_SET',
  gemOfferBattlePass: 'BATTLE_PASS',
  gemOfferBattlePassBundle: 'BATTLE_PASS_BUNDLE',
  gemOfferCustomGamesPremium: 'CUSTOM_GAMES_PREMIUM',
  gemOfferTalismansPremium: 'TALISMANS_PREMIUM',
  gemOfferDarkMode: 'DARK_MODE_SMALL',
  gemOfferPlayerBot: 'PLAYER_BOT',
  gemOfferRoleCardMonthlyBundle: 'ROLE_CARDS_MONTHLY_BUNDLE',
  giftGemOfferRoleCardMonthlyBundle: 'ROLE_CARDS_MONTHLY_BUNDLE',
} as const satisfies Record<string, keyof typeof GemOfferTypes>

export const gemOfferSelectors = {
  /** By type. */
  gemOffers,
  ...(Object.fromEntries(Object.entries(SINGLE).map(([name, type]) => [name, gemOffer(type)])) as {
    readonly [Name in keyof typeof SINGLE]: Query<GemOffer | undefined>
  }),
  /** Of a kind of calendar: "CALENDAR_DEFAULT" or "CALENDAR_SHORT". */
  gemOfferCalendar: gemOffer,
  gemOffersGold: selling(offer => offer.goldReward > 0),
  gemOffersBattlePassCoins: selling(offer => offer.battlePassCoinCount > 0),
  gemOffersLootBox: selling(offer => offer.lootBoxCount > 0),
  gemOffersRoleCard: selling(offer => offer.roleCardCount > 0),
  gemOffersXpBoosters: selling(offer => !!offer.xpBooster),
  gemShopSale: KEY_SALE,
}
