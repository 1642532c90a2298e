/** How long each moment of a reveal lasts, in ms. A game that starts sooner than usual is revealed faster. */
import {useEffect, useEffectEvent, useState} from 'react'
import {device} from '~/platform/current'

export const times = {wheelIn: 200, spin: 1600, wheelOut: 200, iconAfter: 1500, icon: 1500}
const USUAL_SECONDS = 12
const TOO_SHORT_SECONDS = 3

/** 1 at the usual speed, 0 for those who get their role at once: nobody waits for a wheel who wants no motion. */
export const paceOf = (seconds: number) =>
  device.reducedMotion || seconds <= TOO_SHORT_SECONDS ? 0 : Math.min(1, seconds / USUAL_SECONDS)

/** The clock leads and the pictures follow it, so no motion that is cut short keeps the role back. `revealRole` ends the waiting. */
export function useRevealStage(pace: number) {
  const [stage, setStage] = useState<'spinning' | 'stopped' | 'revealed'>(pace ? 'spinning' : 'revealed')
  const stop = useEffectEvent(() => setStage(now => (now === 'spinning' ? 'stopped' : now)))
  const revealRole = () => setStage('revealed')
  useEffect(() => {
    const stops = (times.wheelIn + times.spin) * pace
    const timers = [setTimeout(() => stop(), stops), setTimeout(() => setStage('revealed'), stops + times.wheelOut)]
    return () => timers.forEach(clearTimeout)
  }, [pace])
  return {animationFinished: stage !== 'spinning', isRevealed: stage === 'revealed', revealRole}
}
