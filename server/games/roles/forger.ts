/** Forges a shield or a sword in one night and gives it away in a later one, one item at a time. The items outlast the forger. */
import {onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {addEffect, findEffects, hasEffect, removeEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory, uses} from '../engine/memory.ts'
import type {Ability, Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

/**
 * The order matters to the give step, which delivers a shield before a sword.
 */
const ITEMS = ['shield', 'sword'] as const
type Item = (typeof ITEMS)[number]

/**
 * Both stocks start at zero and grow only in finishItem, so nothing can be given before something
 * has been forged.
 */
const stock = {shield: uses('forger-shields', 0), sword: uses('forger-swords', 0)}
const receiver = {shield: choice('forger-shield'), sword: choice('forger-sword')}
/**
 * Holds the item started last and the day of it. The entry is never cleared; comparing the day
 * tells whether it is still tonight's work.
 */
const forgeOf = memory('forger', (): {item?: Item; day?: number} => ({}))
/** For any player: the items they have ever been given. */
const receivedBy = memory('forger-received', () => ({shield: false, sword: false}))

const forge = (item: Item): Ability<unknown> => ({
  when: 'night',
  // Refused after a start on the same day, and while any item lies in stock. A forger who still
  // holds a sword can forge neither a second sword nor a shield until it is delivered.
  if: (game, self) => forgeOf(self).day !== game.day && ITEMS.every(each => !stock[each].left(self)),
  run(game, self) {
    // Only notes the work. The item enters the stock in the results step, so give, which needs
    // stock, cannot offer it earlier that night.
    Object.assign(forgeOf(self), {item, day: game.day})
  },
})
/** Only the forger's own shields rule a player out: a refusal would give away another forger's. */
const give = (item: Item) =>
  onPlayer(
    {when: 'night', needs: stock[item]},
    (game, self, target) =>
      !(item === 'shield' && targetsOf(game, {kind: item, source: self}).includes(target)) &&
      receiver[item].toggle(game, self, target),
  )

function deliverItem(game: Game, self: Seat, item: Item) {
  // Everything below goes by the player that visit returns, who need not be the one chosen. When
  // it returns nobody, the item stays in stock.
  const target = visit(game, self, receiver[item].get(game, self))
  if (!target) return
  stock[item].spend(game, self)
  receivedBy(target)[item] = true
  // Only the shield carries a guard, which is what leads an attack to onGuard. The sword is a
  // plain marker that forger-use-sword looks for.
  addEffect(game, {kind: item, source: self, target, during: 'game', ...(item === 'shield' && {guard: 'item'})})
  game.tell([self], `forger-${item}-given`, {targetPlayerId: target.id})
  game.tell([target], `forger-${item}-received`, {})
}
function finishItem(game: Game, self: Seat) {
  const {item, day} = forgeOf(self)
  // The day check keeps an old entry from yielding again: a shield started on day 2 is added in
  // that night's results and ignored on day 3.
  if (!item || day !== game.day) return
  stock[item].add(self)
  game.tell([self], 'forger-finished', stockOf(self))
}
const stockOf = (self: Seat) => ({
  forgedShieldsCount: stock.shield.left(self),
  forgedSwordsCount: stock.sword.left(self),
})

export const forger: Role = {
  id: 'forger',
  commands: {
    'forger-forge-shield': forge('shield'),
    'forger-forge-sword': forge('sword'),
    'forger-give-shield': give('shield'),
    'forger-give-sword': give('sword'),
  },
  view(game, self) {
    // Filtering by source keeps the items of another forger out of this one's view.
    const holderIds = (kind: Item) => targetsOf(game, {kind, source: self}).map(({id}) => id)
    return {
      'forger-state': {
        ...stockOf(self),
        playerShieldIds: holderIds('shield'),
        playerSwordIds: holderIds('sword'),
        lastForgeStartedDay: forgeOf(self).day,
        targetPlayerIdShield: receiver.shield.get(game, self)?.id,
        targetPlayerIdSword: receiver.sword.get(game, self)?.id,
      },
    }
  },
  night: {
    give(game, self) {
      for (const item of ITEMS) deliverItem(game, self, item)
    },
    results: finishItem,
  },
  onGuard(game, _self, {target}, shield) {
    // Removes just the shield that took the attack. With shields from two forgers, the first
    // attack reports used as false and the second reports it as true.
    removeEffects(game, [shield])
    game.tell([target], 'forger-shield-used', {used: !hasEffect(game, target, 'shield')})
  },
  global: {
    commands: {
      'forger-use-sword': onPlayer(
        {when: 'day', target: 'victim', if: (game, self) => hasEffect(game, self, 'sword')},
        (game, self, target) => {
          // One kill uses up one sword, so a holder of two keeps the other.
          removeEffects(game, findEffects(game, {kind: 'sword', target: self}).slice(0, 1))
          kill(game, target, 'FORGER_SWORD_KILL', {by: self})
        },
      ),
    },
    view(game, viewer) {
      if (!viewer) return {}
      const {shield, sword} = receivedBy(viewer)
      if (!shield && !sword) return {}
      // receivedBy remembers the gift after the effect is gone, which is how used is told from
      // never received. While one of two shields is left, this is still false.
      const shieldUsed = shield && !hasEffect(game, viewer, 'shield')
      const swordUsed = sword && !hasEffect(game, viewer, 'sword')
      return {'forger-own-items': {shield, shieldUsed, sword, swordUsed}}
    },
  },
}
