/**
 * Fails on a text key that two files of a language declare, since the later one would silently win, and on a `common_*`
 * key outside `common.ts`, where the next feature would not look for it.
 */
import {readdirSync, readFileSync} from 'node:fs'
import {join} from 'node:path'
import {root} from './common.mjs'

const folder = join(root, 'src/texts')
const declaredIn = new Map()
for (const path of readdirSync(folder, {recursive: true}).map(path => path.replaceAll('\\', '/'))) {
  const language = /^([^/]+)\/.*\.ts$/.exec(path)?.[1]
  if (!language) continue
  for (const [, key] of readFileSync(join(folder, path), 'utf8').matchAll(/^ {2}'?([\w-]+)'?:/gm)) {
    const first = declaredIn.get(`${language} ${key}`)
    if (first) {
      console.log(`${key} is declared in both ${first} and ${path}`)
      process.exitCode = 1
    }
    if (key.startsWith('common_') && path !== `${language}/common.ts`) {
      console.log(`${key} belongs in ${language}/common.ts, not in ${path}`)
      process.exitCode = 1
    }
    declaredIn.set(`${language} ${key}`, path)
  }
}
