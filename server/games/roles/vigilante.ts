/** Has one bullet and one reveal, and uses at most one of them a day. The shot reveals the vigilante. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {learnRole, reveal} from '../engine/identity.ts'
import {memory, uses} from '../engine/memory.ts'
import type {Conditions, Role} from '../engine/role.ts'

/**
 * Gives the vigilante a shot and a reveal that share one set of conditions, so using either closes
 * both for that day. A reveal is made openly or, where the flag asks for it, to the vigilante
 * alone. Private finds are kept in foundOut, from which the view sends them again.
 */
const bullets = uses('vigilante/bullets', 1)
const reveals = uses('vigilante/reveals', 1)
const foundOut = memory('vigilante', () => ({playerIds: [] as string[]}))
const oncePerDay: Conditions = {
  when: 'afterFirstDiscussion',
  stoppedBy: 'flood',
  // After a reveal on day 3 both commands are refused for the rest of day 3, and on day 4 the
  // bullet can be used.
  if: ({day}, self) => bullets.lastDay(self) !== day && reveals.lastDay(self) !== day,
}

export const vigilante: Role = {
  id: 'vigilante',
  commands: {
    'vigilante-shoot': onPlayer({...oncePerDay, target: 'victim', spends: bullets}, (game, self, target) => {
      reveal(game, self)
      kill(game, target, 'VIGILANTE', {by: self, openly: true})
    }),
    'vigilante-reveal': onPlayer(
      {
        ...oncePerDay,
        target: (game, self, target) => mayHarm(game, self, target) && !target.isRevealed,
        spends: reveals,
      },
      (game, self, target) => {
        // Returns early, so players revealed openly aren't added to foundOut.
        if (!game.flags.privateRoleRevealsEnabled) return reveal(game, target, {mark: 'vigilante'})
        learnRole(self, target)
        foundOut(self).playerIds.push(target.id)
      },
    ),
  },
  view: (_, self) => ({
    ...(foundOut(self).playerIds.length > 0 && {'game-revealed-players': {vigilante: foundOut(self).playerIds}}),
    'vigilante-state': {
      bullets: bullets.left(self),
      reveals: reveals.left(self),
      shootDay: bullets.lastDay(self),
      revealDay: reveals.lastDay(self),
    },
  }),
}
