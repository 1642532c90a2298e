/** Offers a deal at night. Whoever accepts it the next day gets a bullet, and pays with their life if it kills a villager. */
import {onPlayer} from '../engine/abilities.ts'
import {attack, sideOf} from '../engine/attacks.ts'
import {kill} from '../engine/deaths.ts'
import {addEffect, findEffects, hasEffect, removeEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Ability, Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

/**
 * A deal is an effect for the day, placed at night on whoever the dealer's visit reaches.
 * Answering removes it, and accepting also loads a bullet that is kept with the receiver, so it
 * outlasts both the deal and the dealer. Answering and shooting are global commands because any
 * player may come to need them, while the dealer's own role only offers, shows and withdraws.
 */
const DEAL = 'pumpkinDeal'
const partner = choice('pumpkin-dealer')
/** For any player. Nobody holds more than one bullet. */
const gunOf = memory('pumpkin-dealer-bullet', (): {bullet?: 'loaded' | 'fired'} => ({}))

const answer = (isAccepted: boolean): Ability<unknown> => ({
  when: 'day',
  ignoresBlock: true,
  if: (game, self) => hasEffect(game, self, DEAL),
  run(game, self) {
    // Several dealers may have made an offer to the same player. One answer settles all of their
    // deals and still loads a single bullet.
    const deals = findEffects(game, {kind: DEAL, target: self})
    const dealers = game.seatsOf(deals.map(({sourceId}) => sourceId))
    removeEffects(game, deals)
    game.report(dealers, 'pumpkin-dealer', `role_pumpkin_dealer_${isAccepted ? 'accepted' : 'declined'}`, self)
    if (!isAccepted) return
    // Set and not counted, so a player who has already fired can be loaded again by a later deal.
    gunOf(self).bullet = 'loaded'
    game.tell([self], 'pumpkin-dealer-bullet-received', {})
    game.tell(dealers, 'pumpkin-dealer-deal-made', {})
  },
})

function shoot(game: Game, self: Seat, target: Seat) {
  // Marked first, so the bullet is gone whatever follows, even when the new moon stops the shot or
  // the attack fails.
  gunOf(self).bullet = 'fired'
  if (sideOf(self) !== 'village' && hasEffect(game, self, 'newMoon')) return
  const cause = 'PUMPKIN_DEALER_BULLET'
  // The result must be checked before the last entry in `deaths` is read: after a failed shot that
  // entry would belong to somebody else's death.
  const hasKilled = game.isNight ? attack(game, {target, cause, by: self}) : kill(game, target, cause, {by: self})
  // At night the bullet may have been redirected.
  const victim = hasKilled ? game.seatOf(game.state.deaths.at(-1)!.targetId) : undefined
  // The price follows the player who died, not the one aimed at. A shot at a werewolf that is
  // redirected to a villager costs the shooter their life.
  if (victim?.team === 'VILLAGER') kill(game, self, 'PUMPKIN_DEALER_PRICE')
}

export const pumpkinDealer: Role = {
  id: 'pumpkin-dealer',
  commands: {'pumpkin-dealer-offer': onPlayer({when: 'night'}, partner.toggle)},
  view(game, self) {
    // By night this is the current selection, by day the deal that was really placed. It is
    // therefore empty once the deal has been answered, or if the visit reached nobody.
    const target = game.isNight ? partner.get(game, self) : targetsOf(game, {kind: DEAL, source: self})[0]
    return {'pumpkin-dealer-state': target ? {selectedPlayerId: target.id, selectionDay: game.day} : {}}
  },
  night: {
    give(game, self) {
      const target = visit(game, self, partner.get(game, self))
      if (target) addEffect(game, {kind: DEAL, source: self, target, during: 'day'})
    },
  },
  onDeath(game, self, {target}) {
    if (target !== self) return
    game.tell(targetsOf(game, {kind: DEAL, source: self}), 'pumpkin-dealer-deal-withdrawn', {})
    // A deal made at night takes effect by day, so pending ones must be included, or a dealer who
    // dies that night would leave an offer behind.
    removeEffects(game, findEffects(game, {kind: DEAL, source: self, includePending: true}))
  },
  global: {
    commands: {
      'pumpkin-dealer-accept': answer(true),
      'pumpkin-dealer-decline': answer(false),
      'pumpkin-dealer-use-bullet': onPlayer(
        {when: 'any', target: 'victim', if: (_game, self) => gunOf(self).bullet === 'loaded'},
        shoot,
      ),
    },
    view(game, viewer) {
      if (!viewer) return {}
      const {bullet} = gunOf(viewer)
      const dealDay = hasEffect(game, viewer, DEAL) ? game.day : undefined
      if (!bullet && !dealDay) return {}
      // A fired bullet still counts as owned; `bulletUsed` tells the two states apart.
      return {'pumpkin-dealer-own-deal': {dealDay, ownsBullet: !!bullet, bulletUsed: bullet === 'fired'}}
    },
    onDayStart(game) {
      const partners = targetsOf(game, {kind: DEAL}).filter(seat => seat.isAlive)
      if (!partners.length) return
      game.tell(partners, 'pumpkin-dealer-deal-received', {day: game.day})
      game.report(partners, 'pumpkin-dealer', 'role_chat_pumpkin_dealer_sent_you_deal')
    },
  },
}
