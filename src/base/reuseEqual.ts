type Values = Readonly<Record<string, unknown>>

/**
 * The new value, made of the old one's parts wherever both say the same: whatever is drawn from those parts stays as
 * it is. An answer that brings nothing new gives the old value itself.
 */
export function reuseEqual<T>(old: unknown, now: T): T {
  if (old === now || !comparable(old, now)) return now
  if (now instanceof Date) return (old as Date).getTime() === now.getTime() ? (old as T) : now
  const before = old as Values
  const after = now as Values
  const names = Object.keys(after)
  let changed = names.length !== Object.keys(before).length
  let reused = false
  const parts: Record<string, unknown> = Array.isArray(now) ? ([] as never) : Object.create(Object.getPrototypeOf(now))
  for (const name of names) {
    parts[name] = reuseEqual(before[name], after[name])
    if (parts[name] !== before[name]) changed = true
    if (parts[name] !== after[name]) reused = true
  }
  return (!changed ? old : reused ? parts : now) as T
}

/** Values of one kind. A map or a set is the same only when it is identical. */
function comparable(old: unknown, now: unknown) {
  return (
    typeof old === 'object' &&
    typeof now === 'object' &&
    !!old &&
    !!now &&
    Object.getPrototypeOf(old) === Object.getPrototypeOf(now) &&
    !(now instanceof Map || now instanceof Set)
  )
}
