/** Incremented on sign-out, so that late responses for the previous account can be dropped. */
let epoch = 0
const listeners = new Set<() => void>()

export const accountEpoch = () => epoch
export function endAccountEpoch() {
  epoch++
  for (const listener of listeners) listener()
}
/** For the few things kept outside the store. Returns the unsubscribe function. */
export function onAccountLeft(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}
