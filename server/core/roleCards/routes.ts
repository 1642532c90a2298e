/*
 * Answers the app's requests about role cards, and lets a world's operator hand cards out through
 * `giveCards`. Each handler fetches the player's collection with `roleCardsOf`, checks the body,
 * leaves the rules to the collection or to the functions of grants and upgrades, and turns the
 * result into the app's form. The collections live in the world's memory and are changed in place,
 * so a handler has nothing to save. Requests that break a rule end in a `Refusal`, thrown here or
 * further down.
 */
import {createHash} from 'node:crypto'
import {flag, list, oneOf, or, table, text} from '~/base/record'
import {ItemRarity} from '~/core/records/rarity'
import {READY_PLAYER} from '../../auth/accounts.ts'
import {Refusal} from '../../auth/refusal.ts'
import {checked, required, valueIn, wholeNumber} from '../../body.ts'
import type {World, WorldRoute} from '../../world.ts'
import {belongings} from '../belongings.ts'
import {countCardUpgrade} from '../challenges.ts'
import {featureFlags} from '../flags.ts'
import {signedIn} from '../signedIn.ts'
import {villagers, type Villager} from '../villagers.ts'
import {maySee} from '../visibility.ts'
import {ABILITIES} from './abilities.ts'
import {cardJson, type CardCollection} from './collection.ts'
import {claimVeteranBonus, claimWeekly, migrate, openMigrations, weeklyClaimableCount} from './grants.ts'
import {addRandomCards, roleCardsOf} from './owners.ts'
import {ROLE_EVENTS} from './roleEvents.ts'
import {finishExchange, startExchange, upgradeAbility, upgradeRarity} from './upgrades.ts'

/**
 * A list that is left out counts as empty, so the handlers can call `includes` on it without
 * asking first.
 */
const ids = or(list(text), [])

/** The app only hands `lastUpdateTime` back, so a digest of the cards serves: no change can forget to renew it. */
function collectionAnswer(world: World, me: Villager, knownVersion?: string | null) {
  // The first request for a player also creates the collection with its starting cards.
  const collection = roleCardsOf(world, me.id)
  const cards = collection.cards.map(cardJson)
  // Taken over the cards as the app sees them, so a change of order, of a mark or of what is
  // equipped gives a new version, and so does a lent card running out.
  const lastUpdateTime = createHash('sha1').update(JSON.stringify(cards)).digest('hex').slice(0, 12)
  // If the app already has this version, `cards` is undefined and drops out of the JSON.
  // Migrations and the weekly count are sent regardless, since the digest does not cover them.
  return {
    lastUpdateTime,
    cards: lastUpdateTime === knownVersion ? undefined : cards,
    cardMigrations: openMigrations(collection),
    freeWeeklyAdvancedRolesClaimableCount: weeklyClaimableCount(collection, me),
  }
}
/**
 * `progress` is missing from the JSON while no exchange is under way.
 */
const voucherAnswer = ({voucherCount, exchange}: CardCollection) => ({voucherCount, progress: exchange})

