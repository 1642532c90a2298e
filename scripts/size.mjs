/** What a player loads before sign-in or home can be used: the page's first script with everything it imports at once. */
import {readFileSync} from 'node:fs'
import {join} from 'node:path'
import {gzipSync} from 'node:zlib'
import {root} from './common.mjs'

const LIMIT_IN_KB = Number(readFileSync(join(root, 'scripts/size-limit.txt'), 'utf8'))
const page = readFileSync(join(root, 'dist/index.html'), 'utf8')
const first = [...page.matchAll(/(?:src|href)="(\/[^"]+\.js)"/g)].map(([, path]) => path)
const seen = new Set()
/**
 * Follows static imports only: the pattern needs a quote right after `from` or `import`, so
 * `import("./x.js")` is not counted. Marking a path as seen before reading it ends import cycles
 * and counts a shared chunk once.
 */
function visit(path) {
  if (seen.has(path)) return
  seen.add(path)
  const code = readFileSync(join(root, 'dist', path), 'utf8')
  for (const [, next] of code.matchAll(/(?:from|import)\s*["']\.\/([^"']+\.js)["']/g)) visit(`/assets/${next}`)
}
first.forEach(visit)
/**
 * Each file is compressed by itself. The exit code compares the unrounded sum: with a limit of
 * 300, 300.4 prints as 300 and still fails.
 */
const size = [...seen].reduce((sum, path) => sum + gzipSync(readFileSync(join(root, 'dist', path))).length, 0) / 1024
console.log(`${Math.round(size)} KB of script before the first screen (limit ${LIMIT_IN_KB} KB)`)
for (const path of seen) console.log(`  ${Math.round(gzipSync(readFileSync(join(root, 'dist', path))).length / 1024)} KB ${path}`)
process.exit(size > LIMIT_IN_KB ? 1 : 0)
