/**
 * Loaded before the app's modules, in a page or in Node: notes which fields of records and events ever have a value of
 * their own. `base/record.ts` and `game/protocol/kit.ts` hand over the fields that they define.
 */
const seenFields = new Map()

const hasValue = value => {
  if (Array.isArray(value)) return value.length > 0
  if (value instanceof Map) return value.size > 0
  return typeof value === 'object' && value !== null ? Object.keys(value).length > 0 : Boolean(value)
}
/** Classes lose their names in a build, so a record is known by its first fields. */
const nameOf = names => `{${names.slice(0, 4).join(', ')}${names.length > 4 ? `, … ${names.length}` : ''}}`

const watchFields = fields => {
  const record = nameOf(Object.keys(fields))
  const watched = Object.entries(fields).map(([name, field]) => {
    const key = `${name} of ${record}`
    seenFields.set(key, seenFields.get(key) ?? false)
    const read = raw => {
      const value = field.read(raw)
      if (!seenFields.get(key) && hasValue(value)) seenFields.set(key, true)
      return value
    }
    return [name, {...field, read}]
  })
  return Object.fromEntries(watched)
}
Object.assign(globalThis, {seenFields, watchFields})
