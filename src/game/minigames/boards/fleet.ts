/** The shape of a battleship fleet, for the board and for the local world. */
import {toggled} from '~/base/lists'

export const SEA_SIDE = 5
/** The ships' lengths, in the order in which they are placed. */
export const FLEET = [3, 2, 1] as const

/** Whether the positions form one unbroken row or column. */
export function isStraightLine(positions: readonly number[]) {
  const sorted = [...positions].sort((a, b) => a - b)
  const first = sorted[0] ?? 0
  const hasSteps = (step: number) => sorted.every((position, index) => position === first + index * step)
  const fitsInRow = (first % SEA_SIDE) + sorted.length <= SEA_SIDE
  return (hasSteps(1) && fitsInRow) || hasSteps(SEA_SIDE)
}

/** Whether a tap may add the position to the ship that is being placed, or take it away again. */
export function canToggle(placedShips: readonly (readonly number[])[], selected: readonly number[], position: number) {
  const length = FLEET[placedShips.length]
  if (length === undefined || placedShips.some(ship => ship.includes(position))) return false
  const next = toggled(selected, position)
  return next.length <= length && isStraightLine(next)
}
