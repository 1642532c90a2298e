import type {ReactNode} from 'react'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {useIsLate} from '~/ui/useIsLate'

/** What arrives sooner shows no spinner. */
const IS_LATE_AFTER_MS = 500

/** For a `Suspense` fallback: shows its children once the wait is worth mentioning. */
export const Late = ({children}: {readonly children: ReactNode}) => useIsLate(IS_LATE_AFTER_MS) && children

export const LateSpinner = () => (
  <Late>
    <ThemedActivityIndicator accent size="large" style={{margin: 'auto'}} />
  </Late>
)
