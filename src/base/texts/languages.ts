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

interface Language {
  /** What the language calls itself. */
  readonly name: string
  readonly load: () => Promise<Table>
}
/** A language's module exports one table for each feature. */
const merge = (tables: Readonly<Record<string, Table>>): Table => Object.assign({}, ...Object.values(tables))

/** The languages the app is written in. A language's texts are loaded when it is chosen. */
export const languages: {readonly [code in LanguageCode]?: Language} = {
  ar: {name: 'العربية', load: () => import('~/texts/ar').then(merge)},
  de: {name: 'Deutsch', load: () => import('~/texts/de').then(merge)},
  en: {name: 'English', load: async () => ({})},
  es: {name: 'Español', load: () => import('~/texts/es').then(merge)},
  fr: {name: 'Français', load: () => import('~/texts/fr').then(merge)},
  'pt-BR': {name: 'Português (Brasil)', load: () => import('~/texts/pt-BR').then(merge)},
}
