/** `npm start` and `npm run dev`: sets up what is missing, then serves the app and the local world from one address. */
import {spawn} from 'node:child_process'
import {buildApp, checkNode, installPackages, makeAssets, root} from './common.mjs'

const HELP = `npm start -- [options]

  --port N            the port of the app and its world (8080)
  --fast              ten times as fast, for tests
  --seed N            deals the same games again
  --role ID           deals you that role in every game: witch, aura-seer, …
  --no-open           leaves the browser closed
  --host              opens the world to your network, for trying it on a phone
  --allow-origin URL  lets a build that is served from there use this world`

const args = process.argv.slice(2)
const dev = args.includes('--dev')
const NUMBER = {name: 'a number', pattern: /^\d+$/}
const ADDRESS = {name: 'an address such as http://localhost:3000', pattern: /^https?:\/\/[\w.-]+(:\d+)?\/?$/}
/** Each option with the value that it takes. */
const known = {
  '--port': NUMBER,
  '--seed': NUMBER,
  '--role': {name: 'the id of a role, such as witch or aura-seer', pattern: /^\w/},
  '--allow-origin': ADDRESS,
  '--fast': false,
  '--no-open': false,
  '--host': false,
  '--dev': false,
}
if (args.includes('--help')) {
  console.log(HELP)
  process.exit(0)
}
for (let i = 0; i < args.length; i++) {
  const value = known[args[i]]
  if (value === undefined || (value && !value.pattern.test(args[++i] ?? ''))) {
    console.error(
      `${value === undefined ? `Unknown option ${args[i]}` : `${args[i - 1]} takes ${value.name}`}\n\n${HELP}`,
    )
    process.exit(2)
  }
}

checkNode()
installPackages()
if (dev) await makeAssets()
else {
  console.log('Building the app…')
  const {code, output} = await buildApp()
  if (code !== 0) {
    console.error(output)
    process.exit(1)
  }
}

const world = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', ...args], {
  cwd: root,
  stdio: 'inherit',
  env: {...process.env, NODE_ENV: dev ? 'development' : 'production', TSX_TSCONFIG_PATH: 'tsconfig.server.json'},
})
// Ctrl-C reaches the world too, which closes its connections; this process ends with it.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => world.kill(signal))
world.on('close', code => process.exit(code ?? 0))
