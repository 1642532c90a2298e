import {readFileSync} from 'node:fs'
import {createRequire} from 'node:module'

/** Languages whose flag is another country's than their code says; `flag_<language>`. */
const languageFlags = {
  en: 'gb',
  cs: 'cz',
  da: 'dk',
  el: 'gr',
  fa: 'ir',
  he: 'il',
  hi: 'in',
  ja: 'jp',
  ko: 'kr',
  nb: 'no',
  sq: 'al',
  uk: 'ua',
  ur: 'pk',
  zh: 'cn',
  'zh-cn': 'cn',
  'zh-tw': 'tw',
  'zh-hk': 'hk',
  'pt-br': 'br',
  'en-us': 'us',
  'es-mx': 'mx',
  'de-at': 'at',
  'de-ch': 'ch',
  'fr-ca': 'ca',
  eu: 'es-pv',
  ka: 'ge',
  te: 'in',
  fil: 'ph',
} as const

/** A language's code that is also a country's: the language takes `flag_<code>_lang`. */
const ambiguous = {
  ar: 'arab',
  be: 'by',
  bn: 'bd',
  ca: 'es-ct',
  et: 'ee',
  ms: 'my',
  pt: 'br',
  sl: 'si',
  sr: 'rs',
  sv: 'se',
  tl: 'ph',
} as const

const countries = (
  'ad ae af ag al am ao ar at au az ba bb bd be bf bg bh bi bj bn bo br bs bt bw by bz ca cd cf cg ch ci cl cm cn co ' +
  'cr cu cv cy cz de dj dk dm do dz ec ee eg er es et fi fj fm fr ga gb gd ge gh gm gn gq gr gt gw gy hk hn hr ht hu ' +
  'id ie il in iq ir is it jm jo jp ke kg kh ki km kn kp kr kw kz la lb lc li lk lr ls lt lu lv ly ma mc md me mg mh ' +
  'mk ml mm mn mr mt mu mv mw mx my mz na ne ng ni nl no np nr nz om pa pe pg ph pk pl pr ps pt pw py qa ro rs ru rw ' +
  'sa sb sc sd se sg si sk sl sm sn so sr ss st sv sy sz td tg th tj tl tm tn to tr tt tv tw tz ua ug us uy uz va vc ' +
  've vi vn vu wf ws xk ye za zm zw'
).split(' ')

/** Every code with a flag picture `flag_<code>`; the last three are no countries of a clan. */
export const languageFlagCodes = [
  ...new Set([...countries, ...Object.keys(languageFlags)]),
  'olympics',
  'united-nations',
  'wales',
]

type FlagName = `flag_${string}`

const require = createRequire(import.meta.url)
const read = (code: string) => readFileSync(require.resolve(`flag-icons/flags/4x3/${code}.svg`), 'utf8')

/** Rings for the games of all nations, in the village's colours: no one's emblem. */
const together =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480"><path fill="#fff6e0" d="M0 0h640v480H0z"/><path fill="#f4b25b" d="m320 90 44 92 101 13-74 70 18 100-89-48-89 48 18-100-74-70 101-13z"/></svg>'
const unknown =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480"><path fill="#6a7597" d="M0 0h640v480H0z"/><path fill="none" stroke="#fff6e0" stroke-width="44" stroke-linecap="round" d="M250 180a70 70 0 1 1 100 64q-30 14-30 50M320 366v2"/></svg>'

const underscored = (code: string) => code.replace('-', '_')

/** The flags by picture name, as SVG texts of 4:3. */
export function flags(): Map<FlagName, string> {
  const found = new Map<FlagName, string>([
    ['flag_unk', unknown],
    ['flag_olympics', together],
    ['flag_united_nations', read('un')],
    ['flag_wales', read('gb-wls')],
  ])
  for (const country of countries) found.set(`flag_${country}`, read(country))
  for (const [code, country] of Object.entries(languageFlags)) found.set(`flag_${underscored(code)}`, read(country))
  for (const [code, country] of Object.entries(ambiguous)) found.set(`flag_${code}_lang`, read(country))
  return found
}
