type Values = Readonly<Record<string, unknown>>

/**
 * The new value, made of the old one's parts wherever both say the same: whatever is drawn from those parts stays as
 * it is. An answer that brings nothing new gives the old value itself.
 */
export function kept<T>(old: unknown, now: T): T {
  if (old === now || !comparable(old, now)) return now
  if (now instanceof Date) return (old as Date).getTime() === now.getTime() ? old as T : now
  const before = old as Values, after = now as Values, names = Object.keys(after)
  let changed = names.length !== Object.keys(before).length, reused = false
  const parts: Record<string, unknown> = Array.isArray(now) ? [] as never : Object.create(Object.getPrototypeOf(now))
  for (const name of names) {
    parts[name] = kept(before[name], after[name])
    if (parts[name] !== before[name]) changed = true
    if (parts[name] !== after[name]) reused = true
  }
  return (!changed ? old : reused ? parts : now) as T
}

/** Lists, plain data, and records, which know how to copy themselves; anything else is the same only when it is identical. */
function comparable(old: unknown, now: unknown) {
  if (typeof old !== 'object' || typeof now !== 'object' || !old || !now) return false
  const kind = Object.getPrototypeOf(now)
  return Object.getPrototypeOf(old) === kind && (kind === Object.prototype || Array.isArray(now) || now instanceof Date || 'copy' in now)
}
