/** Buying for gems, for oneself or as a gift. */
import {config} from '~/base/config'
import {HOUR} from '~/base/durations'
import {offerItems} from '~/base/offerItems'
import {list, text} from '~/base/record'
import type {ItemKind} from '~/core/records/compactCatalogue'
import {ITEM_COLLECTIONS, type OutfitSeries} from '~/shop/records/offerTypes'
import {Refusal} from '../auth/refusal.ts'
import type {Checked} from '../body.ts'
import {createBot, ownsBot} from '../clans/botRoutes.ts'
import type {World} from '../world.ts'
import {coins, ownsPass, unlockPass, unlockPassBundle} from './battlePass.ts'
import {belongings, type Belongings, type Thing} from './belongings.ts'
import {orderCalendar} from './calendars.ts'
import {catalogue} from './catalogue.ts'
import {customGamesPremiumPrice, ownsCustomGames, unlockCustomGames} from './customGames.ts'
import {gemOffers, type GemOffer} from './gemOffers.ts'
import {releasedSets, setsByType} from './goods.ts'
import {hasMonthlyBundle, startMonthlyBundle} from './monthlyBundle.ts'
import {isRotating, runningOffers, type Goods, type RunningOffer} from './offers.ts'
import {iso} from './profile.ts'
import {prizesFor} from './seriesPrizes.ts'
import {villagers, type Villager} from './villagers.ts'

export const orderFields = {
  type: text,
  avatarItemsSetOfferId: text,
  giftRecipientId: text,
  giftMessage: text,
  xpBoosterId: text,
  bundleOfferId: text,
  calendarId: text,
  avatarItemIds: list(text),
  emojiIds: list(text),
}
export type Order = Partial<Checked<typeof orderFields>>

/**
 * With these two types the buyer names the ids. goodsOf takes them from the order and priceOf adds
 * up their catalogue prices, while nearly every other type has one fixed price in gemOffers.
 */
const CHOSEN_TYPES: readonly string[] = ['CLAIM_AVATAR_ITEM', 'CLAIM_EMOJI']

/**
 * Flattens goods into [kind, id] pairs, the one form that ownership checks, pricing, delivery and
 * boxes work on. A set is split into its parts: one with three avatar items and a loading screen
 * but no background gives four pairs.
 */
function thingsIn(goods: Goods): Thing[] {
  const {itemSets: sets = [], avatarItemIds = [], emojiIds = [], roleIconIds = []} = goods
  const {loadingScreenIds = [], backgroundIds = [], bodyPaintIds = []} = goods
  // Drops undefined ids, since a set may lack a loading screen or a background.
  const of = (kind: ItemKind, ids: readonly (string | undefined)[]) =>
    ids.flatMap((id): Thing[] => (id ? [[kind, id]] : []))
  return [
    ...of('avatarItems', [...avatarItemIds, ...sets.flatMap(set => set.avatarItemIds)]),
    ...of('loadingScreens', [...loadingScreenIds, ...sets.map(set => set.loadingScreenId)]),
    ...of('backgrounds', [...backgroundIds, ...sets.map(set => set.backgroundId)]),
    ...of('emojis', emojiIds),
    ...of('roleIcons', roleIconIds),
    ...of('bodyPaints', bodyPaintIds),
  ]
}
/**
 * What lies in a box counts as owned, so the same outfit is not sold twice before it reaches the
 * inventory. `every` is true for an empty list, so goods without things count as owned too; buy
 * relies on this when a draw finds nothing left.
 */
const ownsAll = (owner: Belongings, goods: Goods) =>
  thingsIn(goods).every(([kind, id]) => owner.owns(kind, id) || owner.hasInBox(kind, id))

/** Straight into the inventory. Outfits that are bought by themselves come in a box instead. */
export function deliverGoods(to: Belongings, goods: Goods) {
  for (const [kind, id] of thingsIn(goods)) to.add(kind, id)
}

