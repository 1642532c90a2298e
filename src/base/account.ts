/** Imports nothing. Which account's time it is: work begun for an earlier account must not land in a later one. */
let epoch = 0
const leaving = new Set<() => void>()

export const accountEpoch = () => epoch
export function endAccountEpoch() {
  epoch++
  for (const forget of leaving) forget()
}
/** For the few things kept outside the store. Gives back the way to stop. */
export function onAccountLeft(forget: () => void) {
  leaving.add(forget)
  return () => {
    leaving.delete(forget)
  }
}
