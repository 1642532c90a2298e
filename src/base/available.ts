/** Imports nothing. The ids of the registered screens and dialogs; controls for other ids are hidden. */
const ids = new Set<string>()
/** Ids that were asked for but are not registered; a test lists them. */
export const missed = new Set<string>()

export const makeAvailable = (more: Iterable<string>) => {
  for (const id of more) ids.add(id)
}
export function isAvailable(id: string) {
  if (!ids.has(id)) missed.add(id)
  return ids.has(id)
}
