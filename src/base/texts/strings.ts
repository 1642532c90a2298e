import {timeout} from '~/base/loads'
import {Logger} from '~/base/logger'
import {device} from '~/platform/current'
import {english} from '~/texts/english'
import {languages, type LanguageCode} from '~/base/texts/languages'
import {numberIn, plural} from '~/base/texts/plural'
import {loadTable, loadWholeTable, tables} from '~/base/texts/tables'

export type TextKey = keyof typeof english
export type Table = {readonly [K in TextKey]?: string}

let current: LanguageCode = 'en'
const listeners = new Set<() => void>()

interface Tools {
  /**
   * Fills `{0}`; `{0|# gem|# gems}` also picks the plural form for that value (see `plural`). Counts are passed as
   * numbers, which are written as the language does; what only looks like one, such as a year, as text.
   */
  formatString(text: string, ...values: readonly unknown[]): string
  getLanguage(): LanguageCode
  setLanguage(code: string): void
  getInterfaceLanguage(): string
  getString(key: TextKey, code?: LanguageCode): string
}
const tools: Tools = {
  formatString: (text, ...values) =>
    text.replace(/\{(\d+)(?:\|([^{}]*))?\}/g, (placeholder, index: number, forms?: string) => {
      const value = values[index]
      if (value === undefined) return placeholder
      if (forms !== undefined) return plural(value, forms.split('|'), current)
      return typeof value === 'number' ? numberIn(value, current) : String(value)
    }),
  getLanguage: () => current,
  /** Does nothing unless the language's table is loaded. */
  setLanguage: code => {
    if (!tables[code as LanguageCode] || code === current) return
    current = code as LanguageCode
    for (const listener of listeners) listener()
  },
  getInterfaceLanguage: () => device.locale,
  getString: (key, code = current) => tables[code]?.[key] ?? english[key],
}
const createStrings = (table: () => Table) =>
  new Proxy(tools, {
    get: (_, key) => (key in tools ? Reflect.get(tools, key) : (table()[key as TextKey] ?? english[key as TextKey])),
    has: (_, key) => key in tools || key in english,
  }) as Tools & {readonly [K in TextKey]: string}

/** The texts of the current language; missing ones fall back to English. */
export const strings = createStrings(() => tables[current] ?? english)
export const enStrings = createStrings(() => english)
/** For keys composed at run time: `role_${name}_name`. Undefined for an unknown key. */
export const textOf = (key: string): string | undefined => (key in english ? strings[key as TextKey] : undefined)

/** The language itself if it has a table, else another variant of it (`de` for `de-CH`), else English. */
function closestLanguage(code: string): LanguageCode {
  const offered = Object.keys(languages) as LanguageCode[]
  const plain = (tag: string) => tag.toLowerCase().replace('_', '-')
  const family = (tag: string) => plain(tag).split('-')[0]
  return (
    offered.find(each => plain(each) === plain(code)) ?? offered.find(each => family(each) === family(code)) ?? 'en'
  )
}
const LONGEST_WAIT_MS = 15_000
async function rejectAfter(ms: number) {
  await timeout(ms)
  throw new Error(`No answer within ${ms} ms`)
}

let requested: LanguageCode = current
/** Rejects when the table fails to load; the texts then stay as they are. */
async function change(code: string, load: (code: LanguageCode) => Promise<unknown>) {
  const next = (requested = closestLanguage(code))
  await load(next)
  if (next === requested) strings.setLanguage(next)
}
export const LanguageUtils = {
  getLanguage: tools.getLanguage,
  /** Subscribes to changes of the language. Returns the function that unsubscribes. */
  onChange: (listener: () => void) => {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
  /** At start: a table that fails to load leaves the app in English. */
  init: (code: string) =>
    change(code, loadTable).catch(error => Logger.logErrorDev(`There are no texts for ${code}`, error)),
  /** For a player who waits for it. What arrives after that changes nothing any more. */
  downloadAndSetLanguage: (code: string) =>
    change(code, next => Promise.race([loadWholeTable(next), rejectAfter(LONGEST_WAIT_MS)])),
}

/** The web build puts it around the import of whatever may read more than the first screens' texts. */
export async function withAllTexts<T>(module: Promise<T>): Promise<T> {
  const [loaded] = await Promise.all([module, loadWholeTable(current)])
  return loaded
}
