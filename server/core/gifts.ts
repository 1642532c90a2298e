/** Gifts between players. The goods arrive with the purchase; what is kept here is the card that comes with them. */
import {config} from '~/base/config'
import {DAY, HOUR, MINUTE} from '~/base/durations'
import {Refusal} from '../auth/refusal.ts'
import {checked} from '../body.ts'
import {push} from '../push.ts'
import {perWorld, type World} from '../world.ts'
import {belongings} from './belongings.ts'
import {isBlockedBy} from './blockedPlayers.ts'
import {calendarGift} from './calendars.ts'
import {catalogue} from './catalogue.ts'
import {friendships} from './friendships.ts'
import {gemOffers} from './gemOffers.ts'
import {runningOffers} from './offers.ts'
import {iso} from './profile.ts'
import {buy, orderFields, priceOf, type Order} from './purchases.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'
import {villagers, type Villager} from './villagers.ts'

/**
 * Sends gifts and keeps their cards in one list for each world. `sendGift` checks the recipient
 * and the message, buys, and then lets `announce` write the cards, push the news and reward the
 * giver; `announcePaidGift` enters at that last step. Residents' gifts skip the purchase:
 * `giveFromResident` hands over an emoji and writes its card directly. The routes read the list by
 * recipient or by sender, and asking for unread gifts may itself bring a new one.
 */
interface Contents {
  readonly description?: string
  readonly avatarItemId?: string
  readonly emojiId?: string
  readonly roleCardCount?: number | undefined
  readonly calendarIconImageName?: string
  readonly promoImageName?: string | undefined
  readonly promoImagePrimaryColor?: string | undefined
}
interface Gift extends Contents {
  readonly giftId: string
  readonly senderId: string
  readonly senderUsername: string
  readonly recipientId: string
  readonly recipientUsername: string
  readonly message: string | undefined
  readonly purchaseTime: string
  /** The recipient did not want it: the gems are back. */
  refunded?: boolean
  messageRead: boolean
}
const LONGEST_MESSAGE = 4000
const CARDS = [
  'Saw this and thought of you.',
  'For not voting me out last night.',
  'Sorry about the whole werewolf thing.',
]

/**
 * Add at the end and never remove: the next id is made from the length, so a shorter list would
 * give out an id twice. The routes also rely on this order for showing the newest first.
 */
const gifts = perWorld((): Gift[] => [])

function record(world: World, from: Villager, to: Villager, contents: Contents, message?: string, time = world.now()) {
  const gift: Gift = {
    ...contents,
    giftId: `gift-${gifts(world).length + 1}`,
    senderId: from.id,
    senderUsername: from.profile.username,
    recipientId: to.id,
    recipientUsername: to.profile.username,
    message,
    purchaseTime: iso(time),
    messageRead: false,
  }
  gifts(world).push(gift)
  // This is the very object in the list, so callers can still set `messageRead` or `refunded` on
  // it.
  return gift
}

/**
 * Both must hold: the recipient has not blocked the giver, and their setting for gifts lets this
 * giver through.
 */
const takesGifts = (world: World, recipient: Villager, from: Villager) =>
  !isBlockedBy(world, new Set([recipient.id]), from.id) &&
  friendships(world).mayReach(from.id, recipient, 'allowFriendRequestGifts')

function recipientOf(world: World, me: Villager, {giftRecipientId}: Order) {
  const recipient = villagers(world).find(giftRecipientId)
  // An unknown player and an unwilling one get the same refusal, so the giver does not learn which
  // it was.
  if (!recipient || !takesGifts(world, recipient, me)) throw new Refusal(400, 'Cannot send gift to this player')
  return recipient
}

/** The chosen items that the recipient lacks. */
function missingItems(world: World, recipientId: string, {avatarItemIds = [], emojiIds = []}: Order): Contents[] {
  const owner = belongings(world, recipientId)
  return [
    ...avatarItemIds.filter(id => !owner.owns('avatarItems', id)).map(avatarItemId => ({avatarItemId})),
    ...emojiIds.filter(id => !owner.owns('emojis', id)).map(emojiId => ({emojiId})),
  ]
}

