/** The tables of all languages, as their files hold them, and what is wrong with them. */
import {readdirSync, readFileSync, writeFileSync} from 'node:fs'
import {basename, join} from 'node:path'
import {languages, type LanguageCode} from '../../src/base/texts/languages.ts'
import {languageTag} from '../../src/base/texts/plural.ts'
import {english as table} from '../../src/texts/english.ts'
import {root} from '../common.mjs'

type Texts = Readonly<Record<string, string>>

const folder = join(root, 'src/texts')
const pathOf = (language: string) => join(folder, `${language}.json`)

export const english: Texts = table
export const translations = readdirSync(folder)
  .filter(file => file.endsWith('.json'))
  .map(file => basename(file, '.json'))
  .toSorted()

const TEXT_LINE = /^ {2}"[^"]+": "(?:[^"\\]|\\.)*"/
/** Translators need not know JSON: a mistake is named by its line, in plain words. */
function parse(language: string, content: string): Texts {
  try {
    return JSON.parse(content)
  } catch {
    const lines = content.trimEnd().split(/\r?\n/)
    const last = lines.length - 2
    const wrong = lines.findIndex(
      (line, at) => at > 0 && at <= last && line.replace(TEXT_LINE, '') !== (at < last ? ',' : ''),
    )
    throw new Error(
      `${language}: line ${wrong + 1} of the file cannot be read: ${lines[wrong]?.trim()}\n` +
        '    A line is "key": "text" with a comma at its end, but for the last. Quotation marks within a text are “ ” or \\".',
    )
  }
}
/** Only what the language's own file holds. */
export const readTexts = (language: string): Texts =>
  translations.includes(language) ? parse(language, readFileSync(pathOf(language), 'utf8')) : {}
/** With the texts of the language that it is built on. */
export function readAllTexts(language: string): Texts {
  const on = languages[language as LanguageCode]?.on
  return {...(on && readTexts(on)), ...readTexts(language)}
}

/** In the order of the English table, without what that has dropped. */
export function writeTexts(language: string, texts: Texts) {
  const ordered = Object.keys(english).flatMap(key => (texts[key] === undefined ? [] : [[key, texts[key]]]))
  writeFileSync(pathOf(language), `${JSON.stringify(Object.fromEntries(ordered), null, 2)}\n`)
}

/** The keys that each English file declares, under its name: `chat`, `roleGroups/checks`. */
export const features: ReadonlyMap<string, readonly string[]> = new Map(
  readdirSync(join(folder, 'en'), {recursive: true, encoding: 'utf8'})
    .filter(path => path.endsWith('.ts'))
    .toSorted()
    .map(path => [
      path.replaceAll('\\', '/').slice(0, -3),
      [...readFileSync(join(folder, 'en', path), 'utf8').matchAll(/^ {2}'?([\w-]+)'?:/gm)].map(([, key]) => key!),
    ]),
)

const PLACE = /\{(\d+)(?:\|([^{}]*))?\}/g
const placesOf = (text: string) => [...new Set([...text.matchAll(PLACE)].map(([, index]) => index))].toSorted().join()
const LABEL = /^(\w+):/

/** As it is read, with the general form of each count. */
const readsAs = (text: string) => text.replace(PLACE, (_, index, list = '') => list.split('|').at(-1) || index)
/** What a question offers to do: with the word of “Cancel” or “Close” on it, the wrong button is pressed. */
const BUTTONS_IN_QUESTIONS = [
  'common_deactivate',
  'common_deselect',
  'common_disable',
  'common_discard',
  'common_unmute',
  'friends_unblock',
  'lobby_invite_withdraw',
]
const sameButtons = (language: string, texts: Texts) =>
  ['common_cancel', 'common_close'].flatMap(other =>
    BUTTONS_IN_QUESTIONS.filter(key => texts[key] && texts[key] === texts[other]).map(
      key => `${language}: ${key} needs another word than ${other}: “${texts[key]}”`,
    ),
  )

function formsOf(language: string) {
  const rules = new Intl.PluralRules(languageTag(language))
  const common = new Set(Array.from({length: 30}, (_, count) => rules.select(count)))
  return {all: rules.resolvedOptions().pluralCategories as string[], hasFew: common.has('few')}
}

function faultOf(key: string, text: string, {all, hasFew}: ReturnType<typeof formsOf>) {
  const original = english[key]
  if (original === undefined) return 'is no English key'
  if (typeof text !== 'string' || !text.trim()) return 'is empty'
  if (placesOf(text) !== placesOf(original)) return `must have the same {…} as “${original}”`
  if (/[{}]/.test(text.replace(PLACE, ''))) return 'has a { or } that belongs to no {…}'
  if (readsAs(text).length > 2.4 * readsAs(original).length + 22)
    return `is too long for “${original}”: is it another's?`
  const countless = new Set(
    [...original.matchAll(PLACE)].flatMap(([, index, list]) => (list && !list.includes('#') ? [index] : [])),
  )
  for (const [place, index, list] of text.matchAll(PLACE)) {
    if (countless.has(index) && (list ?? '#').includes('#'))
      return `repeats a number that stands elsewhere: ${place} should hold words alone`
    if (list === undefined) continue
    const labels = list.split('|').map(form => LABEL.exec(form)?.[1])
    const unknown = labels.find(label => label && !all.includes(label))
    if (unknown) return `has the form "${unknown}", which the language lacks: ${place}`
    if (labels.at(-1)) return `must end with the general form, without a label: ${place}`
    if (hasFew && labels.length === 2 && !labels[0]) return `lacks a form that begins with “few:”: ${place}`
  }
  return undefined
}

/** Each with its key; empty if all is well. */
export function faultsOf(language: string, texts: Texts) {
  const forms = formsOf(language)
  return Object.entries(texts).flatMap(([key, text]) => {
    const fault = faultOf(key, text, forms)
    return fault ? [`${language}: ${key} ${fault}`] : []
  })
}

/** What a language lacks, and what is wrong in its file, which can be brought into order first. */
export function review(language: string, {tidies = false} = {}) {
  try {
    if (tidies) writeTexts(language, readTexts(language))
    const texts = readAllTexts(language)
    return {
      missing: Object.keys(english).filter(key => texts[key] === undefined),
      faults: [...faultsOf(language, readTexts(language)), ...sameButtons(language, texts)],
    }
  } catch (error) {
    return {missing: [], faults: [(error as Error).message]}
  }
}
