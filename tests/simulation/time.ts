/** One time for the app and the world, which passes as fast as both can work, and one chance, which a seed decides. */
import {QuickClock} from '../../server/games/engine/clock.ts'
import type {Random} from '../../server/games/engine/random.ts'

type Stop = (() => void) | undefined
const {setImmediate, setTimeout, clearTimeout, setInterval, clearInterval} = globalThis
const {now} = Date
const {random} = Math
/** Whatever the app does without waiting for time is done then. */
export const breath = () =>
  new Promise(resolve => {
    setImmediate(resolve)
  })

export function ownTime(began = now()) {
  const clock = new QuickClock()
  const every = (run: () => void, ms = 0): Stop => {
    let stop: Stop
    const next = () => {
      stop = clock.after(ms, () => {
        next()
        run()
      })
    }
    next()
    return () => stop?.()
  }
  const stop = (timer: Stop) => timer?.()
  // Put in place by hand: a spy would remember each of a million calls.
  Object.assign(globalThis, {
    setTimeout: (run: (...given: unknown[]) => void, ms = 0, ...args: unknown[]) => clock.after(ms, () => run(...args)),
    setInterval: every,
    clearTimeout: stop,
    clearInterval: stop,
  })
  Date.now = () => began + clock.now()
  return clock
}
export const leaveToChance = (chance: Random) => {
  Math.random = () => chance.next()
}
export function realTime() {
  Object.assign(globalThis, {setTimeout, clearTimeout, setInterval, clearInterval})
  Object.assign(Date, {now})
  Object.assign(Math, {random})
}
