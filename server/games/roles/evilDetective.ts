/** Compares two players when the night ends: both die if their teams differ, else the team is learnt. */
import {mayHarm, onPlayers} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {hasEffect} from '../engine/effects.ts'
import {inspect} from '../engine/identity.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * Each command replaces the whole pair, and nothing is compared until the attack step. Equal teams
 * are stored and reported to the detective; different teams lead to an attack on both players.
 */
const pair = choice('evil-detective', {max: 2})
const lastSameTeam = memory('evil-detective', (): {targetPlayerIds?: string[]; team?: string} => ({}))

export const evilDetective: Role = {
  id: 'evil-detective',
  commands: {
    'evil-detective-select': onPlayers(
      {when: 'night', target: 'living'},
      (game, self, targets) => targets.length <= 2 && pair.set(game, self, targets),
    ),
  },
  view: (game, self) => ({
    'evil-detective-targets': {selectedIds: game.isNight ? pair.ids(game, self) : []},
    'evil-detective-same-team': lastSameTeam(self),
  }),
  night: {
    attack(game, self) {
      const [first, second] = pair.all(game, self)
      // A single pick, or none, ends the step without a comparison.
      if (!first || !second) return
      const {team} = inspect(game, self, first)
      if (team === inspect(game, self, second).team) {
        // The stored object is overwritten in place, so the view goes on showing the last match
        // until a new one is found.
        Object.assign(lastSameTeam(self), {targetPlayerIds: [first.id, second.id], team})
        return game.report([self], 'evil-detective', 'chat_evil_detective_same_team', first, second, {team})
      }
      // The new moon is tested after the comparison, so it prevents the attacks but not learning
      // that the teams are equal.
      if (hasEffect(game, self, 'newMoon')) return
      for (const target of [first, second])
        if (mayHarm(game, self, target)) attack(game, {target, cause: 'EVIL_DETECTIVE', by: self})
    },
  },
}
