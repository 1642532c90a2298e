/** Buying for gems, for oneself or as a gift. */
import {config} from '~/base/config'
import {HOUR} from '~/base/durations'
import {list, text} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import type {Checked} from '../body.ts'
import type {World} from '../world.ts'
import {coins} from './battlePass.ts'
import {belongings} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {gemOffers} from './gemOffers.ts'
import {itemSets, offersNow} from './offers.ts'
import {iso} from './profile.ts'
import {villagers, type Villager} from './villagers.ts'

export const orderFields = {
  type: text,
  avatarItemsSetOfferId: text,
  giftRecipientId: text,
  xpBoosterId: text,
  bundleOfferId: text,
  avatarItemIds: list(text),
  emojiIds: list(text),
}
type Order = Partial<Checked<typeof orderFields>>

/** Chosen things cost what the catalogue says, whoever made the offer. */
function priceOf(world: World, {type, avatarItemIds = [], emojiIds = []}: Order) {
  if (type !== 'CLAIM_AVATAR_ITEM' && type !== 'CLAIM_EMOJI')
    return gemOffers.find(offer => offer.type === type)?.costInGems
  const items = [
    ...avatarItemIds.map(id => catalogue(world).find('avatarItems', id)),
    ...emojiIds.map(id => catalogue(world).find('emojis', id)),
  ]
  return items.length ? items.reduce((sum, item) => sum + (item?.costInGems ?? NaN), 0) : undefined
}

export function buy(world: World, me: Villager, order: Order) {
  const offer = gemOffers.find(({type}) => type === order.type)
  const price = priceOf(world, order)
  const mine = belongings(world, me.id)
  if (price === undefined || Number.isNaN(price)) throw new Refusal(404, 'There is no such offer')
  const recipient = order.giftRecipientId ? villagers(world).find(order.giftRecipientId) : me
  if (!recipient) throw new Refusal(400, 'Cannot send gift to this player')
  if (offer?.minLoyaltyTokenCount && mine.loyaltyTokenCount < offer.minLoyaltyTokenCount)
    throw new Refusal(409, 'Not enough loyalty tokens', {minLoyaltyTokens: offer.minLoyaltyTokenCount})

  const theirs = belongings(world, recipient.id)
  const set =
    offersNow(world)
      .offers.flatMap(running => ('itemSets' in running ? running.itemSets : []))
      .find(({id}) => id === order.avatarItemsSetOfferId) ?? itemSets.find(({id}) => id === order.avatarItemsSetOfferId)
  const bundle = offersNow(world).offers.find(
    running => 'bundleOfferId' in running && running.bundleOfferId === order.bundleOfferId,
  )
  const clothes = [
    ...(order.avatarItemIds ?? []),
    ...(set?.avatarItemIds ?? []),
    ...((order.bundleOfferId && bundle && 'avatarItemIds' in bundle && bundle.avatarItemIds) || []),
  ]
  const emojis = order.emojiIds ?? (config.emojiPacks as Readonly<Record<string, readonly string[]>>)[order.type!] ?? []
  const things = [...clothes.map(id => ['avatarItems', id] as const), ...emojis.map(id => ['emojis', id] as const)]
  if (things.length && things.every(([kind, id]) => theirs.owns(kind, id)))
    throw new Refusal(409, 'Purchasable already owned')

  mine.pay('gemCount', price)
  for (const [kind, id] of things) theirs.add(kind, id)
  const {loadingScreenId, backgroundId} = (set ?? {}) as {
    readonly loadingScreenId?: string
    readonly backgroundId?: string
  }
  if (loadingScreenId) theirs.add('loadingScreens', loadingScreenId)
  if (backgroundId) theirs.add('backgrounds', backgroundId)
  theirs.give({type: 'GOLD', amount: offer?.goldReward ?? 0})
  theirs.give({type: 'LOOT_BOX', amount: offer?.lootBoxCount ?? 0})
  theirs.give({type: 'CARD_LOOT_BOX', amount: offer?.roleCardCount ?? 0})
  coins(world, recipient.id, offer?.battlePassCoinCount ?? 0)
  const booster = offer?.xpBooster?.id ?? order.xpBoosterId
  if (booster) theirs.add('xpBoosters', booster)
  return mine.answer()
}

/** One at a time. */
export function startBooster(world: World, me: Villager, xpBoosterId: string) {
  const mine = belongings(world, me.id)
  const held = mine.ownedActivatableXpBoosters.find(booster => booster.xpBoosterId === xpBoosterId)
  const item = catalogue(world).find('xpBoosters', xpBoosterId)
  if (!held?.count || !item) throw new Refusal(409, 'There is no such booster')
  if (mine.activeXpBooster && Date.parse(mine.activeXpBooster.endTimeStamp) > world.now())
    throw new Refusal(409, 'Player already has active XP booster')
  held.count--
  const {boostInPercentage = 0, durationInHours = 0, iconName} = item
  mine.activeXpBooster = {
    xpBoosterId,
    boostInPercentage,
    durationInHours,
    iconName,
    endTimeStamp: iso(world.now() + durationInHours * HOUR),
  }
}
