/** Experience and levels: whoever has played more stands higher. */
import {LEVELS} from '~/core/records/levels'

/**
 * Turns experience into a level by paying for one level after another from a table, whose last
 * entry is the price of every level beyond its end.
 */
const needed = (level: number) => LEVELS[Math.min(level, LEVELS.length) - 1]!.xp!
export const xpForLevel = (level: number) =>
  Array.from({length: level - 1}, (_, below) => needed(below + 1)).reduce((sum, xp) => sum + xp, 0)

export function levelAt(xpTotal: number) {
  let level = 1
  let left = xpTotal
  // `level++` hands over the old level, so its own price is what gets paid. With prices of 100 and
  // 200, a total of 150 gives level 2 with 50 left and 150 to go. The last price must be above
  // zero, or a large total would never be used up.
  while (left >= needed(level)) left -= needed(level++)
  // Levels 1 to 10 are rank 1, level 11 is rank 2, and from level 91 the rank stays at 10.
  return {xpTotal, level, xpUntilNextLevel: needed(level) - left, rank: Math.min(Math.ceil(level / 10), 10)}
}
