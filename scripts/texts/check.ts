/**
 * Fails on a text key that two English files declare, since the later one would silently win, on a `common_*` key outside
 * `common.ts`, where the next feature would not look for it, on texts joined by a bare space, and on a wrong translation.
 * Names what translations lack.
 */
import {readdirSync, readFileSync} from 'node:fs'
import {join} from 'node:path'
import {root} from '../common.mjs'
import {features, review, translations} from './tables.ts'

const faults: string[] = []
const declaredIn = new Map<string, string>()
for (const [feature, keys] of features)
  for (const key of keys) {
    const first = declaredIn.get(key)
    if (first) faults.push(`${key} is declared in both ${first}.ts and ${feature}.ts`)
    if (key.startsWith('common_') && feature !== 'common')
      faults.push(`${key} belongs in common.ts, not in ${feature}.ts`)
    declaredIn.set(key, feature)
  }

const source = join(root, 'src')
for (const path of readdirSync(source, {recursive: true, encoding: 'utf8'}))
  if (/\.tsx?$/.test(path) && /\$\{strings\.[^}]+\} \$\{strings\./.test(readFileSync(join(source, path), 'utf8')))
    faults.push(`src/${path} joins two texts by a space, which some languages do not write: use sentences()`)

/** A new English text is missing in all languages alike: one line for those that lack the same. */
const languagesByLack = new Map<string, string[]>()
for (const language of translations) {
  const {missing, faults: found} = review(language)
  faults.push(...found)
  if (!missing.length) continue
  const lack = `${missing.length}: ${missing.slice(0, 5).join(', ')}${missing.length > 5 ? ' …' : ''}`
  languagesByLack.set(lack, [...(languagesByLack.get(lack) ?? []), language])
}
for (const [lack, languages] of languagesByLack) console.log(`Missing in ${languages.join(', ')}: ${lack}`)
for (const fault of new Set(faults)) console.log(fault)
process.exitCode = faults.length ? 1 : 0
