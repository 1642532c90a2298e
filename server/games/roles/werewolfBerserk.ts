/** Once per game, by day, starts a frenzy: that night the pack's victim dies in spite of all guards, and so do the guards. */
import {guardsOf, isPackAttack} from '../engine/attacks.ts'
import {kill} from '../engine/deaths.ts'
import {addEffect, findEffects, removeEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * The day command spends the use and adds a `frenzy` effect for the night. The global hooks look
 * for that effect in the game, not at the berserk's seat: `beforeAttack` changes the pack's attack
 * and kills protectors, and `view` informs whoever knows the pack.
 */
const frenzy = uses('werewolf-berserk', 1)
const isFrenzy = (game: Game) => findEffects(game, {kind: 'frenzy'}).length > 0

function toggleFrenzy(game: Game, self: Seat) {
  if (frenzy.isAvailable(game, self)) {
    frenzy.spend(game, self)
    addEffect(game, {kind: 'frenzy', source: self, during: 'night'})
    return true
  }
  // With the flag on, a second press on the same day takes the frenzy back. Used on day 3, it can
  // be undone on day 3, but on day 4 this returns false.
  if (!game.flags.berserkShadowCancelActive || frenzy.lastDay(self) !== game.day) return false
  // By day the effect is still waiting for the night, hence `includePending`.
  removeEffects(game, findEffects(game, {kind: 'frenzy', source: self, includePending: true}))
  frenzy.add(self)
  return true
}

export const werewolfBerserk: Role = {
  id: 'werewolf-berserk',
  commands: {'werewolf-berserk-frenzy': {when: 'day', run: toggleFrenzy}},
  view(_game, self) {
    const frenzyCount = frenzy.left(self)
    return {'werewolf-berserk-state': {frenzyCount, frenzyEnabledDay: frenzyCount ? -1 : frenzy.lastDay(self)}}
  },
  global: {
    view: (game, viewer) =>
      viewer && game.knowsPack(viewer) && isFrenzy(game) ? {'werewolf-berserk-frenzy': {day: game.day}} : {},
    beforeAttack(game, attack) {
      if (!isPackAttack(attack) || !isFrenzy(game)) return
      const guards = guardsOf(game, attack.target, 'werewolves')
      // One guard that is away leaves the attack as it was: nothing is pierced and no protector
      // dies.
      if (guards.some(({guard}) => guard === 'away')) return
      // A piercing that was set earlier is kept.
      attack.pierces ??= 'guards'
      // The giver of an item is not there.
      const protectors = game.seatsOf(guards.filter(({guard}) => guard !== 'item').map(({sourceId}) => sourceId))
      for (const protector of protectors)
        if (protector !== attack.target && !protector.isWerewolf)
          kill(game, protector, 'WEREWOLF_FRENZY', {by: attack.by})
    },
  },
}
