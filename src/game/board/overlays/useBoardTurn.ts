/** Large pictures over the board come one after the other: several gifts in one night would cover each other. */
import {useEffect, useState, useSyncExternalStore} from 'react'

let queue: readonly object[] = []
const listeners = new Set<() => void>()

function setQueue(next: readonly object[]) {
  queue = next
  for (const listener of listeners) listener()
}
function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
const getFirst = () => queue[0]

/** Queues while `isWaiting` holds. True from the moment when nothing else is shown. */
export function useBoardTurn(isWaiting: boolean) {
  const [ticket] = useState(() => ({}))
  const first = useSyncExternalStore(subscribe, getFirst)
  useEffect(() => {
    if (!isWaiting) return
    setQueue([...queue, ticket])
    return () => setQueue(queue.filter(other => other !== ticket))
  }, [isWaiting, ticket])
  return isWaiting && first === ticket
}

export const useBoardIsTaken = () => !!useSyncExternalStore(subscribe, getFirst)
