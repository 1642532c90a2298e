type Values = Readonly<Record<string, unknown>>

/**
 * Structural sharing: returns `fresh` with every part that equals the old one replaced by the old object, so that views
 * of those parts do not render again. Returns `old` itself when nothing has changed.
 */
export function reuseEqual<T>(old: unknown, fresh: T): T {
  if (old === fresh || !comparable(old, fresh)) return fresh
  if (fresh instanceof Date) return (old as Date).getTime() === fresh.getTime() ? (old as T) : fresh
  const before = old as Values
  const after = fresh as Values
  const names = Object.keys(after)
  let changed = names.length !== Object.keys(before).length
  let reused = false
  const parts: Record<string, unknown> = Array.isArray(fresh)
    ? ([] as never)
    : Object.create(Object.getPrototypeOf(fresh))
  for (const name of names) {
    parts[name] = reuseEqual(before[name], after[name])
    if (parts[name] !== before[name]) changed = true
    if (parts[name] !== after[name]) reused = true
  }
  return (!changed ? old : reused ? parts : fresh) as T
}

/** Objects of the same class. Maps and sets are compared by identity only. */
function comparable(old: unknown, fresh: unknown) {
  return (
    typeof old === 'object' &&
    typeof fresh === 'object' &&
    !!old &&
    !!fresh &&
    Object.getPrototypeOf(old) === Object.getPrototypeOf(fresh) &&
    !(fresh instanceof Map || fresh instanceof Set)
  )
}
