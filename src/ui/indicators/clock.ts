/** One beat a second for everything that counts down: many timers on a screen cost one, and those of a covered screen none. */
import {useSyncExternalStore} from 'react'
import {useIsInFront} from '~/base/useIsInFront'

const listeners = new Set<() => void>()
let beat: ReturnType<typeof setInterval> | undefined
let now = Date.now()

export function onSecond(listener: () => void) {
  listeners.add(listener)
  if (!beat) {
    now = Date.now()
    beat = setInterval(() => {
      now = Date.now()
      listeners.forEach(each => each())
    }, 1000)
  }
  return () => {
    listeners.delete(listener)
    if (listeners.size) return
    clearInterval(beat)
    beat = undefined
  }
}
const never = () => () => {}
/** The value is computed on each beat; the view is drawn again only when it has changed. */
export const useEachSecond = <T extends string | number | boolean>(compute: (now: number) => T) =>
  useSyncExternalStore(useIsInFront() ? onSecond : never, () => compute(beat ? now : Date.now()))

/** Turns true at that time, and never without one: for whatever must disappear when its offer expires. */
export const useHasPassed = (time: Date | string | number | undefined) =>
  useEachSecond(now => new Date(time ?? NaN).getTime() <= now)
