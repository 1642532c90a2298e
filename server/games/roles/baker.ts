/** Brings one player bread each night. It is worth one more vote on the day after, and is eaten by the evening. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, findEffects, targetsOf} from '../engine/effects.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {visit} from '../engine/visits.ts'

const BREAD = 'bread'
const customer = choice('baker')

export const baker: Role = {
  id: 'baker',
  commands: {'baker-give-bread': onPlayer({when: 'night'}, customer.toggle)},
  view: (game, self) => ({
    'baker-state': {
      breadOwners: targetsOf(game, {kind: BREAD, source: self}).map(({id}) => id),
      ...customer.view(game, self),
    },
  }),
  night: {
    give(game, self) {
      const target = visit(game, self, customer.get(game, self))
      if (target) addEffect(game, {kind: BREAD, source: self, target, during: 'day', extraVotes: 1})
    },
  },
  global: {
    view(game, viewer) {
      const breadCount = viewer?.isAlive ? findEffects(game, {kind: BREAD, target: viewer}).length : 0
      return breadCount ? {'baker-own-bread': {breadCount}} : {}
    },
  },
}
