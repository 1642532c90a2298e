/** Where items can be had at the moment: one index from item to offer, so that no cell has to search the offers. */
import {config} from '~/base/config'
import type {ClanQuest} from '~/clans/records/quests'
import {KEY_AVAILABLE_CLAN_QUESTS} from '~/clans/state/quests'
import type {ItemKind} from '~/core/records/compactCatalogue'
import {select, type Query, type RootState} from '~/base/store'
import {KEY_ACTIVE_CLAN_QUEST} from '~/clans/state/activeQuest'
import {goldenWheelRewardItems} from '~/shop/wheels/state'
import {KEY_BATTLE_PASS_SEASON, coinShopAvatarItemIds} from '~/shop/battlePass/state'
import type {BattlePassSeason} from '~/shop/records/battlePass'
import type {RotatingLimitedOffer} from '~/shop/records/offers'
import {allGemOffers} from '~/shop/state/gemOffers'
import {buyableOffers, KEY_BOUGHT_ITEM_SET_IDS, runningOffers} from '~/shop/state/limitedOffers'
import {KEY_STORE_PRODUCTS} from '~/shop/store/state'

/**
 * Shared by the functions below that turn lists of offers into supplies.
 */
type Offers = readonly RotatingLimitedOffer[]
type OfferType = 'itemSet' | 'collection' | 'emojiCollection' | 'bundle' | 'advancedRoleCard' | 'baseRoleCard'
/**
 * `type` tells the variants apart: a check of it gives access to `offer` or `highlightIndex`,
 * while the last group carries nothing but its type.
 */
export type ItemSource =
  | {readonly type: OfferType; readonly offer: RotatingLimitedOffer}
  | {readonly type: 'battlePass'; readonly highlightIndex: number}
  /** `lootBox`: the player has bought the set, and it waits to be opened. */
  | {
      readonly type:
        | 'lootBox'
        | 'battlePassPurchase'
        | 'coinShop'
        | 'goldenWheel'
        | 'introOffer3'
        | 'activeClanQuest'
        | 'availableClanQuest'
    }

/**
 * For each kind of item either one id, as a bare string, or a collection of ids. A field may also
 * be undefined, so records with optional fields can be passed on without checks.
 */
type ItemIds = {readonly [K in ItemKind]?: string | Iterable<string>}
type Supply = readonly [source: ItemSource, items: ItemIds]
const NONE: readonly ItemSource[] = []

/**
 * Two maps inside each other lead from kind and id to the sources. They are filled in the
 * constructor alone, in the order of the supplies, and that order is the ranking which `of`
 * returns. Reordering `supplies` therefore changes which source comes first for an item.
 */
class SourceIndex {
  private readonly kinds = new Map<ItemKind, Map<string, ItemSource[]>>()

  constructor(supplies: readonly Supply[]) {
    for (const [source, items] of supplies) this.add(source, items)
  }
  private add(source: ItemSource, items: ItemIds) {
    // `Object.entries` also yields keys whose value is undefined, and the default turns these into
    // an empty list. Such a kind gets an empty map, and its items have no source.
    for (const [kind, ids = []] of Object.entries(items) as [ItemKind, string | Iterable<string> | undefined][]) {
      const byId = this.kinds.get(kind) ?? new Map<string, ItemSource[]>()
      this.kinds.set(kind, byId)
      // A string can be iterated too. Without this check the id "ab1" would be filed as "a", "b"
      // and "1".
      for (const id of typeof ids === 'string' ? [ids] : ids) {
        // The test for repeats below compares objects by identity, not by content. Supplies that
        // should count as one source must share the same source object.
        const sources = byId.get(id) ?? []
        // An offer may name an item in several of its fields.
        if (!sources.includes(source)) byId.set(id, [...sources, source])
      }
    }
  }
  /** The most direct way comes first. */
  of(kind: ItemKind, id: string): readonly ItemSource[] {
    // One shared empty list, so that repeated questions about an item without sources get the same
    // reference.
    return this.kinds.get(kind)?.get(id) ?? NONE
  }
  has(kind: ItemKind, id: string) {
    return this.of(kind, id).length > 0
  }
}

/**
 * Gives each reward a source of its own. `highlightIndex` is the reward's position in
 * `season.rewards`, so the list must not be filtered or sorted before the `map`: the third reward
 * has index 2 even if the first two hold no items.
 */
function fromSeason(season: BattlePassSeason | undefined): readonly Supply[] {
  if (!season) return []
  const rewards = season.rewards.map((reward, highlightIndex): Supply => [
    {type: 'battlePass', highlightIndex},
    {
      avatarItems: reward.avatarItemId,
      profileIcons: reward.profileIconId,
      emojis: reward.emojiId,
      bodyPaints: reward.bodyPaintId,
      loadingScreens: reward.loadingScreenId,
    },
  ])
  // The background is filed under the purchase of the pass instead of under a reward, so its
  // source has no index.
  return [...rewards, [{type: 'battlePassPurchase'}, {backgrounds: season.seasonBackgroundId}]]
}

/**
 * Decides for each set, not for each offer: if an offer holds two sets and one has been bought,
 * the items of that one lead to `lootBox` and those of the other to the offer.
 */
const fromItemSets = (offers: Offers, boughtIds: readonly string[]) =>
  offers.flatMap(offer =>
    (offer.itemSets ?? []).map(({id = '', avatarItemIds, loadingScreenId, backgroundId}): Supply => [
      boughtIds.includes(id) ? {type: 'lootBox'} : {type: 'itemSet', offer},
      {avatarItems: avatarItemIds, loadingScreens: loadingScreenId, backgrounds: backgroundId},
    ]),
  )

