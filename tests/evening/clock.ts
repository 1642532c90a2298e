/**
 * One clock for the devices and their servers. It stands still while anything works, and jumps to the next timer when
 * nothing does: an hour of waiting costs nothing, and the same seed gives the same evening.
 */
import timersModule from 'node:timers'

const RealDate = globalThis.Date
const {setImmediate} = globalThis
const START = RealDate.parse('2026-12-09T18:00:00Z')
/** What a message between two ends in this process may need before it has arrived. */
const TURNS_BEFORE_WAITING = 4

class Timer {
  constructor(
    readonly id: number,
    readonly run: () => unknown,
    readonly ms: number,
    readonly repeats: boolean,
    public at: number,
  ) {}
  ref = () => this
  unref = () => this
  hasRef = () => true
  refresh = () => {
    this.at = time + this.ms
    timers.set(this.id, this)
    return this
  };
  [Symbol.toPrimitive] = () => this.id
  close = () => void timers.delete(this.id)
}

const timers = new Map<number, Timer>()
let lastId = 0
let time = START

const start =
  (repeats: boolean) =>
  (run: (...args: any[]) => unknown, ms?: number, ...args: unknown[]) => {
    const span = Math.max(1, Number(ms) || 0)
    const timer = new Timer(++lastId, () => run(...args), span, repeats, time + span)
    timers.set(timer.id, timer)
    return timer
  }
const stop = (timer: unknown) => void timers.delete(Number(timer))
const now = () => time

export const ClockDate: DateConstructor = new Proxy(RealDate, {
  construct: (target, args, newTarget) => Reflect.construct(target, args.length ? args : [time], newTarget),
  get: (target, key) => (key === 'now' ? now : Reflect.get(target, key)),
})

/** From here on this process has no other clock. Modules that keep a timer function when they load come later. */
export function installClock() {
  const timing = {
    setTimeout: start(false),
    setInterval: start(true),
    clearTimeout: stop,
    clearInterval: stop,
  }
  Object.assign(globalThis, timing, {Date: ClockDate})
  Object.assign(timersModule, timing)
  performance.now = () => time - START
}

/** Back to the start, without a timer. */
export function resetClock() {
  timers.clear()
  lastId = 0
  time = START
}

const turn = () => new Promise(resolve => setImmediate(resolve))

function nextTimer() {
  let next: Timer | undefined
  for (const timer of timers.values()) if (!next || timer.at < next.at) next = timer
  return next
}

/** Lets this time pass. */
export async function pass(ms: number) {
  const end = time + ms
  for (;;) {
    await turn()
    let next = nextTimer()
    // Whoever is about to set a timer must not be passed over.
    if (!next || next.at > time) {
      for (let turns = 1; turns < TURNS_BEFORE_WAITING; turns++) await turn()
      next = nextTimer()
    }
    if (!next || next.at > end) break
    time = Math.max(time, next.at)
    if (next.repeats) next.at = time + next.ms
    else timers.delete(next.id)
    next.run()
  }
  time = end
}
