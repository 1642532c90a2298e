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
const watchField = ([name, field]) => {
  if (!seenFields.has(name)) seenFields.set(name, false)
  const read = raw => {
    const value = field.read(raw)
    if (!seenFields.get(name) && hasValue(value)) seenFields.set(name, true)
    return value
  }
  return [name, {...field, read}]
}
const watchFields = fields => Object.fromEntries(Object.entries(fields).map(watchField))

Object.assign(globalThis, {seenFields, watchFields})
