/** Runs one of the project's tools after installing what is missing: `node scripts/run.mjs vite build`. */
import {bin, checkNode, installPackages, makeAssets, run} from './common.mjs'

const [tool, ...args] = process.argv.slice(2)
checkNode()
installPackages()
if (tool === 'vite' || args.some(arg => /^tests\/(gallery|evening)\//.test(arg))) await makeAssets()
process.exit((await run(tool === 'node' ? process.execPath : bin(tool), args)).code)
