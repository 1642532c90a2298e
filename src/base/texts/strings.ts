import {Logger} from '~/base/logger'
import {device} from '~/platform/current'
import {english} from '~/texts/english'
import {languages, type LanguageCode} from '~/base/texts/languages'
import {plural} from '~/base/texts/plural'

export type TextKey = keyof typeof english
export type Table = {readonly [K in TextKey]?: string}

const tables: Partial<Record<LanguageCode, Table>> = {en: english}
let current: LanguageCode = 'en'
const watching = new Set<() => void>()

/** The texts of the current language; what a language lacks is said in English. */
interface Tools {
  /** Fills `{0}`; `{0|# gem|# gems}` also picks the plural form for that value (see `plural`). */
  formatString(text: string, ...values: readonly unknown[]): string
  getLanguage(): LanguageCode
  setLanguage(code: string): void
  getInterfaceLanguage(): string
  getString(key: TextKey, code?: LanguageCode): string
}
const tools: Tools = {
  formatString: (text, ...values) =>
    text.replace(/\{(\d+)(?:\|([^{}]*))?\}/g, (place, at: number, forms?: string) => {
      if (values[at] === undefined) return place
      return forms === undefined ? String(values[at]) : plural(values[at], forms.split('|'), current)
    }),
  getLanguage: () => current,
  /** A language whose table is not there changes nothing. */
  setLanguage: code => {
    if (!tables[code as LanguageCode] || code === current) return
    current = code as LanguageCode
    for (const changed of watching) changed()
  },
  getInterfaceLanguage: () => device.locale,
  getString: (key, code = current) => tables[code]?.[key] ?? english[key],
}
const reading = (table: () => Table) =>
  new Proxy(tools, {
    get: (_, key) => (key in tools ? Reflect.get(tools, key) : (table()[key as TextKey] ?? english[key as TextKey])),
    has: (_, key) => key in tools || key in english,
  }) as Tools & {readonly [K in TextKey]: string}

export const strings = reading(() => tables[current] ?? english)
export const enStrings = reading(() => english)
/** For the many keys that are put together: `role_${name}_name`. Nothing for a key without a text. */
export const textOf = (key: string): string | undefined => (key in english ? strings[key as TextKey] : undefined)

/** The table for a language, or for a sister of it: those who speak Austrian German get the German texts. */
function closest(code: string): LanguageCode {
  const offered = Object.keys(languages) as LanguageCode[]
  const family = (of: string) => of.toLowerCase().split(/[-_]/)[0]
  return offered.find(each => each === code) ?? offered.find(each => family(each) === family(code)) ?? 'en'
}
let wanted: LanguageCode = current
/** Rejects when the table does not arrive; the texts then stay as they are. */
async function change(code: string) {
  const next = (wanted = closest(code))
  tables[next] ??= await languages[next]!.load()
  if (next === wanted) strings.setLanguage(next)
}
export const LanguageUtils = {
  getStrings: () => strings,
  getLanguage: tools.getLanguage,
  /** For what stays on the page when the language changes. Gives back the way to stop. */
  onChange: (changed: () => void) => {
    watching.add(changed)
    return () => {
      watching.delete(changed)
    }
  },
  /** At start: a table that does not arrive leaves the app in English. */
  init: (code: string) => change(code).catch(error => Logger.logErrorDev(`There are no texts for ${code}`, error)),
  downloadAndSetLanguage: change,
}
