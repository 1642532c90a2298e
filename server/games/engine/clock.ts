/** The time a game lives in: the real one, or one that passes as fast as its events can be worked through. */

export interface Clock {
  now(): number
  /** Gives back the way to call it off. */
  after(ms: number, run: () => void): () => void
}

export const realClock: Clock = {
  now: () => Date.now(),
  after(ms, run) {
    const timer = setTimeout(run, ms)
    // A game keeps no world awake that is being closed.
    ;(timer as {unref?(): void}).unref?.()
    return () => clearTimeout(timer)
  },
}

/** What is due at the same moment happens in the order in which it was asked for, so that a game always goes the same way. */
export class QuickClock implements Clock {
  private time = 0
  private asked = 0
  private waiting: {readonly at: number; readonly order: number; readonly run: () => void}[] = []

  now() {
    return this.time
  }
  after(ms: number, run: () => void) {
    const due = {at: this.time + Math.max(0, ms), order: this.asked++, run}
    const place = this.waiting.findIndex(other => other.at > due.at)
    this.waiting.splice(place < 0 ? this.waiting.length : place, 0, due)
    return () => {
      this.waiting = this.waiting.filter(other => other !== due)
    }
  }
  /** Lets the time pass until `isDone`, or until nothing is left to wait for. */
  runUntil(isDone: () => boolean = () => false) {
    while (!isDone() && this.waiting.length) {
      const next = this.waiting.shift()!
      this.time = next.at
      next.run()
    }
    return isDone()
  }
  pass(ms: number) {
    const end = this.time + ms
    this.runUntil(() => !this.waiting.length || this.waiting[0]!.at > end)
    this.time = end
  }
}
