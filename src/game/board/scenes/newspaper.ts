import type {PictureName} from '~assets/out/pictures'

const SIDES: {readonly [seatCount: number]: number | undefined} = {9: 3, 16: 4, 25: 5}
const isInRange = (number: number) => number >= 1 && number <= 5

/** The journalist's front page for a row or a column, counted from 1. A column wins over a row. */
export function newspaperOf(seatCount: number | undefined, row: number, column: number) {
  const line = isInRange(column) ? 'column' : 'row'
  const number = line === 'column' ? column : row
  const boardSide = SIDES[seatCount ?? 0]
  if (!boardSide || !isInRange(number)) return undefined
  const side = number === 5 ? 5 : boardSide
  if (number > side) return undefined
  return {line, number, image: `icon_journalist_newspaper_${side}x${side}_${line}_${number}` as PictureName}
}
