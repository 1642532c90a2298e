/** The build runs in the oldest browsers that the README names. Its target lowers most syntax, but neither regular expressions nor what browsers bring along. */
import {readdirSync, readFileSync} from 'node:fs'
import {parseAst} from 'vite'
import {expect, test} from 'vitest'

/** Younger than Chrome 111, Firefox 115 or Safari 16.2. Methods of any object are named with a dot only. */
const YOUNG =
  /^(Object|Map)\.groupBy$|^Promise\.(withResolvers|try)$|^Array\.fromAsync$|^AbortSignal\.any$|^URL\.(canParse|parse)$|^RegExp\.escape$|^Iterator\.|\.(isSubsetOf|isSupersetOf|isDisjointFrom|symmetricDifference|isWellFormed|toWellFormed|showPopover|startViewTransition|moveBefore)$/

interface Node {
  readonly type: string
  readonly [name: string]: any
}

function reasonAgainst(node: Node) {
  if (node.type === 'StaticBlock') return 'static {}'
  if (node.type === 'Literal' && node.regex) {
    const {pattern, flags} = node.regex
    return /\(\?<[=!]/.test(pattern) || flags.includes('v') ? `/${pattern}/${flags}` : undefined
  }
  // What is called with `?.` may be missing.
  if (node.type !== 'CallExpression' || node.optional || node.callee.type !== 'MemberExpression') return undefined
  const name = `${node.callee.object.name ?? ''}.${node.callee.property.name}`
  return YOUNG.test(name) ? name : undefined
}

function* tooYoung(node: unknown): Generator<string> {
  if (Array.isArray(node)) for (const each of node) yield* tooYoung(each)
  else if (node && typeof node === 'object') {
    const reason = 'type' in node && reasonAgainst(node as Node)
    if (reason) yield reason
    yield* tooYoung(Object.values(node))
  }
}

test('old browsers understand every script', () => {
  const planted = 'class A { static { Object.groupBy([], a); /(?<=a)b/.test(a); b?.showPopover?.() } }'
  expect([...tooYoung(parseAst(planted))]).toEqual(['static {}', 'Object.groupBy', '/(?<=a)b/'])
  const scripts = readdirSync('dist/assets').filter(name => name.endsWith('.js'))
  expect(scripts.length).toBeGreaterThan(100)
  for (const script of scripts)
    expect([...tooYoung(parseAst(readFileSync(`dist/assets/${script}`, 'utf8')))], script).toEqual([])
})
