/** Imports nothing. Which screens and dialogs this build has: what is not here is not offered. */
const ids = new Set<string>()
/** What was asked for and is not there; a test lists it. */
export const missed = new Set<string>()

export const makeAvailable = (more: Iterable<string>) => {
  for (const id of more) ids.add(id)
}
export function isAvailable(id: string) {
  if (!ids.has(id)) missed.add(id)
  return ids.has(id)
}
