/** The languages that have a table. Each is a file of its own, loaded when it is chosen. */
import type {Table} from '~/base/texts/strings'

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
export const languages: {readonly [code in LanguageCode]?: Language} = {
  ar: {name: 'العربية', load: () => import('~/texts/ar').then(file => file.texts)},
  de: {name: 'Deutsch', load: () => import('~/texts/de').then(file => file.texts)},
  en: {name: 'English', load: async () => ({})},
  es: {name: 'Español', load: () => import('~/texts/es').then(file => file.texts)},
  fr: {name: 'Français', load: () => import('~/texts/fr').then(file => file.texts)},
  'pt-BR': {name: 'Português (Brasil)', load: () => import('~/texts/pt-BR').then(file => file.texts)},
}