/** After a purchase: what goes with the collections on offer, once enough of their items are owned. */
export function deliverBonuses(world: World, to: Belongings) {
  for (const offer of runningOffers(world)) {
    const {avatarItemIds, emojiIds, bonusMinItemCount} = offer
    // Counts the inventory only: unlike in ownsAll, an item still in a box brings no bonus nearer.
    const owned = thingsIn({avatarItemIds, emojiIds}).filter(([kind, id]) => to.owns(kind, id)).length
    // An offer without a minimum has no bonus to earn. With a minimum of 3, owning two of its
    // items gives nothing and owning three gives everything below.
    if (!bonusMinItemCount || owned < bonusMinItemCount) continue
    deliverGoods(to, {
      avatarItemIds: offer.bonusAvatarItemIds,
      emojiIds: offer.bonusEmojiIds,
      roleIconIds: offer.bonusRoleIconIds,
      backgroundIds: offer.bonusBackgroundIds,
      loadingScreenIds: offer.bonusLoadingScreenId ? [offer.bonusLoadingScreenId] : [],
    })
  }
}

export const deliverInBox = (to: Belongings, goods: Goods) => to.packBox(thingsIn(goods))

function comesInBox({type, bundleOfferId}: Order, {itemSets}: Goods) {
  // Has to come before the test for itemSets, because bundles and collections can carry sets as
  // well and still go straight into the inventory.
  if (bundleOfferId || ITEM_COLLECTIONS.some(collection => collection === type)) return false
  return !!itemSets || type === 'GRAVESTONE'
}

/** Nothing for whoever owns them all. */
export function drawLacking(world: World, owner: Belongings, choices: readonly Goods[]) {
  // A choice drops out only when all its things are owned, so a set with a single missing item can
  // still be drawn.
  const lacking = choices.filter(choice => !ownsAll(owner, choice))
  return lacking.length ? world.pick(lacking, 'draw', lacking.length) : undefined
}

/** The items that an order brings; nothing for a pack or a feature. */
function goodsOf(world: World, order: Order, owner: Belongings): Goods | undefined {
  const {type = '', avatarItemsSetOfferId: setId, bundleOfferId} = order
  const running = (matches: (offer: RunningOffer) => boolean | undefined) => {
    const offer = runningOffers(world).find(matches)
    if (!offer) throw new Refusal(410, 'This offer has ended')
    return offer
  }
  /** One that the player lacks. With none left the order is refused as owned. */
  const drawOne = (choices: readonly Goods[]) => drawLacking(world, owner, choices) ?? {}
  // Makes separate goods of each set, so that a draw picks one set and not the whole list.
  const eachSet = (sets: Goods['itemSets'] = []) => sets.map(set => ({itemSets: [set]}))

  // buy has priced these ids by now, and priceOf turns away those without a catalogue price, so
  // they pass through unchanged.
  if (CHOSEN_TYPES.includes(type)) return {avatarItemIds: order.avatarItemIds, emojiIds: order.emojiIds}
  // The type comes from the request. hasOwn keeps inherited names such as 'toString' from being
  // taken for a pack.
  if (Object.hasOwn(config.emojiPacks, type))
    return {emojiIds: config.emojiPacks[type as keyof typeof config.emojiPacks]}
  // Both id and type have to match, because priceOf goes by the type alone; by id only, a bundle
  // could be had for another type's price.
  if (bundleOfferId) return running(offer => offer.bundleOfferId === bundleOfferId && offer.gemOfferType === type)
  if (type.startsWith('BUNDLE')) throw new Refusal(400, 'Which bundle?')
  if (type === 'RANDOM_AVATAR_ITEMS_SET') return drawOne(eachSet(releasedSets))
  // Each gravestone is offered as a lone avatar item and not as a set, which is why comesInBox has
  // to name this type.
  if (type === 'GRAVESTONE') return drawOne([...config.purchasableGravestoneItemIds].map(id => ({avatarItemIds: [id]})))
  if (type === 'RANDOM_DIRECT_AVATAR_ITEMS_SET') {
    const set = releasedSets.find(({id}) => id === setId)
    if (!set) throw new Refusal(404, 'There is no such offer')
    return {itemSets: [set]}
  }
  if (Object.hasOwn(setsByType, type)) return running(offer => offer.type === type && offer.itemSets?.[0]?.id === setId)
  // Undefined is no refusal: buy goes on to look for a feature, a pack or a calendar.
  if (!isRotating(type)) return undefined
  const {itemSets: sets = []} = running(offer => offer.type === type)
  // Draws from the running offer's sets only. The set objects are passed on uncopied, so
  // `drawn.includes` below can recognise the chosen one by identity.
  const {itemSets: drawn = []} = drawOne(eachSet(sets))
  // An outfit counts by its first item, as in the app.
  const collected = sets.filter(
    set => drawn.includes(set) || ownsAll(owner, {avatarItemIds: set.avatarItemIds.slice(0, 1)}),
  )
  // The prizes count the set being bought: with two of five outfits owned and a third drawn,
  // prizesFor gets 3 and 5. itemSets is written last so that nothing in the prizes can replace the
  // drawn set.
  return {...prizesFor(type as OutfitSeries, collected.length, sets.length), itemSets: drawn}
}

