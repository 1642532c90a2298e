/** `npm run texts`: what the translations lack, and a way to fill it in. */
import {mkdirSync, readFileSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
import {root} from '../common.mjs'
import {english, faultsOf, features, readAllTexts, readTexts, review, translations, writeTexts} from './tables.ts'

const HELP = `npm run texts                          say what is wrong or missing in any language, and bring the files into order
npm run texts -- ru                    what each feature lacks in Russian
npm run texts -- ru chat clans         the English texts that these features lack in Russian, numbered
npm run texts -- ru chat --all         all texts of the feature in both languages, numbered
npm run texts -- ru --find "word"      all texts with a word, in either language, numbered
npm run texts -- ru put FILE           take texts from a file with lines such as "12 Привет"; "\\n" is a line break`

/** The numbers as they were last shown: they stay right when the English table has changed since. */
const NUMBERS = join(root, '.cache/text-numbers.json')
const keys = Object.keys(english)
/**
 * Keeps a text on one line, as `put` reads its file line by line and turns `\n` back into a line
 * break.
 */
const line = (text: string) => text.replaceAll('\n', '\\n')

/**
 * Saves the whole key table, not just the keys shown, because a number is the key's index in that
 * table. `put` looks the numbers up there later.
 */
function list(shown: readonly string[], texts?: ReturnType<typeof readTexts>) {
  mkdirSync(join(root, '.cache'), {recursive: true})
  writeFileSync(NUMBERS, JSON.stringify(keys))
  return shown.flatMap(key => [
    `${keys.indexOf(key)} ${key} = ${line(english[key]!)}`,
    ...(texts ? [`    ${line(texts[key] ?? '')}`] : []),
  ])
}

/**
 * Takes each line by itself: good texts are written even when others are refused, and any refusal
 * sets the exit code to 1. A line may begin with a number or with the key itself: `12 Привет` goes
 * to the saved key at index 12.
 */
function put(language: string, file: string) {
  const numbered: readonly string[] = JSON.parse(readFileSync(NUMBERS, 'utf8'))
  const added: Record<string, string> = {}
  const refused: string[] = []
  for (const each of readFileSync(file, 'utf8').split('\n').filter(Boolean)) {
    // A line without a text leaves the name empty, and a number past the end of the saved list
    // finds no key. Both are reported as not understood.
    const [, name = '', text = ''] = /^(\S+) (.+)$/.exec(each) ?? []
    const key = /^\d+$/.test(name) ? numbered[Number(name)] : name
    const faults = key ? faultsOf(language, {[key]: text.replaceAll('\\n', '\n')}) : [`not understood: ${each}`]
    if (key && !faults.length) added[key] = text.replaceAll('\\n', '\n')
    refused.push(...faults)
  }
  // The new texts come last, so they replace those already in the language's files.
  writeTexts(language, {...readTexts(language), ...added})
  process.exitCode = refused.length ? 1 : 0
  return [...refused, `${Object.keys(added).length} texts taken, ${refused.length} refused`]
}

/**
 * Only faults set the exit code; missing texts are just counted. The set prints a fault that
 * several languages share once.
 */
function reviewAll() {
  const findings = translations.flatMap(language => {
    const {missing, faults} = review(language, {tidies: true})
    if (faults.length) process.exitCode = 1
    return missing.length ? [`${language}: ${missing.length} missing`, ...faults] : faults
  })
  return findings.length ? [...new Set(findings)] : ['No language lacks a text, and no text has a fault.']
}

/**
 * The order of the tests matters: `put` and `--find` count only directly after the language, and
 * whatever gets past them is read as names of features.
 */
function answer([language, ...args]: readonly string[]): readonly string[] {
  if (!language) return reviewAll()
  if (language.startsWith('-')) return [HELP]
  const [first, second = ''] = args
  if (first === 'put') return put(language, second)

  const texts = readAllTexts(language)
  if (first === '--find') {
    const has = (text = '') => text.toLowerCase().includes(second.toLowerCase())
    return list(
      keys.filter(key => has(english[key]) || has(texts[key])),
      texts,
    )
  }
  const isMissing = (key: string) => texts[key] === undefined
  const names = args.filter(name => name !== '--all')
  // Must come before the lookup of `own`, which relies on every name being known. It also catches
  // a mistyped option such as `--al`.
  const unknown = names.find(name => !features.has(name))
  if (unknown) return [`There is no feature "${unknown}": ${[...features.keys()].join(', ')}`]
  // Without a feature there are only counts, even if `--all` is given.
  if (!names.length)
    return [...features].map(([name, own]) => `${name}: ${own.filter(isMissing).length} of ${own.length} missing`)
  const own = names.flatMap(name => features.get(name)!)
  return args.includes('--all') ? list(own, texts) : list(own.filter(isMissing))
}
console.log(answer(process.argv.slice(2)).join('\n'))
