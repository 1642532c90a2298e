/** The shop from top to bottom. */
import type {ComponentType} from 'react'
import type {Query} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import {battlePassCoinsAreSold} from '~/shop/battlePass/state'
import {offersOnShelf} from '~/shop/offers/listing'
import * as packs from '~/shop/screen/packs'
import {EmojiPacks, Extras, LimitedOffers} from '~/shop/screen/promotions'
import {
  battlePassCoinOffers,
  gemOfferByType,
  goldOffers,
  lootBoxOffers,
  roleCardOffers,
  xpBoosterOffers,
} from '~/shop/state/gemOffers'
import {roleCardsMonthlyBundleProgress} from '~/shop/state/shop'

/**
 * Couples the drawing of one part of the shop with the condition for showing it. The components do
 * not have to test for an empty shelf themselves, so the two must be kept in step.
 */
export interface Section {
  readonly id: string
  /** Of the way to it at the top. */
  readonly title: TextKey
  /**
   * Takes the column count as a prop; the choice among the three numbers in `columns` is not made
   * in this list.
   */
  readonly Component: ComponentType<packs.SectionProps>
  readonly isShown: Query<boolean>
  /** Cells side by side on a phone, on a tablet, and in a wide window. */
  readonly columns: readonly [phone: number, tablet: number, wide: number]
  /** In a wide window such sections share a row. */
  readonly isNarrow?: boolean
}

/**
 * Takes the query and not its result, so the table below can be built while the module loads,
 * before there is a state to read. A list of no items gives false, one of a single item true.
 */
const hasAny =
  (list: Query<readonly unknown[]>): Query<boolean> =>
  state =>
    list(state).length > 0

/**
 * The three narrow sections stand next to each other. Their wide count is 3, where gems and gold
 * keep 6, because they have just a part of the row there.
 */
export const sections: readonly Section[] = [
  {
    id: 'limited',
    title: 'shop_limited_offers',
    Component: LimitedOffers,
    columns: [1, 2, 3],
    isShown: hasAny(offersOnShelf.limited),
  },
  {
    id: 'gems',
    title: 'reward_gems',
    Component: packs.ShopOfferGems,
    columns: [3, 6, 6],
    isShown: hasAny(packs.gemProducts),
  },
  {id: 'gold', title: 'reward_gold', Component: packs.ShopOfferGold, columns: [3, 6, 6], isShown: hasAny(goldOffers)},
  {
    id: 'lootBoxes',
    title: 'common_loot_boxes',
    Component: packs.ShopOfferLootBoxes,
    columns: [3, 6, 3],
    isNarrow: true,
    isShown: hasAny(lootBoxOffers),
  },
  {
    id: 'roleCards',
    title: 'common_cards',
    Component: packs.ShopOfferRoleCards,
    columns: [3, 6, 3],
    isNarrow: true,
    // The running bundle counts as well: its days are claimed in this section, so a player who has
    // paid for it must still find it when no card offer is left.
    isShown: state =>
      hasAny(roleCardOffers)(state) ||
      !!gemOfferByType('ROLE_CARDS_MONTHLY_BUNDLE')(state) ||
      !!roleCardsMonthlyBundleProgress(state),
  },
  {
    id: 'xpBoosters',
    title: 'common_xp_booster',
    Component: packs.ShopOfferXpBoosters,
    columns: [3, 6, 3],
    isNarrow: true,
    isShown: hasAny(xpBoosterOffers),
  },
  {
    id: 'battlePassCoins',
    title: 'common_battle_pass_coins',
    Component: packs.ShopOfferBattlePassCoins,
    columns: [3, 6, 6],
    // Offers alone are not enough: the coins must also be on sale at the time.
    isShown: state => battlePassCoinsAreSold(state) && hasAny(battlePassCoinOffers)(state),
  },
  {
    id: 'emojis',
    title: 'common_emojis',
    Component: EmojiPacks,
    columns: [1, 2, 3],
    isShown: hasAny(offersOnShelf.emojis),
  },
  {id: 'extras', title: 'shop_extras', Component: Extras, columns: [1, 2, 4], isShown: () => true},
]
