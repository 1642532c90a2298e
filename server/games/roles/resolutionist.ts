/** Survives being voted out once, and cannot vote from then on. */
import {reveal} from '../engine/identity.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * A single use drives the role: while it is left, the vote weighs 1 and a verdict can be averted;
 * once spent, the vote weighs 0 and the next verdict stands.
 */
const resolution = uses('resolutionist', 1)

export const resolutionist: Role = {
  id: 'resolutionist',
  view: (_, self) => ({'resolutionist-state': {abilityUsed: !resolution.left(self)}}),
  voteWeight: (_, self) => (resolution.left(self) ? 1 : 0),
  onVerdict(game, self, verdict) {
    // A verdict already spared by something else does not cost the use.
    if (verdict.target !== self || verdict.isSpared || !resolution.left(self)) return
    verdict.isSpared = true
    resolution.spend(game, self)
    reveal(game, self)
    game.report('all', 'resolutionist', 'chat_resolutionist_spared', self)
  },
}
