import {useEffect, useState} from 'react'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'

/** What arrives sooner shows no spinner. */
const IS_LATE_AFTER_MS = 500

/** Stands in for a screen whose script is still on its way. */
export function LateScreen({canLeave}: {readonly canLeave: boolean}) {
  const [isLate, setIsLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), IS_LATE_AFTER_MS)
    return () => clearTimeout(timer)
  }, [])
  return (
    <Screen id="late-screen" header={isLate && canLeave && <Navbar />} style={centred}>
      {isLate && <ThemedActivityIndicator accent size="large" />}
    </Screen>
  )
}
const centred = {alignItems: 'center', justifyContent: 'center'} as const
