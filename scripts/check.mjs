/** `npm run check`: types, lint, import rules and formatting. */
import {bin, checkNode, installPackages, makeAssets, run} from './common.mjs'

// Each checker works out the shared types again, and two projects are checked at once.
const TSC_FLAGS = ['--checkers', '2']

const checks = [
  ['types of the shared code', 'tsc', '-p', 'tsconfig.json', ...TSC_FLAGS],
  ['types of browser, server and tests', 'tsc', '-p', 'tsconfig.node.json', ...TSC_FLAGS],
  ['lint', 'oxlint', '--quiet'],
  ['import rules', 'node', 'scripts/check-layers.mjs'],
  ['texts', 'tsx', '--tsconfig', 'tsconfig.server.json', 'scripts/texts/check.ts'],
  ['formatting (`npm run format` mends it)', 'oxfmt', '--check'],
]
export const check = () =>
  Promise.all(
    checks.map(async ([name, tool, ...args]) => ({
      name,
      ...(await run(tool === 'node' ? process.execPath : bin(tool), args, {quiet: true})),
    })),
  )

if (process.argv[1]?.endsWith('check.mjs')) {
  checkNode()
  installPackages()
  await makeAssets()
  const results = await check()
  for (const {name, code, output} of results)
    console.log(code ? `✗ ${name}\n${output}` : `✓ ${name}${name === 'texts' ? `\n${output}`.trimEnd() : ''}`)
  process.exit(results.some(({code}) => code) ? 1 : 0)
}
