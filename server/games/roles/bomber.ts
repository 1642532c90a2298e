/** Places bombs on three seats in a line. They go off at the end of the next night, whatever has become of the bomber. */
import {bombPattern, ROTATIONS} from '~/game/roles/bomber/pattern'
import {mayHarm} from '../engine/abilities.ts'
import {addEffect, findEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {boardSide} from '../engine/settings.ts'
import {reach} from './reach.ts'

/**
 * The command checks a request against the board and stores the victims together with the line.
 * The attack step turns those who can be reached into bomb effects, which carry the cause of death
 * with them. New bombs are refused while any of the bomber's own are active, so one set is out at
 * a time.
 */
const targets = choice('bomber', {max: 3})
/** Kept so that the app can draw the line again after a rejoin. */
const line = memory('bomber-line', (): {gridIdx?: number; rotation?: number; day?: number} => ({}))

const activeBombs = (game: Game, self: Seat) => findEffects(game, {kind: 'bomb', source: self})
/**
 * Accepts the whole numbers from 0 to limit - 1. Fractions, NaN and a missing value fail; on a
 * board with side 4, the grid index may be 0 to 15.
 */
const isBelow = (value: number, limit: number) => Number.isInteger(value) && value >= 0 && value < limit

export const bomber: Role = {
  id: 'bomber',
  commands: {
    'bomber-place-bombs': {
      when: 'night',
      stoppedBy: 'newMoon',
      if: (game, self) => !activeBombs(game, self).length,
      run(game, self, {playerIds, gridIdx, rotation}) {
        const rows = boardSide(game.settings)
        if (!isBelow(gridIdx, rows * rows) || !isBelow(rotation, ROTATIONS)) return false
        const pattern = bombPattern(gridIdx, rotation, rows)
        const victims = game.seatsOf([...new Set(playerIds)])
        // One seat off the line, or one that may not be harmed, refuses the whole request before
        // anything is stored. An empty list passes and leaves no victims.
        if (!victims.every(seat => pattern.includes(seat.gridIdx) && mayHarm(game, self, seat))) return false
        targets.set(game, self, victims)
        Object.assign(line(self), {gridIdx, rotation, day: game.day})
      },
    },
  },
  view(game, self) {
    const bombs = activeBombs(game, self)
    const {gridIdx, rotation, day = 0} = line(self)
    // The day comes from the stored line and not from the game, so the answer stays the same after
    // the day changes: bombs placed on day 2 show 3 both before and after dawn.
    if (bombs.length)
      return {'bomber-bombs-active': {playerIds: bombs.flatMap(({targetId}) => targetId ?? []), explosionDay: day + 1}}
    // A line from an earlier night is left out, because its day no longer matches.
    const isPlacing = game.isNight && day === game.day
    return {'bomber-state': isPlacing ? {playerIds: targets.ids(game, self), gridIdx, rotation} : {}}
  },
  night: {
    attack(game, self) {
      for (const target of reach(game, self, targets.all(game, self)))
        addEffect(game, {kind: 'bomb', source: self, target, during: ['now', 'nextNight'], kills: 'BOMBER'})
    },
  },
}
