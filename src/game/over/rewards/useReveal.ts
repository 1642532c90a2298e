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
  /** Honor can come at any time. True when its turn has passed already, so that it shows at once. */
  honorArrives(): boolean {
    if (this.order.includes('honor')) return false
    const chat = this.order.indexOf('chat')
    const at = chat < 0 ? this.order.length : chat
    const isLate = this.next >= at
    this.order.splice(at, 0, 'honor')
    if (isLate) this.next++
    return isLate
  }
}

export function useReveal(pieces: readonly Piece[], hasHonor: boolean): ReadonlySet<Piece> {
  const [shown, setShown] = useState<ReadonlySet<Piece>>(new Set())
  const [reveal] = useState(() => new Reveal([...pieces]))
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const had = useRef(hasHonor)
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
    if (hasHonor && !had.current && reveal.honorArrives()) setShown(now => new Set(now).add('honor'))
    had.current = hasHonor
  }, [hasHonor, reveal])
  return shown
}
