/** Santa and the easter bunny: one greeting a night for those who are out of the game. It changes nothing in it. */
import {onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const calls = uses('santa-calls', 2)
const gifts = uses('santa-gifts', 4)
/**
 * One kind of gift needs only this option to keep to one a day. Santa has two stores that share a
 * day, hence santaIsRested.
 */
const eggs = uses('easter-bunny', 4, {oncePerDay: true})

/**
 * A gift can reach only a dead player who is still connected, since nobody else would be there to
 * receive it.
 */
export const isDeadButPresent = (_game: Game, _self: Seat, target: Seat) => !target.isAlive && target.isConnected
/**
 * The later of the two days counts for both commands. After a call on day 3 and a gift on day 1
 * this gives 3, so call and gift are both refused for the rest of day 3.
 */
const santasLastDay = (self: Seat) => Math.max(calls.lastDay(self), gifts.lastDay(self))
const santaIsRested = (game: Game, self: Seat) => santasLastDay(self) !== game.day

export const santa: Role = {
  id: 'santa',
  commands: {
    'santa-hohoho': {
      when: 'night',
      spends: calls,
      if: santaIsRested,
      run: game => game.tellAll('santa-hohoho-received', {}),
    },
    'santa-give-gift': onPlayer(
      {when: 'night', spends: gifts, if: santaIsRested, target: isDeadButPresent},
      (game, _self, target) => {
        game.tell([target], 'santa-gift-received', {})
        game.report([target], 'santa', 'role_santa_gift_received')
      },
    ),
  },
  view: (_game, self) => ({
    'santa-state': {hohohoCount: calls.left(self), giftCount: gifts.left(self), usedDay: santasLastDay(self)},
  }),
}

export const easterBunny: Role = {
  id: 'easter-bunny',
  commands: {
    'easter-bunny-give-egg': onPlayer(
      {when: 'night', spends: eggs, target: isDeadButPresent},
      (game, _self, target) => {
        // The other dead hear of the visit without getting an egg. The one who gets it is left out
        // and receives a separate event and a chat line.
        const otherDead = game.seats.filter(seat => !seat.isAlive && seat !== target)
        game.tell(otherDead, 'easter-bunny-hop-received', {})
        game.tell([target], 'easter-bunny-egg-received', {})
        game.report([target], 'easter-bunny', 'role_easter_bunny_egg_received')
      },
    ),
  },
  view: (_game, self) => ({'easter-bunny-state': {eggCount: eggs.left(self), usedDay: eggs.lastDay(self)}}),
}
