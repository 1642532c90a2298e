/** Has one meteor shower, which also costs the own life when it kills a villager, and one new moon. */
import {onPlayer} from '../engine/abilities.ts'
import {attack, sideOf} from '../engine/attacks.ts'
import {kill} from '../engine/deaths.ts'
import {addEffect, hasEffect} from '../engine/effects.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role, Rule} from '../engine/role.ts'

const victim = choice('astronomer')
const meteors = uses('astronomer-meteor-shower', 1)
const moons = uses('astronomer-new-moon', 1)

/** Under a new moon only the village kills. Some killers cannot even choose; the attacks of the others fail here. */
const newMoon: Rule = {
  beforeAttack(game, attempt) {
    if (attempt.side !== 'village' && hasEffect(game, attempt.target, 'newMoon')) attempt.isCancelled = true
  },
}

export const astronomer: Role = {
  id: 'astronomer',
  commands: {
    'astronomer-meteor-shower': onPlayer({when: 'night', fromDay: 2, target: 'victim', spends: meteors}, victim.toggle),
    'astronomer-new-moon': {
      when: 'day',
      spends: moons,
      run(game, self) {
        addEffect(game, {kind: 'newMoon', source: self, during: 'night'})
        game.report([self], 'astronomer', 'role_astronomer_new_moon_called')
      },
    },
  },
  view: (game, self) => ({
    'astronomer-state': {
      meteorShowerCount: meteors.left(self),
      newMoonCount: moons.left(self),
      ...victim.view(game, self),
    },
  }),
  night: {
    attack: (game, self) => attack(game, {target: victim.get(game, self), cause: 'ASTRONOMER_METEOR_SHOWER', by: self}),
  },
  onDeath(game, self, {target, cause, by}) {
    if (by === self && cause === 'ASTRONOMER_METEOR_SHOWER' && sideOf(target) === 'village')
      kill(game, self, 'ASTRONOMER_KILLED_VILLAGER')
  },
  global: newMoon,
}
