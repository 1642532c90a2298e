import {useEffect, useRef, useState} from 'react'
import {device} from '~/platform/current'

const STEP_MS = 40
/** A number that rises to its end, slower and slower, as soon as `isOn`. A higher end is risen to from where it stands. */
export function useRising(end: number, isOn: boolean, duration = 1800) {
  const [value, setValue] = useState(0)
  const shown = useRef(0)
  useEffect(() => {
    if (!isOn || shown.current === end) return
    const from = shown.current
    const start = Date.now()
    const rise = () => {
      const part = device.reducedMotion ? 1 : Math.min(1, (Date.now() - start) / duration)
      shown.current = part === 1 ? end : Math.round(from + (end - from) * (1 - (1 - part) ** 3))
      setValue(shown.current)
      if (part === 1) clearInterval(timer)
    }
    const timer = setInterval(rise, STEP_MS)
    return () => clearInterval(timer)
  }, [end, isOn, duration])
  return value
}
