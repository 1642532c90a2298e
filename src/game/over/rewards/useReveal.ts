/** Rewards come in one after the other. */
import {useEffect, useRef, useState} from 'react'

const FIRST = 500
const NEXT = 750
export type Piece = 'xp' | 'skill' | 'items' | `items-${number}` | 'honor' | 'chat'

/** The order in which they are revealed. What is not in it shows together with the piece that it belongs to. */
export class Reveal {
  private next = 0
  constructor(readonly order: Piece[]) {}
  /** The piece whose turn it is, and how long to wait for the one after it; nothing when all have had theirs. */
  step(): {readonly piece: Piece; readonly wait: number} | undefined {
    const piece = this.order[this.next]
    if (!piece) return undefined
    this.next++
    // The first row comes with the frame around it.
    return {piece, wait: piece === 'items' ? 0 : NEXT}
  }
  /** A piece can come later: honor, or what a second award brings. True when its turn has passed already, so that it shows at once. */
  joins(piece: Piece, pieces: readonly Piece[]): boolean {
    if (this.order.includes(piece)) return false
    const follower = pieces.slice(pieces.indexOf(piece) + 1).find(next => this.order.includes(next))
    const at = follower ? this.order.indexOf(follower) : this.order.length
    const isLate = this.next >= at
    this.order.splice(at, 0, piece)
    if (isLate) this.next++
    return isLate
  }
}

export function useReveal(pieces: readonly Piece[]): ReadonlySet<Piece> {
  const [shown, setShown] = useState<ReadonlySet<Piece>>(new Set())
  const [reveal] = useState(() => new Reveal([...pieces]))
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => {
    const show = () => {
      const step = reveal.step()
      if (!step) return
      setShown(now => new Set(now).add(step.piece))
      timer.current = setTimeout(show, step.wait)
    }
    timer.current = setTimeout(show, FIRST)
    return () => clearTimeout(timer.current)
  }, [reveal])
  useEffect(() => {
    const late = pieces.filter(piece => reveal.joins(piece, pieces))
    if (late.length) setShown(now => new Set([...now, ...late]))
  }, [pieces, reveal])
  return shown
}