/**
 * Takes the type first, so that the function it returns can be handed to `select` as the step that
 * turns offers into supplies.
 */
const fromOffers = (type: OfferType) => (offers: Offers) =>
  offers.flatMap((offer): Supply[] => {
    // This one object goes into all the supplies of the offer. An item that is both a regular and
    // a bonus item is then listed once; a fresh object in each supply would list it twice.
    const source = {type, offer}
    const items = {
      avatarItems: offer.avatarItemIds,
      emojis: offer.emojiIds,
      roleIcons: offer.roleIconIds,
      bodyPaints: offer.bodyPaintIds,
      backgrounds: offer.backgroundId,
    }
    const bonus = {
      avatarItems: offer.bonusAvatarItemIds,
      emojis: offer.bonusEmojiIds,
      roleIcons: offer.bonusRoleIconIds,
      backgrounds: offer.bonusBackgroundIds,
      loadingScreens: offer.bonusLoadingScreenId,
    }
    // `roleIconId` needs an entry of its own because `items` and `bonus` already use their
    // `roleIcons` key for the lists.
    return [
      [source, items],
      [source, bonus],
      [source, {roleIcons: offer.roleIconId}],
    ]
  })

/**
 * The empty list makes `flatMap` drop rewards that have no avatar item.
 */
const questItemIds = ({rewards}: ClanQuest) => rewards.flatMap(({avatarItemId}) => avatarItemId ?? [])

/**
 * Joins the four types of offers with item sets. No price is checked here: `supplies` does that
 * through `withPrice`, whereas `offerItemSetsItems` reads the list as it is.
 */
const itemSetOffers = select(
  [
    runningOffers('AVATAR_ITEMS_SET'),
    runningOffers('AVATAR_ITEMS_SET_DISCOUNTED'),
    runningOffers('AVATAR_ITEMS_SET_LOADING'),
    runningOffers('AVATAR_ITEMS_SET_LOADING_BACKGROUND'),
  ],
  (...lists): Offers => lists.flat(),
)
/**
 * The avatar items of the sets in all these offers, with or without a price. An id occurs twice if
 * two sets contain it.
 */
export const offerItemSetsItems = select([itemSetOffers], all =>
  all.flatMap(({itemSets = []}) => itemSets.flatMap(({avatarItemIds = []}) => avatarItemIds)),
)

/** What has no price leads nowhere: without a store, that is whatever is sold for money. */
const withPrice = (offers: Query<Offers>, productIdOf?: (offer: RotatingLimitedOffer) => string | undefined) =>
  select([offers, KEY_STORE_PRODUCTS, allGemOffers], (all, products, gemOffers) =>
    all.filter(
      offer =>
        gemOffers[offer.gemOfferType ?? offer.type] ??
        products?.some(({productId}) => productId === productIdOf?.(offer)),
    ),
  )

/** From the most direct way to the least. */
const supplies: readonly Query<readonly Supply[]>[] = [
  select([KEY_BATTLE_PASS_SEASON], fromSeason),
  select([coinShopAvatarItemIds], ids => [[{type: 'coinShop'}, {avatarItems: ids}]]),
  select([withPrice(itemSetOffers), KEY_BOUGHT_ITEM_SET_IDS], fromItemSets),
  select([withPrice(runningOffers('BUNDLE'), offer => offer.purchasableProductId)], fromOffers('bundle')),
  select([runningOffers('AVATAR_ITEMS')], fromOffers('collection')),
  select([runningOffers('EMOJIS')], fromOffers('emojiCollection')),
  select(
    [withPrice(buyableOffers('ADVANCED_ROLE_CARD'), () => config.productIds.advancedRoleCard)],
    fromOffers('advancedRoleCard'),
  ),
  select(
    [withPrice(buyableOffers('BASE_ROLE_CARD'), () => config.productIds.baseRoleCard)],
    fromOffers('baseRoleCard'),
  ),
  select([goldenWheelRewardItems], rewards =>
    rewards.map(({avatarItemId, profileIconId, emojiId}) => [
      {type: 'goldenWheel'},
      {avatarItems: avatarItemId, profileIcons: profileIconId, emojis: emojiId},
    ]),
  ),
  select([], () => [[{type: 'introOffer3'}, {profileIcons: config.avatarItemIds.introOffer3ItemIds}]]),
  select([KEY_ACTIVE_CLAN_QUEST], active => [
    [{type: 'activeClanQuest'}, {avatarItems: active && questItemIds(active.quest)}],
  ]),
  select([KEY_AVAILABLE_CLAN_QUESTS], vote => [
    [{type: 'availableClanQuest'}, {avatarItems: vote?.quests.flatMap(questItemIds)}],
  ]),
]
/** Every cell asks, and the offer queries look at the clock on each call: `select` runs them once for each state. */
export const itemSources = select(supplies, (...lists) => new SourceIndex(lists.flat()))

/** The collection or bundle that holds an item. */
export const limitedOfferOf = (state: RootState, kind: ItemKind, id: string) =>
  itemSources(state)
    .of(kind, id)
    .find(({type}) => type === 'collection' || type === 'emojiCollection' || type === 'bundle')

/**
 * Looks through all sources of the item, since a clan quest ranks last in `supplies`: an item that
 * is also in the coin shop has that source first and still counts as a reward.
 */
export const isClanQuestReward = (state: RootState, avatarItemId: string) =>
  itemSources(state)
    .of('avatarItems', avatarItemId)
    .some(({type}) => type === 'activeClanQuest' || type === 'availableClanQuest')