function describe(world: World, {type = '', avatarItemsSetOfferId, bundleOfferId}: Order): Contents {
  // Offers with a count describe themselves: `GOLD_2` becomes "700 gold". Only the others go on to
  // the running offers.
  const {goldReward, lootBoxCount, roleCardCount} = gemOffers.find(offer => offer.type === type) ?? {}
  if (goldReward) return {description: `${goldReward} gold`}
  if (lootBoxCount) return {description: `Loot boxes: ${lootBoxCount}`}
  if (roleCardCount) return {description: `Role cards: ${roleCardCount}`, roleCardCount}
  // A bundle id decides alone. Without it the type must match, and if an outfit was named, the
  // offer's first set must be that one.
  const offer = runningOffers(world).find(each =>
    bundleOfferId
      ? each.bundleOfferId === bundleOfferId
      : each.type === type && (!avatarItemsSetOfferId || each.itemSets?.[0]?.id === avatarItemsSetOfferId),
  )
  // The offer's own picture goes first, then that of its first set. With neither, the card has no
  // picture.
  const pictured = offer?.imageName ? offer : offer?.itemSets?.[0]
  const description = avatarItemsSetOfferId
    ? 'An outfit, in a chest'
    : type[0] + type.slice(1).toLowerCase().replaceAll('_', ' ')
  // Without an outfit the type itself is turned into words: `CUSTOM_GAMES` reads "Custom games".
  return {description, promoImageName: pictured?.imageName, promoImagePrimaryColor: pictured?.imagePrimaryColor}
}

/** Tells the recipient, and gives the giver the next of the two items for giving. */
function announce(world: World, me: Villager, recipient: Villager, cards: readonly Contents[], message?: string) {
  // Each item gets its own card with the same message, but the push and the item for the giver
  // come once for the whole order.
  for (const contents of cards) record(world, me, recipient, contents, message)
  push(
    world,
    recipient.id,
    {refreshGifts: 'true', refreshInventory: 'true'},
    {title: me.profile.username, body: 'has sent you a gift'},
  )
  const buyer = belongings(world, me.id)
  const {giftOfferItem1, giftOfferItem2} = config.avatarItemIds
  // The giver's first gift brings `giftOfferItem1`; whoever owns that gets `giftOfferItem2`.
  buyer.add('avatarItems', buyer.owns('avatarItems', giftOfferItem1) ? giftOfferItem2 : giftOfferItem1)
}

export function sendGift(world: World, me: Villager, order: Order) {
  const recipient = recipientOf(world, me, order)
  // Checked before `buy`, so that a refused message costs no gems.
  if ((order.giftMessage?.length ?? 0) > LONGEST_MESSAGE) throw new Refusal(400, 'The message is too long')
  // Has to be worked out before `buy`: once the goods have arrived, the recipient lacks nothing
  // and there would be no cards.
  const items = order.type?.startsWith('CLAIM_') ? missingItems(world, recipient.id, order) : undefined
  buy(world, me, order)
  const buyer = belongings(world, me.id)
  if (order.type?.includes('CALENDAR')) {
    // `giftReward` is for the buyer and is split off here. What remains is the card for the
    // recipient.
    const {giftReward, ...card} = calendarGift(world, order)
    if (giftReward) buyer.give(giftReward)
    announce(world, me, recipient, [card], order.giftMessage)
  } else announce(world, me, recipient, items ?? [describe(world, order)], order.giftMessage)
  // Asked for last, when the calendar's reward and the item for giving have been added.
  return buyer.answer()
}

/** Money is taken before the world hears of it, so the goods are delivered anyway; only the card can be turned away. */
export function announcePaidGift(
  world: World,
  me: Villager,
  recipient: Villager,
  description: string,
  message?: string,
) {
  // A message that is too long is cut here, not refused. If the recipient takes no gifts, the push
  // and the giver's item are left out along with the card.
  if (takesGifts(world, recipient, me))
    announce(world, me, recipient, [{description}], message?.slice(0, LONGEST_MESSAGE))
}

