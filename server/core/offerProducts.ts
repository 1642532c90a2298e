/** Starter packs, discounts and role cards: the offers that are sold for money. */
import {config} from '~/base/config'
import {offerItems} from '~/base/offerItems'
import {starterCards, starterPacks} from '~/shop/records/starterPacks'
import {catalogue} from './catalogue.ts'
import {advancedRoleCards, baseRoleCards, releasedSets} from './goods.ts'
import type {Goods} from './offers.ts'
import {deliverInBox, drawLacking} from './purchases.ts'
import {BASE_ROLES, baseRoleOf} from './roleCards/collection.ts'
import {roleCardsOf} from './roleCards/owners.ts'
import type {Product} from './store.ts'

/**
 * Says what each money offer costs and what it hands over. Every product pairs an id from the
 * configuration with a delivery, a function that receives the belongings to fill along with the
 * world, the order and the recipient. Most deliveries are made by functions that take the offer's
 * contents first, so a full-price product and its discounted twin can share one. Role cards go to
 * the recipient's collection, other things to the belongings.
 */
type Delivery = Product['deliver']
/**
 * Makes a role id comparable with a talisman's type: 'some-role' becomes 'SOME_ROLE'.
 */
const talismanType = (roleId: string) => roleId.toUpperCase().replaceAll('-', '_')

/**
 * The amounts come from the shop's own records, so what is promised and what is delivered stay the
 * same. Only the clothes and icons are passed in.
 */
const starterPack =
  (type: keyof typeof starterPacks, {avatarItemIds = [], profileIconIds = []}: Goods): Delivery =>
  (to, {world}) => {
    const {gems, lootBoxes, roses, talismans} = starterPacks[type]
    to.give({type: 'GEM', amount: gems})
    to.give({type: 'LOOT_BOX', amount: lootBoxes})
    to.add('rosePackages', config.singleRosePackageId, roses)
    // The round's number is passed along to tell the picks apart. The same talisman may still come
    // up twice.
    for (let count = 0; count < talismans; count++)
      to.add('talismans', world.pick(catalogue(world).items.talismans, type, count).id)
    // Not in a chest: the app offers the pack for as long as its items are not owned.
    for (const id of avatarItemIds) to.add('avatarItems', id)
    for (const id of profileIconIds) to.add('profileIcons', id)
  }

/**
 * One card for each base role, then boxes, then the clothes of both lists, whatever the player's
 * gender.
 */
const starterRoleCards: Delivery = (to, {world, recipientId}) => {
  for (const roleIdBase of BASE_ROLES) roleCardsOf(world, recipientId).add({roleIdBase})
  to.give({type: 'CARD_LOOT_BOX', amount: starterCards.cardBoxes})
  for (const id of [...offerItems.cardsFemale, ...offerItems.cardsMale]) to.add('avatarItems', id)
}

/** It is paid for already, so whoever has every outfit gets loot boxes. */
const randomSet: Delivery = (to, {world}) => {
  // Every released set is a choice of its own, so a draw yields one whole outfit and not a
  // mixture.
  const choices = releasedSets.map(set => ({itemSets: [set]}))
  const goods = drawLacking(world, to, choices)
  if (goods) deliverInBox(to, goods)
  else to.give({type: 'LOOT_BOX', amount: 10})
}

const roleCard =
  (offers: typeof baseRoleCards): Delivery =>
  (to, {world, order, recipientId}) => {
    // An order without a known offer gets the first one, so the list must not be empty.
    const offer = offers.find(({id}) => id === order.offerId) ?? offers[0]!
    // Compares the array itself, not its contents. A copy or a filtered list of the advanced cards
    // would be delivered as base cards.
    const isAdvanced = offers === advancedRoleCards
    // An advanced card is filed under its base role, with the advanced role listed beside it. If
    // no base role is found, the offer's own role is used.
    const roleIdBase = (isAdvanced && baseRoleOf(offer.roleId)) || offer.roleId
    const collection = roleCardsOf(world, recipientId)
    collection.add({roleIdBase, roleIdsAdvanced: isAdvanced ? [offer.roleId] : [], rarity: 'EPIC'})
    collection.voucherCount += offer.abilityExchangeVoucherCount
    // Looked up by the base role, for advanced cards too. Where no talisman matches, the rest is
    // delivered without one.
    const talisman = catalogue(world).items.talismans.find(({type}) => type === talismanType(roleIdBase))
    if (talisman) to.add('talismans', talisman.id, offer.talismanCount)
    for (const id of offer.avatarItemIds) to.add('avatarItems', id)
    for (const id of offer.roleIconIds) to.add('roleIcons', id)
  }

/**
 * `name` must be a key of the configured product ids, so a misspelt one fails type checking.
 */
const product = (name: keyof typeof config.productIds, price: number, description: string, deliver: Delivery) => ({
  productId: config.productIds[name],
  price,
  description,
  deliver,
})
/**
 * Shared by the normal and the discounted starter pack, which differ only in id and price.
 */
const firstPack = starterPack('INTRO_OFFER', {avatarItemIds: offerItems.starter})
const deluxePack = starterPack('INTRO_OFFER_2', {avatarItemIds: offerItems.starterDeluxe})
const epicPack = starterPack('INTRO_OFFER_3', {
  avatarItemIds: offerItems.starterEpic,
  profileIconIds: offerItems.starterEpicProfileIcons,
})

/** The prices round to the loyalty tokens that the offers promise. */
export const offerProducts: readonly Product[] = [
  product('introOffer', 2.99, 'Starter pack', firstPack),
  product('introOfferDiscounted', 1.49, 'Starter pack', firstPack),
  product('introOffer2', 9.99, 'Deluxe starter pack', deluxePack),
  product('introOffer3', 19.99, 'Epic starter pack', epicPack),
  product('introCardsOffer', 9.99, 'Starter role cards', starterRoleCards),
  product('randomItemSet', 1.99, 'A random outfit', randomSet),
  product('randomItemSetDiscounted', 0.69, 'A random outfit', randomSet),
  product('gemsDiscounted', 1.99, '400 gems', to => to.give({type: 'GEM', amount: 400})),
  product('roleCardsDiscounted', 1.49, '10 role cards', to => to.give({type: 'CARD_LOOT_BOX', amount: 10})),
  product('advancedRoleCard', 7.99, 'An advanced role card', roleCard(advancedRoleCards)),
  product('baseRoleCard', 7.99, 'A role card', roleCard(baseRoleCards)),
]
