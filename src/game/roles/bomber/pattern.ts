/** As steps of [row, column]: down, along the rising diagonal, across, along the falling diagonal. */
const DIRECTIONS = [
  [1, 0],
  [1, -1],
  [0, 1],
  [1, 1],
] as const
export const ROTATIONS = DIRECTIONS.length

/** The seats of a line of bombs, the centre first. The line ends at the edges of the board. */
export function bombPattern(centre: number, rotation: number, rows: number): number[] {
  const [down, across] = DIRECTIONS[rotation] ?? DIRECTIONS[0]
  const isOnBoard = (position: number) => position >= 0 && position < rows
  return [0, 1, -1].flatMap(step => {
    const row = Math.floor(centre / rows) + step * down
    const column = (centre % rows) + step * across
    return isOnBoard(row) && isOnBoard(column) ? [row * rows + column] : []
  })
}