/** An emoji that the player lacks, from one of the residents among their friends. */
function giveFromResident(world: World, me: Villager, time = world.now()) {
  const owner = belongings(world, me.id)
  const friends = villagers(world).neighbours.filter(({id}) => friendships(world).of(me.id).has(id))
  const emojis = catalogue(world).items.emojis.filter(({id}) => !owner.owns('emojis', id))
  // Without a resident among the friends, or with every emoji owned, there is nothing to give.
  if (!friends.length || !emojis.length) return undefined
  // The number of gifts so far goes into all three picks, so they can turn out differently once
  // another gift has been recorded.
  const turn = gifts(world).length
  const emojiId = world.pick(emojis, 'gift', turn).id
  owner.add('emojis', emojiId)
  return record(world, world.pick(friends, 'giver', turn), me, {emojiId}, world.pick(CARDS, 'card', turn), time)
}

const nextSurprise = perWorld(() => new Map<string, number>())
/** The first a quarter of an hour after the player's first visit, then about one a day. */
function surpriseIfDue(world: World, me: Villager) {
  const due = nextSurprise(world).get(me.id)
  if (due !== undefined && due > world.now()) return
  // The next time is set even if no gift comes of this one. A first visit at 12:00 only sets
  // 12:15; a visit at 12:20 then brings a gift and sets 08:20 the next day. Without a visit
  // nothing is given.
  nextSurprise(world).set(me.id, world.now() + (due === undefined ? 15 * MINUTE : 20 * HOUR))
  if (due !== undefined) giveFromResident(world, me)
}

forVeteran((world, veteran) => {
  // The veteran starts with a history of gifts in both directions. It needs at least two
  // neighbours.
  const [first, second] = villagers(world).neighbours as [Villager, Villager]
  const lastWeek = world.now() - 6 * DAY
  for (const {id: emojiId} of catalogue(world).items.emojis.slice(0, 3))
    record(world, first, veteran, {emojiId}, 'Happy village day!', lastWeek).messageRead = true
  const unwanted = {description: 'An outfit', promoImageName: 'set-2', promoImagePrimaryColor: '#1b1f4b'}
  // A day older than the next gift and therefore recorded before it: the routes turn the list
  // round but do not sort by time.
  record(world, veteran, first, unwanted, 'For the cold nights.', lastWeek - DAY).refunded = true
  record(
    world,
    veteran,
    second,
    {description: 'Role cards: 5', roleCardCount: 5},
    'May they all be seers.',
    lastWeek,
  ).messageRead = true
  // Unlike the cards above, this one stays unread.
  giveFromResident(world, veteran, world.now() - HOUR)
})

export const giftRoutes = signedIn('/core', {
  GET: {
    '/purchaseGifts/receivedAndUnread'(me, {world}) {
      // Comes before the filter, so that a gift due now is already in this answer.
      surpriseIfDue(world, me)
      return gifts(world).filter(gift => gift.recipientId === me.id && !gift.messageRead)
    },
    '/purchaseGifts/received': ({id}, {world}) =>
      gifts(world)
        .filter(gift => gift.recipientId === id)
        .reverse(),
    '/purchaseGifts/sent': ({id}, {world}) =>
      gifts(world)
        .filter(gift => gift.senderId === id)
        .reverse(),
  },
  POST: {
    '/purchaseGifts/{giftId}/read'({id}, {world, params}) {
      // Only the recipient can mark a gift as read; for anybody else, the sender included, it does
      // not exist.
      const gift = gifts(world).find(each => each.giftId === params.giftId && each.recipientId === id)
      if (!gift) throw new Refusal(404, 'There is no such gift')
      gift.messageRead = true
    },
    '/purchasableItems/owned'(me, {world, body}) {
      const order = checked(body, orderFields)
      const {id} = recipientOf(world, me, order)
      const costInGems = priceOf(world, order, id)
      // An order that cannot be priced shows up as undefined or as NaN, and both have to be caught
      // before the answer is built.
      if (costInGems === undefined || Number.isNaN(costInGems)) throw new Refusal(404, 'There is no such offer')
      const missingItemsCount = missingItems(world, id, order).length
      const chosenCount = (order.avatarItemIds?.length ?? 0) + (order.emojiIds?.length ?? 0)
      // With five items chosen, two of which the recipient lacks, this gives two missing and three
      // owned.
      return {costInGems, missingItemsCount, ownedItemsCount: chosenCount - missingItemsCount}
    },
  },
})
