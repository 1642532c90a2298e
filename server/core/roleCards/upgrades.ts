/** Upgrades and exchanges. Each checks everything before it takes a card or a voucher. */
import {ItemRarity} from '~/core/records/rarity'
import {baseIdOf} from '~/rolecards/records/ability'
import {cardsRequiredToUpgradeAbility, RoleCardUpgradeRequiredCards} from '~/rolecards/records/upgrade'
import {Refusal} from '../../auth/refusal.ts'
import {abilityAtMost, abilityId, findAbility} from './abilities.ts'
import type {CardCollection, RoleCard} from './collection.ts'
import {runningRoleEvent} from './roleEvents.ts'

/** A card that may be changed or given up. */
function findFree(collection: CardCollection, id: unknown) {
  // The lookup comes first because both refusals read the card it returns. The two functions that
  // upgrade, startExchange and every sacrifice go through here, so a lent card or the card of an
  // open exchange can be neither changed nor spent.
  const card = collection.find(id)
  if (card.lentUntil) throw new Refusal(409, 'This card is only lent to you')
  if (card.id === collection.exchange?.ownedRoleCardId) throw new Refusal(409, 'Finish the ability exchange first')
  return card
}

function findSacrifices(collection: CardCollection, upgraded: RoleCard, ids: readonly string[]) {
  // The set has one entry more than ids only when all ids differ from each other and from the
  // upgraded card. For card a, the ids b and c give 3 against 2 and pass, while b and b, or a and
  // b, give 2 and are refused.
  if (new Set([upgraded.id, ...ids]).size <= ids.length) throw new Refusal(400, 'A card can be used only once')
  return ids.map(id => findFree(collection, id))
}

function findAbilityOf(card: RoleCard, id: string) {
  if (!card.abilityIds.includes(id)) throw new Refusal(409, 'The card does not have this ability')
  // The assertion relies on every ability id held by a card being known to findAbility.
  return findAbility(id)!
}
function replaceAbility(card: RoleCard, oldId: string, newId: string) {
  // The new ability takes the place of the old one, so the order of the card's abilities stays. An
  // oldId that the card lacks changes nothing and raises no error.
  card.abilityIds = card.abilityIds.map(id => (id === oldId ? newId : id))
}

export function upgradeRarity(collection: CardCollection, id: unknown, cardIds: readonly string[], target: ItemRarity) {
  const card = findFree(collection, id)
  const from = ItemRarity.getNumberByRarity(card.rarity)
  const to = ItemRarity.getNumberByRarity(target)
  // Only an equal or lower rarity is refused here. A jump over several is priced from both ends by
  // fromRarities.
  if (to <= from) throw new Refusal(409, 'The card has this rarity already')
  // With no event running the right side is undefined, so an event card is refused then too.
  if (card.event && card.event !== runningRoleEvent(collection.world)?.id)
    throw new Refusal(409, 'The event of this card is over')
  if (card.event && target === 'MYTHICAL') throw new Refusal(409, 'An event card cannot become mythical')
  const sacrifices = findSacrifices(collection, card, cardIds)
  const required = RoleCardUpgradeRequiredCards.fromRarities(from, to).updateBasedOnSelectedCards(sacrifices)
  // Both tests are needed: the total rules out surplus cards, and missingAfter rules out a right
  // number of wrong ones.
  const fits =
    required.getTotalRequiredCards() === sacrifices.length && required.missingAfter(sacrifices).every(count => !count)
  if (!fits) throw new Refusal(409, 'These are not the cards that the upgrade takes')
  // No refusal follows from here on, so a refused upgrade has cost no cards.
  collection.remove(sacrifices)
  card.rarity = target
  card.destructionMark = false
  // The card already has its new rarity when fill receives it.
  collection.fill(card)
  return card
}

export function upgradeAbility(collection: CardCollection, id: unknown, oldId: string, cardIds: readonly string[]) {
  const card = findFree(collection, id)
  const {tier} = findAbilityOf(card, oldId)
  // The next tier is found by building its id: from tier 2 it looks for tier 3 of the same base,
  // and no result means the top is reached.
  const next = findAbility(abilityId(baseIdOf(oldId), tier + 1))
  if (!next) throw new Refusal(409, 'The ability is at its highest tier')
  const sacrifices = findSacrifices(collection, card, cardIds)
  if (sacrifices.length !== cardsRequiredToUpgradeAbility(tier))
    throw new Refusal(409, 'These are not the cards that the upgrade takes')
  collection.remove(sacrifices)
  replaceAbility(card, oldId, next.id)
  return card
}

/** The offered abilities keep the old one's tier, as far as they have it. */
export function startExchange(collection: CardCollection, id: string, abilityIdOld: string) {
  if (collection.exchange) throw new Refusal(409, 'Finish the ability exchange first')
  const card = findFree(collection, id)
  const {tier} = findAbilityOf(card, abilityIdOld)
  if (collection.voucherCount < 1) throw new Refusal(409, 'You have no voucher')
  // The postfix decrement passes the count from before the voucher is spent: with 3 vouchers
  // drawAbilities gets 3 and 2 remain. At least two abilities must come back, as both options are
  // asserted below.
  const options = collection
    .drawAbilities(card, collection.voucherCount--)
    .map(baseId => abilityAtMost(baseId, tier).id)
  collection.exchange = {
    ownedRoleCardId: card.id,
    abilityIdOld,
    abilityIdNewOption1: options[0]!,
    abilityIdNewOption2: options[1]!,
  }
}

export function finishExchange(collection: CardCollection, chosenId: string, mayKeepOld: boolean) {
  if (!collection.exchange) throw new Refusal(409, 'No exchange is under way')
  const {ownedRoleCardId, abilityIdOld, abilityIdNewOption1, abilityIdNewOption2} = collection.exchange
  // When the old ability may not be kept, the list holds false in its place, which no string
  // equals.
  const isOffered = [abilityIdNewOption1, abilityIdNewOption2, mayKeepOld && abilityIdOld].includes(chosenId)
  if (!isOffered) throw new Refusal(409, 'This ability was not offered')
  // This uses find and not findFree, which would refuse the card because its exchange is still
  // open. Choosing the old ability leaves the card as it was, and the voucher stays spent.
  replaceAbility(collection.find(ownedRoleCardId), abilityIdOld, chosenId)
  collection.exchange = undefined
}
