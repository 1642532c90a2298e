/** Imports nothing. One table out of those of all roles; two that have the same name in them would take it from each other. */
export function joinTables<T>(
  what: string,
  tables: readonly ({readonly [name: string]: T} | undefined)[],
): {readonly [name: string]: T} {
  const joined: Record<string, T> = {}
  for (const table of tables)
    for (const [name, value] of Object.entries(table ?? {})) {
      if (Object.hasOwn(joined, name)) throw new Error(`Two roles have the same ${what}: ${name}`)
      joined[name] = value
    }
  return joined
}
