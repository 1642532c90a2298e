/** What two devices of one account hold and show differently. */
import type {RootState} from '~/base/store'
import {isHarmless, isHarmlessText, LAST_ONLINE, ONLINE} from './harmless.ts'

/** The servers date some things from the moment when they are asked for. */
const SAME_MOMENT_MS = 15 * 60_000
/**
 * Both must be dates: what cannot be parsed gives NaN, and no comparison with that holds. 18:00
 * and 18:10 are the same moment, 18:00 and 18:15 are not.
 */
const isSameMoment = (one: unknown, other: unknown) =>
  /^\d{4}-/.test(String(one)) && Math.abs(Date.parse(String(one)) - Date.parse(String(other))) < SAME_MOMENT_MS

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null
/**
 * An empty list or plain object is as good as none, so a value not yet loaded equals one loaded
 * empty. 0 and '' are values of their own.
 */
const isMissing = (value: unknown) =>
  value === undefined || value === null || value === false || (isObject(value) && !Object.keys(value).length)
/** A record also keeps what its getters have worked out, which is not compared. */
const plain = (value: object): object =>
  value instanceof Map ? Object.fromEntries(value) : 'toObject' in value ? (value.toObject as () => object)() : value
const short = (value: unknown) =>
  isMissing(value) ? 'nothing' : (JSON.stringify(value) ?? String(value)).slice(0, 200)

interface Difference {
  readonly path: string
  readonly message: string
}
const difference = (path: string, old: string, fresh: string): Difference => ({
  path,
  message: `${path}: ${old}, after a fresh start ${fresh}`,
})

/** `state` is that of the freshly started app. */
function comparisonFor(state: RootState) {
  // Walks both values together and gives one difference for each leaf that departs. Lists must be
  // asked for before objects, as they are objects too.
  function compare(old: unknown, fresh: unknown, path: string): Difference[] {
    if (old === fresh || (isMissing(old) && isMissing(fresh)) || isHarmless(path, old, fresh, state)) return []
    if (typeof old === 'function' || typeof fresh === 'function' || isSameMoment(old, fresh)) return []
    if (Array.isArray(old) && Array.isArray(fresh)) return compareLists(old, fresh, path)
    if (isObject(old) && isObject(fresh)) {
      const [one, other] = [plain(old), plain(fresh)] as Record<string, unknown>[]
      // The keys of both sides, so that what only one of them holds is compared with undefined and
      // not passed over.
      const keys = new Set([...Object.keys(one!), ...Object.keys(other!)])
      return [...keys].flatMap(key => compare(one![key], other![key], `${path}.${key}`))
    }
    return [difference(path, short(old), short(fresh))]
  }

  // Lists of one length are compared in order. Otherwise one difference names the entries without
  // a counterpart: [1, 2, 3] and [1, 3] give "3 with [2]" and "2 with nothing". The path gets []
  // without an index, the same for every entry.
  function compareLists(old: readonly unknown[], fresh: readonly unknown[], path: string) {
    if (old.length === fresh.length) return old.flatMap((entry, index) => compare(entry, fresh[index], `${path}[]`))
    const isIn = (list: readonly unknown[], entry: unknown) =>
      list.some(other => other === entry || !compare(entry, other, `${path}[]`).length)
    const onlyOld = old.filter(entry => !isIn(fresh, entry))
    const onlyFresh = fresh.filter(entry => !isIn(old, entry))
    return [difference(path, `${old.length} with ${short(onlyOld)}`, `${fresh.length} with ${short(onlyFresh)}`)]
  }
  return compare
}

/** What the fresh one has loaded. One difference for each value of the store is enough. */
export function stateDifferences(old: RootState, fresh: RootState) {
  const compare = comparisonFor(fresh)
  // The fresh state sets the keys, so one that only the old state has is not looked at.
  return Object.entries(fresh).flatMap(([slice, values]) =>
    Object.entries(values!).flatMap(([key, value]) => compare(old[slice]?.[key], value, `${slice}/${key}`).slice(0, 1)),
  )
}

/**
 * Running times differ between two readings, so "Ends in 3:45" and "Ends in 12 min" both become
 * "Ends in #".
 */
const withoutTimes = (text: string) =>
  text
    .replace(ONLINE, '#')
    .replace(LAST_ONLINE, '')
    .replace(/\d+:\d\d(:\d\d)?|\d+ ?(h|min|s|seconds?|minutes?)\b/g, '#')
export function textDifferences(screen: string, old: readonly string[], fresh: readonly string[]) {
  const [one, other] = [old.map(withoutTimes), fresh.map(withoutTimes)]
  // Neither order nor repetition counts, only whether a text is there at all.
  const onlyOld = one.filter(text => !other.includes(text))
  const onlyFresh = other.filter(text => !one.includes(text))
  if ((!onlyOld.length && !onlyFresh.length) || isHarmlessText(screen, onlyOld, onlyFresh)) return []
  const list = (texts: readonly string[]) => texts.slice(0, 5).join(' | ')
  return [`${screen}: "${list(onlyOld)}", after a fresh start "${list(onlyFresh)}"`]
}
