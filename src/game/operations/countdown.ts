/** Seconds counted down by the clock: a tick that comes late, as in a hidden tab, still tells the right second, and 0 is told once whatever was missed. */
import {currentGame} from '~/game/connection/currentGame'

export function countdown(seconds: number, tell: (secondsLeft: number) => void) {
  const since = Date.now()
  let last = seconds
  const stop = currentGame().every(500, () => {
    const left = Math.max(0, seconds - Math.floor((Date.now() - since) / 1000))
    if (left === 0) stop()
    if (left !== last) tell((last = left))
  })
  return stop
}
