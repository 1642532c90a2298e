/** Rewards come in one after the other. */
import {useEffect, useState} from 'react'

const FIRST_DELAY_MS = 500
const NEXT_DELAY_MS = 750
export type Piece = 'xp' | 'skill' | 'items' | `items-${number}` | 'honor' | 'chat'
type Pieces = ReadonlySet<Piece>

/** The piece whose turn it is, and how long after the one before. */
export function nextPiece(pieces: readonly Piece[], shown: Pieces) {
  const piece = pieces.find(each => !shown.has(each))
  // The first row comes with the frame around it.
  const pause = !shown.size ? FIRST_DELAY_MS : piece === 'items-0' ? 0 : NEXT_DELAY_MS
  return {piece, pause}
}

/** Pieces can join at any time: honor, or what a second award brings. Once all others are there they show at once. */
export function useReveal(pieces: readonly Piece[]): Pieces {
  const [{shown, since}, setCourse] = useState(() => ({shown: new Set() as Pieces, since: Date.now()}))
  const {piece, pause} = nextPiece(pieces, shown)
  useEffect(() => {
    if (!piece) return
    const timer = setTimeout(
      () => setCourse(course => ({shown: new Set(course.shown).add(piece), since: Date.now()})),
      Math.max(0, since + pause - Date.now()),
    )
    return () => clearTimeout(timer)
  }, [piece, pause, since])
  return shown
}
