/** Which avatar items the inventory offers at all, before the player's filters. */
import {KEY_WHEEL_REWARD_ITEMS} from '~/ads/state'
import {config, type LoyaltyItem} from '~/base/config'
import {select, type Query} from '~/base/store'
import {allAvatarItems} from '~/core/state/catalogue'
import {ownGender, ownLevel} from '~/core/state/ownPlayer'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import {ownedAvatarItemIds, ownedLoyaltyTokens} from '~/inventory/state/inventory'
import {itemSources} from '~/inventory/state/sources'
import {crossPromotionApps} from '~/linking/promotions/apps'
import {isWeb} from '~/platform/checks'
import {isSeriesForSale} from '~/shop/state/limitedOffers'

/** Items for a level further ahead than this stay a surprise. */
const LEVELS_AHEAD = 11
/** Loyalty items are shown up to the next of these steps. */
const LOYALTY_STEPS = [50, 225, 400, 600, 850, 1000]

const ids = config.avatarItemIds
export const crossPromotionItemIds: ReadonlySet<string> = new Set(crossPromotionApps.map(app => app.avatarItemId))
/** Given for following the game somewhere, or for playing another app. */
export const communityItemIds: ReadonlySet<string> = new Set([
  ...ids.youtubeItemIds,
  ...ids.instagramItemIds,
  ...ids.facebookItemIds,
  ...ids.redditItemIds,
  ...ids.tiktokItemIds,
  ...ids.blueskyItemIds,
  ids.discordShirt,
  ids.instagramItem,
  ids.mirefoldItemId,
  ids.hushmereItemId,
])

/** Not for sale in the inventory, but shown there with the way to them. */
function promotedIds(owned: ReadonlySet<string>): ReadonlySet<string> {
  // Gathered as an array and made a set at the end, so an id that stands in several groups does no
  // harm.
  const promoted = [
    ...communityItemIds,
    ...crossPromotionItemIds,
    ...ids.introOfferItemIds,
    ...ids.introOffer2ItemIds,
    ...config.friendInviteItems,
    ...config.purchasableGravestoneItemIds,
    ids.giftOfferItem1,
    ids.customGames,
  ]
  // The first item stands for the whole offer: owning it from either of the two is enough to bring
  // in the third.
  const ownsIntroOffer = [ids.introOfferItemIds, ids.introOffer2ItemIds].some(([first = '']) => owned.has(first))
  if (ownsIntroOffer) promoted.push(...ids.introOffer3ItemIds)
  if (owned.has(ids.giftOfferItem1)) promoted.push(ids.giftOfferItem2)
  if (!isWeb()) promoted.push(...config.webItemIds)
  return new Set(promoted)
}

function offersLoyaltyItem(id: string, entry: LoyaltyItem, tokens: number, gender: string | undefined) {
  // The same id on both sides means one item for everybody, and the gender is not asked.
  const isForBoth = entry.avatarItemIdMale === entry.avatarItemIdFemale
  // Without a known gender the male version is the one shown, so the two versions do not both
  // appear.
  const suitsGender = id === entry.avatarItemIdMale ? !gender || gender === 'MALE' : gender === 'FEMALE'
  // The step must be greater than the tokens held: 225 tokens lead to 400, so an item for 400 is
  // shown and one for 600 is not. From 1000 on no step is left, and Infinity lets every price
  // through.
  const nextStep = LOYALTY_STEPS.find(step => tokens < step) ?? Infinity
  return (isForBoth || suitsGender) && entry.neededTokens <= nextStep
}

/**
 * A series adds its ids only while it is for sale. Afterwards its items need another reason to be
 * shown, such as being owned.
 */
const seriesIds = select(
  [isSeriesForSale('ZODIAC_ITEMS'), isSeriesForSale('PUPPIES_ITEMS')],
  (zodiac, puppies): ReadonlySet<string> =>
    new Set([
      ...(zodiac ? [...config.zodiacItemsGravestones, ...config.zodiacItemsOther] : []),
      ...(puppies ? [...config.puppiesGravestones, ...config.puppiesOther] : []),
    ]),
)

/** Today's prize on the free wheel. */
const wheelItemId: Query<string | undefined> = state =>
  KEY_WHEEL_REWARD_ITEMS(state)?.find(reward => reward.avatarItemId)?.avatarItemId

/** In the catalogue's order. */
export const offeredAvatarItems = select(
  [allAvatarItems, ownedAvatarItemIds, ownLevel, ownGender, ownedLoyaltyTokens, itemSources, seriesIds, wheelItemId],
  (items, owned, level, gender, tokens, sources, series, wheelItem): readonly AvatarItem[] => {
    // Worked out once before the filter, as each call builds a new set.
    const promoted = promotedIds(owned)
    return items.filter(({id, minLevel, showInInventory, isPurchasable}) => {
      // Stands first so that no later rule, the level limit included, can hide what the player
      // owns.
      if (owned.has(id)) return true
      // At level 10 an item for level 21 passes and one for level 22 does not. Placed this early,
      // the limit also holds for wheel prizes, sources and promoted items.
      if (minLevel > level + LEVELS_AHEAD) return false
      if (showInInventory && isPurchasable) return true
      // These reasons need neither of the catalogue's flags.
      if (id === wheelItem || sources.has('avatarItems', id) || series.has(id)) return true
      const loyalty = config.loyaltyItemsMap.get(id)
      // The answer is final: a loyalty item refused here is not tried as a promoted one. Without
      // tokens this step is skipped, and the item has to be promoted to appear.
      if (loyalty && tokens > 0) return offersLoyaltyItem(id, loyalty, tokens, gender)
      return showInInventory && promoted.has(id)
    })
  },
)