export const roleCardRoutes: readonly WorldRoute[] = signedIn('/core/roleCards', {
  GET: {
    '/abilities': () => ABILITIES,
    '/owned': (me, {world, query}) => collectionAnswer(world, me, query.get('lastUpdateTime')),
    '/receivedCounts': ({id}, {world}) => roleCardsOf(world, id).receivedCounts,
    '/vouchers': ({id}, {world}) => voucherAnswer(roleCardsOf(world, id)),
    '/equipped/{playerId}'(me, {world, params}) {
      const owner = villagers(world).find(params.playerId)
      if (!owner) throw new Refusal(404, 'There is no such player')
      // Hidden cards look the same as no equipped cards, so the answer does not tell the viewer
      // that something is kept back.
      if (!maySee(world, me, owner, 'roleCards')) return []
      const equipped = roleCardsOf(world, owner.id).cards.filter(card => card.equipped)
      // The mark is the owner's own business. It is cleared on a copy, so the stored card keeps
      // it.
      return equipped.map(card => cardJson({...card, destructionMark: false}))
    },
  },
  PUT: {
    '/owned/{cardId}/equip'({id}, {world, params, body}) {
      const collection = roleCardsOf(world, id)
      // Without `equipMultiple`, other cards of the same base role are unequipped. An id that the
      // player does not hold is refused before that happens.
      collection.equip(collection.find(params.cardId), checked(body, {equipMultiple: flag}).equipMultiple)
    },
    '/owned/{cardId}/unequip'({id}, {world, params}) {
      roleCardsOf(world, id).find(params.cardId).equipped = false
    },
    // Cards that have been given up meanwhile are passed over.
    '/destructionMarks'({id}, {world, body}) {
      const {idsToMark, idsToUnmark} = checked(body, {idsToMark: ids, idsToUnmark: ids})
      for (const card of roleCardsOf(world, id).cards) {
        // A lent card cannot be marked: for it this line sets false. An id in both lists counts as
        // one to mark.
        if (idsToMark.includes(card.id)) card.destructionMark = !card.lentUntil
        else if (idsToUnmark.includes(card.id)) card.destructionMark = false
      }
    },
  },
  POST: {
    '/owned/{cardId}/upgrade'(me, {world, params, body}) {
      const {cardIds, targetRarity} = checked(body, {cardIds: ids, targetRarity: required(oneOf(ItemRarity.ALL))})
      const card = upgradeRarity(roleCardsOf(world, me.id), params.cardId, cardIds, targetRarity)
      // Comes after the upgrade, so a refusal thrown there does not count towards a challenge.
      countCardUpgrade(world, me)
      return cardJson(card)
    },
    '/owned/{cardId}/upgradeAbility'({id}, {world, params, body}) {
      const {cardIds, abilityId} = checked(body, {cardIds: ids, abilityId: required(text)})
      return cardJson(upgradeAbility(roleCardsOf(world, id), params.cardId, abilityId, cardIds))
    },
    '/vouchers/use'(me, {world, body}) {
      // The first of two steps: it names the card and the ability to give up, and the answer shows
      // the options in `progress`. The choice follows in `/vouchers/select`.
      const {id, abilityId} = checked(body, {id: required(text), abilityId: required(text)})
      startExchange(roleCardsOf(world, me.id), id, abilityId)
      return voucherAnswer(roleCardsOf(world, me.id))
    },
    '/vouchers/select'({id}, {world, body}) {
      finishExchange(roleCardsOf(world, id), valueIn(body, 'abilityId', text), !!featureFlags(world).season44QoLEnabled)
      return voucherAnswer(roleCardsOf(world, id))
    },
    '/migrate'(me, {world, body}) {
      migrate(roleCardsOf(world, me.id), valueIn(body, 'selection', table(text)))
      // No known version is passed, so the app gets the full list of changed cards together with
      // the migrations that are still open.
      return collectionAnswer(world, me)
    },
    '/weekly/claim': (me, {world}) => claimWeekly(roleCardsOf(world, me.id), me).map(cardJson),
    '/oldPlayerBonus/claim': (me, {world}) => claimVeteranBonus(roleCardsOf(world, me.id), me).map(cardJson),
  },
  DELETE: {
    '/talismanMigrationHint'({profile}) {
      profile.roleCardsTalismanMigrationHintAvailable = false
    },
  },
})

/** `POST /world/cards` */
export function giveCards(world: World, body: unknown) {
  // Everything may be left out. `rarity`, `abilities`, `advanced`, `event` and `equipped` matter
  // only together with `role`; the other gifts are independent of it.
  const {username, role, rarity, abilities, advanced, event, equipped, random, chests, vouchers, talismanHint} =
    checked(body, {
      username: text,
      role: text,
      rarity: or(oneOf(ItemRarity.ALL), 'COMMON'),
      abilities: or(list(oneOf(ABILITIES.map(({id}) => id))), []),
      advanced: ids,
      event: oneOf(ROLE_EVENTS.map(({id}) => id)),
      equipped: flag,
      random: or(list(wholeNumber(0, 5000)), []),
      chests: or(wholeNumber(0, 100), 0),
      vouchers: or(wholeNumber(0), 0),
      talismanHint: flag,
    })
  // Without a name the gifts go to the ready player. An unknown name is refused before anything is
  // given.
  const owner = username ? villagers(world).named(username) : villagers(world).find(READY_PLAYER.id)
  if (!owner) throw new Refusal(404, 'There is no such player')
  const collection = roleCardsOf(world, owner.id)
  if (role) {
    // `add` fills the slots that are still open, so the card can end up with more abilities than
    // were asked for.
    const card = collection.add({
      roleIdBase: role,
      rarity,
      abilityIds: [...abilities],
      roleIdsAdvanced: advanced,
      event,
    })
    if (equipped) collection.equip(card)
  }
  // The position in the list is the rarity: `[0, 2]` adds two cards of the second one. Numbers
  // beyond the known rarities are cut off, as no card could be made for them.
  addRandomCards(collection, random.slice(0, ItemRarity.ALL.length))
  belongings(world, owner.id).give({type: 'CARD_LOOT_BOX', amount: chests})
  // Goes through the accessors of the collection, so the vouchers end up in the player's
  // belongings.
  collection.voucherCount += vouchers
  if (talismanHint) owner.profile.roleCardsTalismanMigrationHintAvailable = true
}
