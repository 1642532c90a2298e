/** A game's clock: real time, or simulated time that jumps from one timer to the next. */

export interface Clock {
  now(): number
  /** Returns a function that cancels the timer. */
  after(ms: number, run: () => void): () => void
}

export const realClock: Clock = {
  now: () => Date.now(),
  after(ms, run) {
    const timer = setTimeout(run, ms)
    // A running game must not keep the process alive.
    ;(timer as {unref?(): void}).unref?.()
    return () => clearTimeout(timer)
  },
}

/** Timers that are due at the same time run in the order in which they were set, so that games are repeatable. */
export class QuickClock implements Clock {
  private time = 0
  private timerCount = 0
  private timers: {readonly at: number; readonly order: number; readonly run: () => void}[] = []

  now() {
    return this.time
  }
  after(ms: number, run: () => void) {
    const due = {at: this.time + Math.max(0, ms), order: this.timerCount++, run}
    const place = this.timers.findIndex(other => other.at > due.at)
    this.timers.splice(place < 0 ? this.timers.length : place, 0, due)
    return () => {
      this.timers = this.timers.filter(other => other !== due)
    }
  }
  /** Runs timers until `isDone`, or until none is left. */
  runUntil(isDone: () => boolean = () => false) {
    while (!isDone() && this.timers.length) {
      const next = this.timers.shift()!
      this.time = next.at
      next.run()
    }
    return isDone()
  }
  pass(ms: number) {
    const end = this.time + ms
    this.runUntil(() => !this.timers.length || this.timers[0]!.at > end)
    this.time = end
  }
}
