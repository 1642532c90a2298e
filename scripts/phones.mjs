/** Runs Expo's command line after making the phones' assets: `node scripts/phones.mjs run:android`. */
import {bin, checkNode, installPackages, makeAssets, run} from './common.mjs'
import './settings.mjs'

const args = process.argv.slice(2)
checkNode()
installPackages()
await makeAssets('--phones')
// A bundle is made from what is installed; only a native build needs the network.
const offline = args[0].startsWith('export') && {EXPO_OFFLINE: '1', CI: '1'}
const expo = async (...command) => (await run(bin('expo'), command, {env: {EXPO_NO_TELEMETRY: '1', ...offline}})).code
const [, system] = /^run:(.*)$/.exec(args[0]) ?? []
// Expo generates the native project once only; later settings would have no effect.
const failure = system && (await expo('prebuild', '--platform', system, '--no-clean'))
process.exit(failure || (await expo(...args)))
