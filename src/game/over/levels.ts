/** The way through the levels while experience is counted up. */
import {LEVELS} from '~/core/records/levels'

interface Own {
  readonly level?: number | undefined
  readonly xpUntilNextLevel?: number | undefined
}
interface Standing {
  readonly level: number
  readonly value: number
  readonly end: number
}

const needed = (level: number) => (LEVELS[level - 1] ?? LEVELS.at(-1)!).xp!

/** Where a player stands who still lacks `missing` of what the own record has counted already. */
export function standing({level = 1, xpUntilNextLevel = 0}: Own, missing: number): Standing {
  let at = level
  let end = Math.max(needed(level), xpUntilNextLevel)
  let value = end - xpUntilNextLevel - missing
  while (value < 0 && at > 1) {
    at--
    end = needed(at)
    value += end
  }
  return {level: at, value: Math.max(0, value), end}
}
