/** Marks a player at night and can shoot them from the next night on. A shot at a villager kills the marksman. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {kill} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * Marking and shooting are separate commands linked by a persistent mark and the day it was
 * placed. Only the shot costs a bullet, and a new mark starts the wait again.
 */
const bullets = uses('marksman', 2)
export const mark = choice('marksman', {persists: true})
const placed = memory('marksman', () => ({day: 0}))
/**
 * A mark placed on day 2 is ready from day 3. The initial 0 makes this true before any mark
 * exists, so the shot checks for a target itself.
 */
const isReady = (game: Game, self: Seat) => placed(self).day < game.day

export const marksman: Role = {
  id: 'marksman',
  commands: {
    'marksman-mark': onPlayer(
      {when: 'night', target: 'victim', needs: bullets},
      (game, self, target) => {
        mark.set(game, self, [target])
        placed(self).day = game.day
      },
      mark.clear,
    ),
    'marksman-shoot': {
      when: 'any',
      if: isReady,
      spends: bullets,
      run(game, self) {
        const target = mark.get(game, self)
        // Refused before the mark is cleared, so the marksman keeps it.
        if (!target || !mayHarm(game, self, target)) return false
        mark.clear(game, self)
        // A backfire kills directly, past any guard. At night other shots join the night's
        // attacks, by day they kill at once.
        if (target.team === 'VILLAGER') kill(game, self, 'MARKSMAN_BACKFIRE')
        else if (game.isNight) attack(game, {target, cause: 'MARKSMAN_SHOT', by: self, pierces: 'guards'})
        else kill(game, target, 'MARKSMAN_SHOT', {by: self})
      },
    },
  },
  view: (game, self) => ({
    'marksman-state': {bullets: bullets.left(self), ...mark.view(game, self), active: isReady(game, self)},
  }),
}
