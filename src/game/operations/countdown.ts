/**
 * Seconds counted down by the clock: a tick that comes late, as in a hidden tab, still tells the right second, and 0 is told
 * once whatever was missed. A clock that is set back meanwhile costs no more than a tick.
 */
import {currentGame} from '~/game/connection/currentGame'

export function countdown(seconds: number, tell: (secondsLeft: number) => void) {
  let last = seconds
  let lastTick = Date.now()
  let passedMs = 0
  const stop = currentGame().every(500, () => {
    const now = Date.now()
    passedMs += Math.max(0, now - lastTick)
    lastTick = now
    const left = Math.max(0, seconds - Math.floor(passedMs / 1000))
    if (left === 0) stop()
    if (left !== last) tell((last = left))
  })
  return stop
}
