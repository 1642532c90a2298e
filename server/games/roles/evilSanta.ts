/**
 * Chooses two players by day, who each hold a gift in the night. A gift that is given away kills the other;
 * if both hold on, one of the gifts goes off by itself. Santa always gives, and is never hurt by one.
 */
import {mayHarm, onPlayers} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {addEffect, findEffects, hasEffect, isBlocked, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * The pair chosen by day receives gifts at nightfall. Each gift is an effect for one night, and
 * its data says whether the holder gives it away. Holders may have any role, so their command and
 * view are global, and the attack step reads their last decision.
 */
const GIFT = 'evilGift'
const pair = choice('evil-santa', {max: 2})

/**
 * One gift per seat is enough to look at, because onNightStart passes over those who already hold
 * one.
 */
const giftOf = (game: Game, target: Seat) => findEffects(game, {kind: GIFT, target})[0]
const holdersOf = (game: Game, source: Seat) => targetsOf(game, {kind: GIFT, source})
const gives = (game: Game, holder: Seat) => !!giftOf(game, holder)?.data?.gives

export const evilSanta: Role = {
  id: 'evil-santa',
  commands: {
    'evil-santa-select': onPlayers({when: 'day', target: 'living'}, (game, self, targets) => {
      // An empty list takes the choice back, and a single player is refused.
      if (targets.length !== 0 && targets.length !== 2) return false
      pair.set(game, self, targets)
    }),
  },
  view: (game, self) => ({
    'evil-santa-state': {
      targetPlayerIds: pair.ids(game, self),
      selectedPlayerIds: holdersOf(game, self).map(({id}) => id),
      day: game.day,
    },
  }),
  onNightStart(game, self) {
    // The choice was made in the day that has just ended, hence previous. If one of the two has
    // died or already holds a gift, neither gets one.
    const holders = pair.previous(game, self).filter(seat => seat.isAlive && !giftOf(game, seat))
    if (holders.length < 2 || isBlocked(game, self) || hasEffect(game, self, 'newMoon')) return
    for (const target of holders) {
      // Santa, when among the holders, gives from the start.
      addEffect(game, {kind: GIFT, source: self, target, during: 'night', data: {gives: target === self}})
      if (target !== self)
        game.report(
          [target],
          'evil-santa',
          'role_evil_santa_gift_received',
          holders.find(seat => seat !== target)!,
        )
    }
  },
  night: {
    attack(game, self) {
      const holders = holdersOf(game, self)
      // A holder is hit when the other one gives. If A gives and B holds on, only B is hit; if
      // both give, both are. If neither gives, one is drawn by chance, and without holders the
      // draw is empty.
      const receivers = holders.filter(seat => holders.some(other => other !== seat && gives(game, other)))
      const victims = receivers.length ? receivers : game.random.shuffle(holders).slice(0, 1)
      for (const target of victims)
        if (mayHarm(game, self, target)) attack(game, {target, cause: 'EVIL_SANTA', by: self})
    },
  },
  global: {
    commands: {
      'evil-santa-toggle-kill': {
        when: 'night',
        // Here self is the holder and not Santa. Without a gift the source is undefined, and for
        // Santa's own gift it is the same id; both are refused, so Santa cannot stop giving.
        if: (game, self) => ![undefined, self.id].includes(giftOf(game, self)?.sourceId),
        run(game, self) {
          // The decision is written onto the effect itself, so it can be switched back and forth
          // until the attack step reads it.
          giftOf(game, self)!.data = {gives: !gives(game, self)}
        },
      },
    },
    view(game, viewer) {
      const santa = viewer && game.seatOf(giftOf(game, viewer)?.sourceId)
      if (!santa) return {}
      const otherTargetPlayerIds = holdersOf(game, santa).flatMap(seat => (seat === viewer ? [] : seat.id))
      return {'evil-santa-target-state': {otherTargetPlayerIds, killActive: gives(game, viewer), day: game.day}}
    },
  },
}
