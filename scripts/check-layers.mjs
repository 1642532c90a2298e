/** Holds the import rules of `src/`: a file imports its own kind or a lower one. `import()` may reach upward. */
import {readdirSync, readFileSync} from 'node:fs'
import {join, posix} from 'node:path'
import {root} from './common.mjs'

const named = names => new RegExp(`/(${names})(/|(\\.web)?\\.ts$)`)
/** From the lowest. A file that matches none counts as the highest kind that it imports. */
const KINDS = [
  ['base', /^src\/(base|platform|texts)\//],
  ['records', named('records|protocol|dialogIds')],
  ['api', named('api|send|storage')],
  ['state', named('state')],
  ['operations', named('operations|events')],
  ['views', /\/(views|screens|dialogs|components)(\/|\.ts$)|\.tsx$/],
  ['app', /^src\/app\//],
  ['server', /^server\//],
]
/** Tests and the developers' pages may import anything. */
const EXEMPT = /\.test\.tsx?$|\/showroom\/|\/gallery(\/|\.tsx?$)/
const IMPORT = /^(?:import|export) (type )?(?:[^'=]*? from )?'([~.][^']*)'/gm

const files = readdirSync(join(root, 'src'), {recursive: true})
  .map(path => `src/${path.replaceAll('\\', '/')}`)
  .filter(path => /\.tsx?$/.test(path))
const known = new Set(files)

function resolve(from, specifier) {
  const path = specifier.startsWith('~/') ? `src/${specifier.slice(2)}` : posix.join(posix.dirname(from), specifier)
  if (path.startsWith('server/')) return path
  return ['', '.ts', '.tsx'].map(ending => path + ending).find(candidate => known.has(candidate))
}

const imports = new Map(
  files.map(file => [
    file,
    [...readFileSync(join(root, file), 'utf8').matchAll(IMPORT)]
      .map(([, isType, specifier]) => ({isType, target: resolve(file, specifier)}))
      .filter(({target}) => target),
  ]),
)

function declaredKind(file) {
  if (KINDS[0][1].test(file)) return 0
  // A role's `state.ts` also declares its abilities, which are operations.
  if (/^src\/game\/roles\/[^/]+\/state\.ts$/.test(file)) return KINDS.findIndex(([name]) => name === 'operations')
  // The feature's own folder says nothing about the kind: `src/events/` is a feature.
  const withinFeature = file.replace(/^src\/(?!app\/)[^/]+/, '')
  return KINDS.findLastIndex(([, pattern]) => pattern.test(withinFeature))
}

const kinds = new Map()
function kindOf(file) {
  if (kinds.has(file)) return kinds.get(file)
  const declared = declaredKind(file)
  kinds.set(file, declared < 0 ? 1 : declared)
  if (declared < 0) {
    const values = imports.get(file).filter(({isType}) => !isType)
    kinds.set(file, Math.max(1, ...values.map(({target}) => kindOf(target))))
  }
  return kinds.get(file)
}

const VIEWS = KINDS.findIndex(([name]) => name === 'views')
const problems = []
for (const file of files.filter(file => !EXEMPT.test(file))) {
  const highest = declaredKind(file) < 0 ? VIEWS : declaredKind(file)
  for (const {isType, target} of imports.get(file)) {
    const kind = isType && highest > 0 ? declaredKind(target) : kindOf(target)
    if (kind > highest) problems.push(`${file} (${KINDS[highest][0]}) imports ${target} (${KINDS[kind][0]})`)
  }
}
for (const problem of problems) console.log(problem)
process.exit(problems.length ? 1 : 0)
