import {useDeferredValue, type ReactNode} from 'react'

/** Mounts its children in a background render that React can interrupt, so that many views at once do not block input. */
export function Deferred({children}: {children: ReactNode}) {
  return useDeferredValue(true, false) ? children : null
}
