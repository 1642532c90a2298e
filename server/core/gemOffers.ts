/** What can be bought for gems. The server's prices: a new pack is a line here. */
import {GemOfferTypes, OUTFIT_SERIES} from '~/shop/records/offerTypes'

/**
 * Builds the whole price list once, at load. Small helpers make the packs and boosters, and the
 * types left over in `GemOfferTypes` get a price from `prices` or a default. An offer is looked up
 * by its `type`, while the optional fields say what it holds.
 */
export interface GemOffer {
  readonly type: string
  readonly costInGems: number
  readonly goldReward?: number
  readonly lootBoxCount?: number
  readonly roleCardCount?: number
  readonly battlePassCoinCount?: number
  readonly minLoyaltyTokenCount?: number
  readonly xpBooster?: {
    readonly id: string
    readonly boostInPercentage: number
    readonly durationInHours: number
    readonly costInGems: number
    readonly iconName: string
  }
}
/**
 * The number in the type comes from the place in the list: `[700, 30]` is the second gold pack and
 * becomes `GOLD_2`. A size put in the middle would rename those after it, so new ones belong at
 * the end.
 */
const packs = <K extends keyof GemOffer>(
  name: string,
  holds: K,
  ...sizes: readonly (readonly [count: GemOffer[K], costInGems: number])[]
): GemOffer[] => sizes.map(([count, costInGems], at) => ({type: `${name}_${at + 1}`, costInGems, [holds]: count}))
const booster = (hours: number, costInGems: number): GemOffer => ({
  type: `XP_BOOSTER_${hours}H`,
  costInGems,
  xpBooster: {
    id: `x${hours}`,
    boostInPercentage: 100,
    durationInHours: hours,
    costInGems,
    iconName: `xp_booster_${hours}h`,
  },
})

/**
 * A type missing here still gets a price in the list below: 90 gems if it is in `OUTFIT_SERIES`,
 * otherwise 80.
 */
const prices: {readonly [T in keyof typeof GemOfferTypes]?: number} = {
  BATTLE_PASS: 120,
  BATTLE_PASS_BUNDLE: 300,
  CUSTOM_GAMES: 150,
  CUSTOM_GAMES_PREMIUM: 300,
  PROFILE_CUSTOMIZATION: 150,
  TALISMANS_PREMIUM: 200,
  AUTO_DOUBLE_XP: 400,
  PLAYER_BOT: 100,
  AVATAR_ITEMS_SET: 100,
  AVATAR_ITEMS_SET_LOADING: 140,
  AVATAR_ITEMS_SET_LOADING_BACKGROUND: 180,
  AVATAR_ITEMS_SET_DISCOUNTED: 60,
  RANDOM_DIRECT_AVATAR_ITEMS_SET: 130,
  GRAVESTONE: 50,
  PUPPIES_ITEMS: 25,
  ZODIAC_ITEMS: 25,
  EMOJI_1: 30,
  EMOJI_2: 45,
  EMOJI_3: 60,
  CALENDAR_SHORT: 60,
  CALENDAR_DEFAULT: 110,
  ADVENT_CALENDAR: 160,
  DARK_MODE_SMALL: 40,
}
/**
 * Kept out of the generated part of the list. The role cards have their own lines with a count and
 * would otherwise appear twice; the two `CLAIM_` types get no line at all.
 */
const counted = ['ROLE_CARDS_1', 'ROLE_CARDS_2', 'ROLE_CARDS_MONTHLY_BUNDLE', 'CLAIM_AVATAR_ITEM', 'CLAIM_EMOJI']

export const gemOffers: readonly GemOffer[] = [
  ...packs('GOLD', 'goldReward', [300, 15], [700, 30], [1600, 60], [3500, 120], [8000, 250]),
  {type: 'GOLD_6', costInGems: 500, goldReward: 18_000, minLoyaltyTokenCount: 3},
  {type: 'BUNDLE_SMALL', costInGems: 160},
  ...packs('LOOT_BOX', 'lootBoxCount', [1, 15], [5, 65], [12, 140]),
  ...packs(
    'BATTLE_PASS_COINS',
    'battlePassCoinCount',
    [20, 15],
    [50, 35],
    [120, 75],
    [260, 150],
    [600, 320],
    [1400, 700],
  ),
  {type: 'ROLE_CARDS_1', costInGems: 25, roleCardCount: 1},
  {type: 'ROLE_CARDS_2', costInGems: 110, roleCardCount: 5},
  {type: 'ROLE_CARDS_MONTHLY_BUNDLE', costInGems: 450, roleCardCount: 30},
  booster(1, 20),
  booster(3, 45),
  booster(24, 180),
  ...Object.values(GemOfferTypes)
    .filter(type => !counted.includes(type))
    .map(type => ({type, costInGems: prices[type] ?? ((OUTFIT_SERIES as readonly string[]).includes(type) ? 90 : 80)})),
]
