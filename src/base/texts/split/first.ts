/** Stands in for the English table in the web build, which fills it in two steps: see `scripts/vite/splitTexts.ts`. */
import {Logger} from '~/base/logger'
import {COMPOSED_FIRST_KEYS} from '~/base/texts/split/keys'

declare const __FIRST_TEXTS__: Record<string, string>

const texts = __FIRST_TEXTS__
let isComplete = false

export function addLaterTexts(later: Record<string, string>) {
  Object.assign(texts, later)
  isComplete = true
}

/** A read that comes too early is logged as a bug, which fails every browser test. */
function checked(key: string | symbol) {
  if (!isComplete && typeof key === 'string' && !(key in texts) && !COMPOSED_FIRST_KEYS.test(key))
    Logger.logError(new Error(`The text "${key}" was read before it had arrived: see COMPOSED_FIRST_KEYS`))
  return key
}

export const english = new Proxy(texts, {
  get: (_, key) => Reflect.get(texts, checked(key)),
  has: (_, key) => checked(key) in texts,
})
