/** `npm test`: checks, unit tests, builds, and a walk through the running app. Ends with `N passed, N failed`. */
import {mkdirSync, readFileSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {check} from './check.mjs'
import {bin, buildApp, checkNode, installPackages, makeAssets, root, run} from './common.mjs'

checkNode()
installPackages()
await makeAssets()

let passed = 0
let failed = 0
const began = Date.now()
function count(name, ok, output = '') {
  if (ok) passed++
  else failed++
  console.log(ok ? `✓ ${name}` : `✗ ${name}\n${output}`)
}
const step = async (name, work) => {
  const {code, output} = await work
  count(name, code === 0, output)
}

/** Vitest prints as it goes; its report tells the counts. */
const fieldNotes = join(root, '.cache/field-notes')
async function tests(name, ...args) {
  const report = join(root, '.cache', `${name}.json`)
  mkdirSync(join(root, '.cache'), {recursive: true})
  rmSync(report, {force: true})
  const {code} = await run(
    bin('vitest'),
    ['run', '--reporter=default', '--reporter=json', `--outputFile.json=${report}`, ...args],
    {env: {CI: 'true', FIELD_NOTES: fieldNotes}},
  )
  try {
    const results = JSON.parse(readFileSync(report, 'utf8'))
    passed += results.numPassedTests
    // A file that does not load has no tests, and has failed all the same.
    const broken = results.testResults.filter(
      file => file.status === 'failed' && !file.assertionResults.some(({status}) => status === 'failed'),
    ).length
    failed += results.numFailedTests + broken || (code ? 1 : 0)
  } catch {
    count(`${name}: no report`, false)
  }
}

rmSync(fieldNotes, {recursive: true, force: true})
mkdirSync(fieldNotes, {recursive: true})
for (const {name, code, output} of await check()) count(name, code === 0, output)
await makeAssets('--phones')
// Metro is slow with a cold cache, so it works while the unit tests run.
const phoneBundles = run('npm', ['run', 'bundle:phones'], {quiet: true})
await tests('unit')
await step('the browser app is built', buildApp())
await step('the bundles of both phones are built', phoneBundles)
const BROWSER = ['--config', 'tests/vitest.config.ts']
// Each gallery fills all cores by itself: beside them the other tests would only measure the machine.
const GALLERIES = ['tests/gallery.test.ts', 'tests/phoneGallery.test.ts']
await tests('browser', ...BROWSER, ...GALLERIES.flatMap(file => ['--exclude', file]))
await tests('galleries', ...BROWSER, '--no-file-parallelism', ...GALLERIES)

console.log(`\n${Math.round((Date.now() - began) / 1000)} s`)
console.log(`${passed} passed, ${failed} failed`)
process.exit(failed ? 1 : 0)
