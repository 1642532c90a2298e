import {useEffect, useEffectEvent, useState} from 'react'
import {useEachSecond} from '~/ui/indicators/clock'

/** Seconds by the clock, so that a pause of the app is made up for. Every third second `clear` takes away what has come over the screen. */
export function useCountdown(from: number, clear: () => void) {
  const [began] = useState(() => Date.now())
  const left = useEachSecond(now => Math.max(-1, from - Math.round((now - began) / 1000)))
  const tidy = useEffectEvent(clear)
  useEffect(() => {
    if (left === from || (left + 1) % 3 === 0) tidy()
  }, [left, from])
  return left
}
