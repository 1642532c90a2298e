import {useEffect, useState, type ReactNode} from 'react'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'

/** What arrives sooner shows no spinner. */
const IS_LATE_AFTER_MS = 500

/** For a `Suspense` fallback: shows its children once the wait is worth mentioning. */
export function Late({children}: {readonly children: ReactNode}) {
  const [isLate, setIsLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), IS_LATE_AFTER_MS)
    return () => clearTimeout(timer)
  }, [])
  return isLate && children
}

export const LateSpinner = () => (
  <Late>
    <ThemedActivityIndicator accent size="large" style={{margin: 'auto'}} />
  </Late>
)
