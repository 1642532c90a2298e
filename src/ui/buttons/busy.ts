import {useEffect, useRef, useState} from 'react'

/** No wait lasts for ever: after this the player may try again. */
const LONGEST_WAIT_MS = 20_000

/** As given, but false again when it has lasted too long. */
export function useLimitedWait(loading: boolean) {
  const [tooLong, setTooLong] = useState(false)
  useEffect(() => {
    if (!loading) return
    const timer = setTimeout(() => setTooLong(true), LONGEST_WAIT_MS)
    return () => {
      clearTimeout(timer)
      setTooLong(false)
    }
  }, [loading])
  return loading && !tooLong
}

/**
 * Runs a tap's work. While its promise is open further taps are dropped, so nothing is bought twice,
 * and `busy` is true; what is done within a moment shows no spinner.
 */
export function useBusy<A extends unknown[]>(run: ((...args: A) => unknown) | undefined) {
  const [busy, setBusy] = useState(false)
  const current = useRef<object | undefined>(undefined)
  const start =
    run &&
    ((...args: A) => {
      if (current.current) return
      const result = run(...args)
      if (typeof (result as PromiseLike<unknown> | undefined)?.then !== 'function') return
      const thisRun = (current.current = {})
      const show = setTimeout(() => {
        if (current.current === thisRun) setBusy(true)
      }, 150)
      const end = () => {
        clearTimeout(show)
        clearTimeout(limit)
        if (current.current !== thisRun) return
        current.current = undefined
        setBusy(false)
      }
      const limit = setTimeout(end, LONGEST_WAIT_MS)
      Promise.resolve(result).finally(end)
    })
  return [busy, start] as const
}
