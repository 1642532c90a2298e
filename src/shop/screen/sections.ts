/** The shop from top to bottom. */
import type {ComponentType} from 'react'
import type {Query} from '~/base/store'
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

export interface Section {
  readonly id: string
  readonly Component: ComponentType<packs.SectionProps>
  readonly isShown: Query<boolean>
  /** Cells side by side on a phone, and in a wide window. */
  readonly columns: readonly [small: number, large: number]
  /** In a wide window such sections share a row. */
  readonly isNarrow?: boolean
}

const hasAny =
  (list: Query<readonly unknown[]>): Query<boolean> =>
  state =>
    list(state).length > 0

export const sections: readonly Section[] = [
  {id: 'limited', Component: LimitedOffers, columns: [1, 3], isShown: hasAny(offersOnShelf.limited)},
  {id: 'gems', Component: packs.ShopOfferGems, columns: [3, 6], isShown: hasAny(packs.gemProducts)},
  {id: 'gold', Component: packs.ShopOfferGold, columns: [3, 6], isShown: hasAny(goldOffers)},
  {
    id: 'lootBoxes',
    Component: packs.ShopOfferLootBoxes,
    columns: [3, 3],
    isNarrow: true,
    isShown: hasAny(lootBoxOffers),
  },
  {
    id: 'roleCards',
    Component: packs.ShopOfferRoleCards,
    columns: [3, 3],
    isNarrow: true,
    isShown: state =>
      hasAny(roleCardOffers)(state) ||
      !!gemOfferByType('ROLE_CARDS_MONTHLY_BUNDLE')(state) ||
      !!roleCardsMonthlyBundleProgress(state),
  },
  {
    id: 'xpBoosters',
    Component: packs.ShopOfferXpBoosters,
    columns: [3, 3],
    isNarrow: true,
    isShown: hasAny(xpBoosterOffers),
  },
  {
    id: 'battlePassCoins',
    Component: packs.ShopOfferBattlePassCoins,
    columns: [3, 6],
    isShown: state => battlePassCoinsAreSold(state) && hasAny(battlePassCoinOffers)(state),
  },
  {id: 'emojis', Component: EmojiPacks, columns: [1, 3], isShown: hasAny(offersOnShelf.emojis)},
  {id: 'extras', Component: Extras, columns: [1, 4], isShown: () => true},
]
