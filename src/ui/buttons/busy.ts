import {useEffect, useRef, useState} from 'react'
import {timeout} from '~/base/loads'

/** For what may never end, such as a window of somebody else's. */
const LONGEST_WAIT_MS = 20_000

/** As given, but false again when it has lasted too long. */
export function useLimitedWait(isWaiting: boolean) {
  const [tooLong, setTooLong] = useState(false)
  useEffect(() => {
    if (!isWaiting) return
    const timer = setTimeout(() => setTooLong(true), LONGEST_WAIT_MS)
    return () => {
      clearTimeout(timer)
      setTooLong(false)
    }
  }, [isWaiting])
  return isWaiting && !tooLong
}

/** For a button whose work waits for somebody outside the app: it is free again when that takes too long. */
export const limitedWait = (work: Promise<unknown>) => Promise.race([work, timeout(LONGEST_WAIT_MS)])

/**
 * Runs a tap's work. While its promise is open further taps are dropped, so nothing is bought twice,
 * and `busy` is true; what is done within a moment shows no spinner. Starting gives the promise, for a dialog's button.
 */
export function useBusy<A extends unknown[]>(run: ((...args: A) => unknown) | undefined) {
  const [busy, setBusy] = useState(false)
  const isRunning = useRef(false)
  const start =
    run &&
    ((...args: A) => {
      if (isRunning.current) return undefined
      const result = run(...args)
      if (typeof (result as PromiseLike<unknown> | undefined)?.then !== 'function') return undefined
      isRunning.current = true
      const show = setTimeout(() => setBusy(true), 150)
      return Promise.resolve(result).finally(() => {
        clearTimeout(show)
        isRunning.current = false
        setBusy(false)
      })
    })
  return [busy, start] as const
}
