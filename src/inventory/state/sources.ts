/** Where items can be had at the moment: one index from item to offer, so that no cell has to search the offers. */
import {config} from '~/base/config'
import type {ClanQuest} from '~/clans/records/quests'
import {KEY_AVAILABLE_CLAN_QUESTS} from '~/clans/state/quests'
import type {ItemKind} from '~/core/records/compactCatalogue'
import {select, type RootState} from '~/base/store'
import {KEY_ACTIVE_CLAN_QUEST} from '~/clans/state/activeQuest'
import {goldenWheelRewardItems} from '~/shop/wheels/state'
import {KEY_BATTLE_PASS_SEASON, coinShopAvatarItemIds} from '~/shop/battlePass/state'
import type {BattlePassSeason} from '~/shop/records/battlePass'
import type {RotatingLimitedOffer} from '~/shop/records/offers'
import {buyableOffers, KEY_BOUGHT_ITEM_SET_IDS, runningOffers} from '~/shop/state/limitedOffers'

type Offers = readonly RotatingLimitedOffer[]
type OfferType = 'itemSet' | 'collection' | 'emojiCollection' | 'bundle' | 'advancedRoleCard' | 'baseRoleCard'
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

const NONE: readonly ItemSource[] = []

export class SourceIndex {
  private readonly kinds = new Map<ItemKind, Map<string, ItemSource[]>>()

  add(source: ItemSource, items: {readonly [K in ItemKind]?: string | Iterable<string>}) {
    for (const [kind, ids = []] of Object.entries(items) as [ItemKind, string | Iterable<string> | undefined][]) {
      const byId = this.kinds.get(kind) ?? new Map<string, ItemSource[]>()
      this.kinds.set(kind, byId)
      for (const id of typeof ids === 'string' ? [ids] : ids) byId.set(id, [...(byId.get(id) ?? []), source])
    }
  }
  /** The most direct way comes first. */
  of(kind: ItemKind, id: string): readonly ItemSource[] {
    return this.kinds.get(kind)?.get(id) ?? NONE
  }
  has(kind: ItemKind, id: string) {
    return this.of(kind, id).length > 0
  }
}

function addSeason(index: SourceIndex, season: BattlePassSeason | undefined) {
  season?.rewards.forEach((reward, highlightIndex) =>
    index.add(
      {type: 'battlePass', highlightIndex},
      {
        avatarItems: reward.avatarItemId,
        profileIcons: reward.profileIconId,
        emojis: reward.emojiId,
        bodyPaints: reward.bodyPaintId,
        loadingScreens: reward.loadingScreenId,
      },
    ),
  )
  index.add({type: 'battlePassPurchase'}, {backgrounds: season?.seasonBackgroundId})
}

function addItemSets(index: SourceIndex, setOffers: Offers, boughtIds: readonly string[]) {
  for (const offer of setOffers) {
    for (const {id = '', avatarItemIds, loadingScreenId, backgroundId} of offer.itemSets ?? []) {
      const source: ItemSource = boughtIds.includes(id) ? {type: 'lootBox'} : {type: 'itemSet', offer}
      index.add(source, {avatarItems: avatarItemIds, loadingScreens: loadingScreenId, backgrounds: backgroundId})
    }
  }
}

function addOffers(index: SourceIndex, type: OfferType, list: Offers) {
  for (const offer of list) {
    const source = {type, offer}
    index.add(source, {
      avatarItems: offer.avatarItemIds,
      emojis: offer.emojiIds,
      roleIcons: offer.roleIconIds,
      bodyPaints: offer.bodyPaintIds,
      backgrounds: offer.backgroundId,
    })
    index.add(source, {
      avatarItems: offer.bonusAvatarItemIds,
      emojis: offer.bonusEmojiIds,
      roleIcons: offer.bonusRoleIconIds,
      backgrounds: offer.bonusBackgroundIds,
      loadingScreens: offer.bonusLoadingScreenId,
    })
    index.add(source, {roleIcons: offer.roleIconId})
  }
}

const questItemIds = ({rewards}: ClanQuest) => rewards.flatMap(({avatarItemId}) => avatarItemId ?? [])

const itemSetOffers = select(
  [
    runningOffers('AVATAR_ITEMS_SET'),
    runningOffers('AVATAR_ITEMS_SET_DISCOUNTED'),
    runningOffers('AVATAR_ITEMS_SET_LOADING'),
    runningOffers('AVATAR_ITEMS_SET_LOADING_BACKGROUND'),
  ],
  (...lists): Offers => lists.flat(),
)
export const offerItemSetsItems = select([itemSetOffers], all =>
  all.flatMap(({itemSets = []}) => itemSets.flatMap(({avatarItemIds = []}) => avatarItemIds)),
)

const index = select(
  [
    KEY_BATTLE_PASS_SEASON,
    coinShopAvatarItemIds,
    itemSetOffers,
    KEY_BOUGHT_ITEM_SET_IDS,
    runningOffers('BUNDLE'),
    runningOffers('AVATAR_ITEMS'),
    runningOffers('EMOJIS'),
    buyableOffers('ADVANCED_ROLE_CARD'),
    buyableOffers('BASE_ROLE_CARD'),
    goldenWheelRewardItems,
    KEY_ACTIVE_CLAN_QUEST,
    KEY_AVAILABLE_CLAN_QUESTS,
  ],
  (
    season,
    coinShopIds,
    sets,
    boughtIds,
    bundles,
    collections,
    emojis,
    advancedCards,
    baseCards,
    wheel,
    running,
    vote,
  ) => {
    const sources = new SourceIndex()
    addSeason(sources, season)
    sources.add({type: 'coinShop'}, {avatarItems: coinShopIds})
    addItemSets(sources, sets, boughtIds)
    addOffers(sources, 'bundle', bundles)
    addOffers(sources, 'collection', collections)
    addOffers(sources, 'emojiCollection', emojis)
    addOffers(sources, 'advancedRoleCard', advancedCards)
    addOffers(sources, 'baseRoleCard', baseCards)
    for (const {avatarItemId, profileIconId, emojiId} of wheel)
      sources.add({type: 'goldenWheel'}, {avatarItems: avatarItemId, profileIcons: profileIconId, emojis: emojiId})
    sources.add({type: 'introOffer3'}, {profileIcons: config.avatarItemIds.introOffer3ItemIds})
    sources.add({type: 'activeClanQuest'}, {avatarItems: running && questItemIds(running.quest)})
    sources.add({type: 'availableClanQuest'}, {avatarItems: vote?.quests.flatMap(questItemIds)})
    return sources
  },
)

let last: {state: RootState; sources: SourceIndex} | undefined
/** Every cell asks, and the offer queries look at the clock on each call: so they run once for each state. */
export function itemSources(state: RootState): SourceIndex {
  if (last?.state !== state) last = {state, sources: index(state)}
  return last.sources
}

/** The collection or bundle that holds an item. */
export const limitedOfferOf = (state: RootState, kind: ItemKind, id: string) =>
  itemSources(state)
    .of(kind, id)
    .find(({type}) => type === 'collection' || type === 'emojiCollection' || type === 'bundle')

export const isClanQuestReward = (state: RootState, avatarItemId: string) =>
  itemSources(state)
    .of('avatarItems', avatarItemId)
    .some(({type}) => type === 'activeClanQuest' || type === 'availableClanQuest')
