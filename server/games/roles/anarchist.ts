/** Wins on living to see three villagers voted out. Can call off one vote. */
import {addEffect, findEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {memory, uses} from '../engine/memory.ts'
import {victoryOf} from '../engine/outcome.ts'
import type {Role} from '../engine/role.ts'

const INNOCENTS_TO_WIN = 3
const revolts = uses('anarchist', 1)
/**
 * Kept for each seat, so several anarchists count and plan separately.
 */
const stateOf = memory('anarchist', () => ({winConditionCount: 0, blockNextVote: false}))
const isInRevolt = (game: Game) => findEffects(game, {kind: 'revolt'}).length > 0

export const anarchist: Role = {
  id: 'anarchist',
  commands: {
    'anarchist-revolt': {
      when: 'any',
      needs: revolts,
      ignoresBlock: true,
      // Only marks the next vote, and a second call takes the mark back. The use is needed here
      // but not spent until a vote is really called off.
      run(_game, self) {
        stateOf(self).blockNextVote = !stateOf(self).blockNextVote
      },
    },
  },
  view: (_game, self) => ({'anarchist-state': {...stateOf(self), abilityUses: revolts.left(self)}}),
  // While another revolt is running, the mark and the use are both kept for a later vote.
  onVotingStart(game, self) {
    if (!stateOf(self).blockNextVote || isInRevolt(game)) return
    stateOf(self).blockNextVote = false
    revolts.spend(game, self)
    addEffect(game, {kind: 'revolt', source: self, during: 'now', cancelsVote: true})
    game.report('all', 'anarchist', 'role_anarchist_revolt_started')
  },
  // Counts only while the seat still belongs to the anarchist team. At the third villager voted
  // out the count reaches 3 and the win is declared, but only for anarchists who are alive.
  onDeath(game, self, {target, cause}) {
    if (cause !== 'VILLAGE_VOTE' || target.team !== 'VILLAGER' || self.team !== 'ANARCHIST') return
    stateOf(self).winConditionCount++
    const winners = game.living.filter(
      seat => seat.team === 'ANARCHIST' && stateOf(seat).winConditionCount >= INNOCENTS_TO_WIN,
    )
    if (winners.length) game.win(victoryOf(game, 'ANARCHIST', winners))
  },
  global: {view: game => (isInRevolt(game) ? {'anarchist-vote-blocked': {day: game.day}} : {})},
}
