/** Merges the roles' tables, and throws on a name that two of them use. */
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
