const isObject = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null

/** Every place where two views tell different things: `players.ann.isAlive: true in the world, false in the app`. */
export function differences(world: unknown, app: unknown, at = ''): readonly string[] {
  if (Object.is(world, app)) return []
  if (!isObject(world) || !isObject(app))
    return [`${at}: ${JSON.stringify(world)} in the world, ${JSON.stringify(app)} in the app`]
  const names = new Set([...Object.keys(world), ...Object.keys(app)])
  const found = [...names].flatMap(name => differences(world[name], app[name], at ? `${at}.${name}` : name))
  // After one missing line all others stand elsewhere, too.
  return Array.isArray(world) ? found.slice(0, 1) : found
}
