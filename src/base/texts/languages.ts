import {inCyrillic} from '~/base/texts/cyrillic'
import type {Table} from '~/base/texts/strings'

/** The languages that players can be offered. Those with texts are rows of `languages`. */
export type LanguageCode =
  | 'az'
  | 'id'
  | 'bs'
  | 'ca'
  | 'cs'
  | 'srCyrl'
  | 'da'
  | 'de'
  | 'en'
  | 'es'
  | 'es_419'
  | 'el'
  | 'fil'
  | 'fr'
  | 'gl'
  | 'hr'
  | 'it'
  | 'lt'
  | 'hu'
  | 'ms'
  | 'nap'
  | 'nl'
  | 'de-at'
  | 'pl'
  | 'pt'
  | 'pt-BR'
  | 'uk'
  | 'ru'
  | 'ro'
  | 'sq'
  | 'sl'
  | 'sk'
  | 'sr'
  | 'fi'
  | 'tr'
  | 'vi'
  | 'nl_BE'
  | 'th'
  | 'zh'
  | 'zh_Hant'
  | 'ja'
  | 'ko'
  | 'ar'
  | 'ka'
  | 'hi'
  | 'lo'
  | 'he'

interface TextFile {
  readonly default: Table
  /** The web build keeps back what the first screens do not name: see `scripts/vite/splitTexts.ts`. */
  readonly later?: () => Promise<{readonly default: Table}>
}
export interface Language {
  /** What the language calls itself. */
  readonly name: string
  /** Another language whose texts stand where this one's table has none. English stands behind all. */
  readonly on?: LanguageCode
  /** For the same language in other letters: how the texts of the one below are spelt. */
  readonly spell?: (text: string) => string
  /** A variant without texts of its own needs none. */
  readonly load?: () => Promise<TextFile>
}

/** The languages the app is written in. A language's texts are loaded when it is chosen. */
export const languages: {readonly [code in LanguageCode]?: Language} = {
  az: {name: 'Azərbaycanca', load: () => import('~/texts/az.json')},
  id: {name: 'Bahasa Indonesia', load: () => import('~/texts/id.json')},
  bs: {name: 'Bosanski', load: () => import('~/texts/bs.json')},
  ca: {name: 'Català', load: () => import('~/texts/ca.json')},
  cs: {name: 'Čeština', load: () => import('~/texts/cs.json')},
  srCyrl: {name: 'Српски', on: 'sr', spell: inCyrillic},
  da: {name: 'Dansk', load: () => import('~/texts/da.json')},
  de: {name: 'Deutsch', load: () => import('~/texts/de.json')},
  en: {name: 'English', load: async () => ({default: {}})},
  es: {name: 'Español', load: () => import('~/texts/es.json')},
  es_419: {name: 'Español (Latinoamérica)', on: 'es', load: () => import('~/texts/es_419.json')},
  el: {name: 'Ελληνικά', load: () => import('~/texts/el.json')},
  fil: {name: 'Filipino', load: () => import('~/texts/fil.json')},
  fr: {name: 'Français', load: () => import('~/texts/fr.json')},
  gl: {name: 'Galego', load: () => import('~/texts/gl.json')},
  hr: {name: 'Hrvatski', load: () => import('~/texts/hr.json')},
  it: {name: 'Italiano', load: () => import('~/texts/it.json')},
  lt: {name: 'Lietuvių', load: () => import('~/texts/lt.json')},
  hu: {name: 'Magyar', load: () => import('~/texts/hu.json')},
  ms: {name: 'Bahasa Melayu', load: () => import('~/texts/ms.json')},
  nap: {name: 'Napulitano', load: () => import('~/texts/nap.json')},
  nl: {name: 'Nederlands', load: () => import('~/texts/nl.json')},
  'de-at': {name: 'Deutsch (Österreich)', on: 'de', load: () => import('~/texts/de-at.json')},
  pl: {name: 'Polski', load: () => import('~/texts/pl.json')},
  pt: {name: 'Português (Portugal)', load: () => import('~/texts/pt.json')},
  'pt-BR': {name: 'Português (Brasil)', load: () => import('~/texts/pt-BR.json')},
  uk: {name: 'Українська', load: () => import('~/texts/uk.json')},
  ru: {name: 'Русский', load: () => import('~/texts/ru.json')},
  ro: {name: 'Română', load: () => import('~/texts/ro.json')},
  sq: {name: 'Shqip', load: () => import('~/texts/sq.json')},
  sl: {name: 'Slovenščina', load: () => import('~/texts/sl.json')},
  sk: {name: 'Slovenčina', load: () => import('~/texts/sk.json')},
  sr: {name: 'Srpski', load: () => import('~/texts/sr.json')},
  fi: {name: 'Suomi', load: () => import('~/texts/fi.json')},
  tr: {name: 'Türkçe', load: () => import('~/texts/tr.json')},
  vi: {name: 'Tiếng Việt', load: () => import('~/texts/vi.json')},
  nl_BE: {name: 'Vlaams', on: 'nl', load: () => import('~/texts/nl_BE.json')},
  th: {name: 'ไทย', load: () => import('~/texts/th.json')},
  zh: {name: '简体中文', load: () => import('~/texts/zh.json')},
  zh_Hant: {name: '繁體中文', load: () => import('~/texts/zh_Hant.json')},
  ja: {name: '日本語', load: () => import('~/texts/ja.json')},
  ko: {name: '한국어', load: () => import('~/texts/ko.json')},
  ar: {name: 'العربية', load: () => import('~/texts/ar.json')},
  ka: {name: 'ქართული', load: () => import('~/texts/ka.json')},
  hi: {name: 'हिन्दी', load: () => import('~/texts/hi.json')},
  lo: {name: 'ລາວ', load: () => import('~/texts/lo.json')},
  he: {name: 'עברית', load: () => import('~/texts/he.json')},
}
