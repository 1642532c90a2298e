/** The way of a rose over the board. */
import type {Step} from '~/ui/animation/motions'

export interface Size {
  readonly width: number
  readonly height: number
}
const middleOf = (seat: number, rows: number, {width, height}: Size) => ({
  x: (((seat % rows) + 0.5) * width) / rows,
  y: ((Math.floor(seat / rows) + 0.5) * height) / rows,
})

/** Further seats take longer, up to 1.7 seconds. */
export function flight(from: number, to: number, rows: number, board: Size) {
  const start = middleOf(from, rows, board)
  const end = middleOf(to, rows, board)
  const x = end.x - start.x
  const y = end.y - start.y
  const seats = Math.hypot((to % rows) - (from % rows), Math.floor(to / rows) - Math.floor(from / rows))
  const duration = Math.min(1700, 600 + Math.round(seats * 300))
  /** In an arc, as if thrown. */
  const steps: readonly Step[] = [
    {x: 0, y: 0, scale: 0.4, opacity: 0},
    {x: x / 3, y: y / 3 - 26, scale: 1.2, opacity: 1},
    {x: (x * 2) / 3, y: (y * 2) / 3 - 26, scale: 1.2, opacity: 1},
    {x, y, scale: 1, opacity: 1},
  ]
  return {start, duration, steps, isBackwards: x < 0}
}

const TURNS: readonly Step[] = [
  {rotate: 0, scale: 1},
  {rotate: 360, scale: 1.1},
  {rotate: 720, scale: 1.15},
  {rotate: 1080, scale: 1},
]

function turnsAfter(duration: number) {
  if (duration <= 700) return 0
  if (duration <= 1200) return 1
  return duration <= 1600 ? 2 : 3
}

/** On its arrival it turns for joy, the more the longer its way was. */
export function spin(duration: number, isBackwards: boolean): readonly Step[] | undefined {
  const turns = turnsAfter(duration)
  if (!turns) return undefined
  const steps = TURNS.slice(0, turns + 1)
  return isBackwards ? steps.toReversed() : steps
}