/**
 * The id is the recipient's, so a gift is checked and unlocked for whoever receives it. buy asks
 * isOwned before the payment and calls unlock after it.
 */
interface Feature {
  isOwned(world: World, id: string): boolean
  unlock(world: World, id: string): void
}
type Flag = Exclude<Extract<keyof Belongings, `owns${string}`>, 'owns'>
/**
 * Builds a feature on one flag of the belongings. The flag alone decides ownership; the outfits
 * are extras, so having their items already does not block the purchase.
 */
const flagged = (flag: Flag, ...outfits: (readonly string[])[]): Feature => ({
  isOwned: (world, id) => belongings(world, id)[flag],
  unlock(world, id) {
    const owner = belongings(world, id)
    owner[flag] = true
    for (const itemId of outfits.flat()) owner.add('avatarItems', itemId)
  },
})
/** What is bought once and is no item, by the gem offer's type. */
const features: Readonly<Record<string, Feature>> = {
  ROLE_CARDS_MONTHLY_BUNDLE: {isOwned: hasMonthlyBundle, unlock: startMonthlyBundle},
  BATTLE_PASS: {isOwned: ownsPass, unlock: unlockPass},
  BATTLE_PASS_BUNDLE: {isOwned: ownsPass, unlock: unlockPassBundle},
  CUSTOM_GAMES: {isOwned: ownsCustomGames, unlock: unlockCustomGames},
  CUSTOM_GAMES_PREMIUM: flagged('ownsCustomPremium'),
  PLAYER_BOT: {isOwned: ownsBot, unlock: createBot},
  DARK_MODE_SMALL: flagged('ownsDarkMode'),
  AUTO_DOUBLE_XP: flagged(
    'ownsAutoDoubleXp',
    offerItems.doubleXpMale,
    offerItems.doubleXpWolf,
    offerItems.doubleXpFemale,
  ),
  TALISMANS_PREMIUM: flagged('ownsTalismansPremium', offerItems.talismansFemale, offerItems.talismansMale),
  PROFILE_CUSTOMIZATION: flagged('ownsProfileCustomization', offerItems.profileMale, offerItems.profileFemale),
}

/** Chosen things cost what the catalogue says, whoever made the offer; what the recipient owns costs nothing. */
export function priceOf(world: World, {type = '', avatarItemIds = [], emojiIds = []}: Order, recipientId: string) {
  // Comes before the gemOffers lookup because this price depends on the recipient.
  if (type === 'CUSTOM_GAMES_PREMIUM') return customGamesPremiumPrice(world, recipientId)
  if (!CHOSEN_TYPES.includes(type)) return gemOffers.find(offer => offer.type === type)?.costInGems
  const owner = belongings(world, recipientId)
  const prices = thingsIn({avatarItemIds, emojiIds}).map(([kind, id]) => {
    const price = catalogue(world).find(kind === 'emojis' ? kind : 'avatarItems', id)?.costInGems ?? 0
    // NaN marks an id that is unknown or has no price. It survives the sum, so 50 + NaN is NaN and
    // one such id makes buy refuse the whole order instead of giving the item away.
    if (price <= 0) return NaN
    return owner.owns(kind, id) ? 0 : price
  })
  // reduce without a start value throws on an empty array, hence the check. An order that names no
  // items gets undefined, which buy answers with 404.
  return prices.length ? prices.reduce((sum, price) => sum + price) : undefined
}

const isPack = (offer: GemOffer | undefined) =>
  !!(offer?.goldReward ?? offer?.lootBoxCount ?? offer?.roleCardCount ?? offer?.battlePassCoinCount ?? offer?.xpBooster)

function deliverPack(
  world: World,
  id: string,
  {goldReward = 0, lootBoxCount = 0, roleCardCount = 0, battlePassCoinCount = 0, xpBooster}: GemOffer,
) {
  const to = belongings(world, id)
  to.give({type: 'GOLD', amount: goldReward})
  to.give({type: 'LOOT_BOX', amount: lootBoxCount})
  to.give({type: 'CARD_LOOT_BOX', amount: roleCardCount})
  coins(world, id, battlePassCoinCount)
  if (xpBooster) to.add('xpBoosters', xpBooster.id)
}

