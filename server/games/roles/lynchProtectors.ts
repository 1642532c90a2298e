/** The flower child and the guardian wolf keep one player from being voted out. The protection is spent only when it saves. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect} from '../engine/effects.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Conditions, Role} from '../engine/role.ts'

function lynchProtector(id: 'flower-child' | 'guardian-wolf', conditions: Partial<Conditions> = {}): Role {
  const ward = choice(id)
  const protections = uses(id, 1)
  return {
    id,
    commands: {
      [`${id}-protect`]: onPlayer({...conditions, when: 'day', needs: protections, target: 'living'}, ward.toggle),
    },
    view: (game, self) => ({[`${id}-state`]: {...ward.view(game, self), protectCount: protections.left(self)}}),
    onVotingEnd(game, self) {
      const target = ward.get(game, self)
      if (target) addEffect(game, {kind: id, source: self, target, during: 'day', spares: true})
    },
    onVerdict(game, self, {target}) {
      if (target !== ward.get(game, self)) return
      protections.spend(game, self)
      game.tell([self], `${id}-protection-used`, {})
      // The same line for both roles, so that it does not tell which side has protected the player.
      game.report('all', 'villager', 'chat_player_protected_from_lynch', target)
    },
  }
}

export const flowerChild = lynchProtector('flower-child', {stoppedBy: 'flood'})
export const guardianWolf = lynchProtector('guardian-wolf')
