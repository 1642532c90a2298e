/** Spends the night at another house: safe from attacks at home, but dies with the host. */
import {onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {addEffect, findEffects} from '../engine/effects.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {visit} from '../engine/visits.ts'

const chosen = choice('harlot')

export const harlot: Role = {
  id: 'harlot',
  commands: {'harlot-visit': onPlayer({when: 'night', stoppedBy: 'newMoon'}, chosen.toggle)},
  view: (game, self) => ({'harlot-state': chosen.view(game, self)}),
  night: {
    // Uses the house that `visit` returns, not the chosen one, so the stay is tied to where she
    // really goes. The call inside reaches the imported function, not this method.
    visit(game, self) {
      const host = visit(game, self, chosen.get(game, self))
      // Without a living host other than herself she gets no effect and can be attacked at home.
      if (!host?.isAlive || host === self) return
      addEffect(game, {
        kind: 'stayingOut',
        source: self,
        target: self,
        during: 'night',
        guard: 'away',
        data: {hostId: host.id},
      })
    },
  },
  onDeath(game, self, {target, by}) {
    // The stay lasts for the night, so a host who dies by day does not take her along. The host's
    // killer is passed on as hers.
    const [stay] = findEffects(game, {kind: 'stayingOut', target: self})
    if (stay?.data?.hostId === target.id) kill(game, self, 'HARLOT_VISIT', {by})
  },
}