function refuseSecondBooster(world: World, {activeXpBooster}: Belongings) {
  // An expired booster need not be cleared away first: once its end time is reached it no longer
  // counts.
  if (activeXpBooster && Date.parse(activeXpBooster.endTimeStamp) > world.now())
    throw new Refusal(409, 'Player already has active XP booster')
}

/**
 * Runs its checks first, then takes the gems and delivers, so an order refused by these checks
 * costs nothing. Price and ownership are judged by the recipient, loyalty tokens and payment by
 * the buyer.
 */
export function buy(world: World, me: Villager, order: Order) {
  const recipient = order.giftRecipientId ? villagers(world).find(order.giftRecipientId) : me
  if (!recipient) throw new Refusal(400, 'Cannot send gift to this player')
  const price = priceOf(world, order, recipient.id)
  if (price === undefined || Number.isNaN(price)) throw new Refusal(404, 'There is no such offer')

  const buyer = belongings(world, me.id)
  const offer = gemOffers.find(({type}) => type === order.type)
  // The tokens are a threshold and not a price; nothing here deducts them.
  if (offer?.minLoyaltyTokenCount && buyer.loyaltyTokenCount < offer.minLoyaltyTokenCount)
    throw new Refusal(409, 'Not enough loyalty tokens', {minLoyaltyTokens: offer.minLoyaltyTokenCount})
  const owner = belongings(world, recipient.id)
  // A random outfit is drawn here, once and before the payment, so the set checked for ownership
  // is the very one delivered.
  const goods = goodsOf(world, order, owner)
  const feature = offer && features[offer.type]
  // Packs have neither goods nor a feature, so they pass and can be bought again and again.
  if (goods ? ownsAll(owner, goods) : feature?.isOwned(world, recipient.id))
    throw new Refusal(409, 'Purchasable already owned')
  if (goods?.canOnlyBeGifted && recipient.id === me.id) throw new Refusal(409, 'This offer can only be gifted')
  // A booster for oneself starts at once; a gift waits in the inventory.
  const boosterToStart = recipient.id === me.id ? offer?.xpBooster : undefined
  // startBooster checks this too, but only after the gems are paid.
  if (boosterToStart) refuseSecondBooster(world, buyer)

  // Ordering a calendar here only prepares it; the function it returns is called after the
  // payment.
  const deliverCalendar = order.type?.includes('CALENDAR') && orderCalendar(world, recipient.id, order)
  const deliversNothing = !goods && !feature && !isPack(offer) && !deliverCalendar
  if (order.giftRecipientId && deliversNothing) throw new Refusal(400, 'Cannot send gift to this player')
  if (deliversNothing) throw new Refusal(404, 'There is no such offer')

  // The branches below run in order and only one delivers. The pack comes last because its test,
  // having an offer at all, would also match features and many goods.
  buyer.pay('gemCount', price)
  if (deliverCalendar) deliverCalendar()
  else if (goods && comesInBox(order, goods)) deliverInBox(owner, goods)
  else if (goods) deliverGoods(owner, goods)
  else if (feature) feature.unlock(world, recipient.id)
  else if (offer) deliverPack(world, recipient.id, offer)
  // Must follow the delivery, as startBooster refuses a booster that is not held.
  if (boosterToStart) startBooster(world, me, boosterToStart.id)
  deliverBonuses(world, owner)
  return buyer.answer()
}

/** One at a time. */
export function startBooster(world: World, me: Villager, xpBoosterId: string) {
  const inventory = belongings(world, me.id)
  const held = inventory.ownedActivatableXpBoosters.find(booster => booster.xpBoosterId === xpBoosterId)
  const item = catalogue(world).find('xpBoosters', xpBoosterId)
  if (!held?.count || !item) throw new Refusal(409, 'There is no such booster')
  refuseSecondBooster(world, inventory)
  // Used up only after every refusal above, so a refused start costs no booster.
  held.count--
  const {boostInPercentage = 0, durationInHours = 0, iconName} = item
  inventory.activeXpBooster = {
    xpBoosterId,
    boostInPercentage,
    durationInHours,
    iconName,
    endTimeStamp: iso(world.now() + durationInHours * HOUR),
  }
}
