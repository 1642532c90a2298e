/** Started by `npm start`: the app and its world at one address. */
import {spawn} from 'node:child_process'
import type {Server} from 'node:http'
import {networkInterfaces} from 'node:os'
import {parseArgs} from 'node:util'
import {playedRoles} from './games/roles/cast.ts'
import {open, type Rest} from './server.ts'
import {World} from './world.ts'

/**
 * An option not listed here makes parseArgs throw, before any world exists. Values arrive as text
 * or true, so numbers are converted further down.
 */
const {values} = parseArgs({
  options: {
    port: {type: 'string', default: '8080'},
    seed: {type: 'string'},
    role: {type: 'string'},
    fast: {type: 'boolean'},
    'no-open': {type: 'boolean'},
    host: {type: 'boolean'},
    'allow-origin': {type: 'string'},
    dev: {type: 'boolean'},
  },
})
// Checked before the world is made, so a mistyped role ends the start with code 2 and no port is
// opened.
if (values.role !== undefined && !playedRoles.includes(values.role)) {
  console.error(
    `There is no role "${values.role}" to play. These are the roles:\n\n${playedRoles.toSorted().join(', ')}`,
  )
  process.exit(2)
}
const port = Number(values.port)
/**
 * A missing seed must stay undefined: Number(undefined) is NaN, which would keep World from
 * choosing its own default.
 */
const world = new World({
  seed: values.seed === undefined ? undefined : Number(values.seed),
  fast: values.fast,
  role: values.role,
})
if (values['allow-origin']) world.allowedOrigin = new URL(values['allow-origin']).origin

/** While developing, the page reloads on change: through the same port, so that several can run. */
async function develop(server: Server): Promise<Rest> {
  // Loaded here rather than at the top, so that a start without --dev does not need Vite.
  const {createServer} = await import('vite')
  // In middleware mode Vite opens no port of its own; its reload socket listens for upgrades on
  // the given server.
  const vite = await createServer({server: {middlewareMode: true, hmr: {server}}, appType: 'spa', logLevel: 'warn'})
  return (request, response) => vite.middlewares(request, response)
}

/**
 * The first IPv4 address that is not loopback, or undefined when the machine has none.
 */
const networkAddress = () =>
  Object.values(networkInterfaces())
    .flat()
    .find(each => each?.family === 'IPv4' && !each.internal)?.address

function show(address: string) {
  const [command, ...args] =
    process.platform === 'darwin'
      ? ['open', address]
      : process.platform === 'win32'
        ? ['cmd', '/c', 'start', address]
        : ['xdg-open', address]
  // On Linux without a display there is no browser window to open. The empty error listener
  // matters: a missing command would otherwise raise an uncaught error.
  if (process.platform !== 'linux' || process.env.DISPLAY || process.env.WAYLAND_DISPLAY)
    spawn(command!, args, {stdio: 'ignore', detached: true})
      .on('error', () => {})
      .unref()
}

try {
  let app: Rest | undefined
  const {address, server, close} = await open(world, port, {
    rest: values.dev ? (request, response) => app?.(request, response) : undefined,
    onNetwork: values.host,
  })
  // Vite needs the server that open creates, so the rest handler above looks up app at each
  // request instead of taking it now.
  if (values.dev) app = await develop(server)
  world.isOnNetwork = !!values.host
  if (values.host) world.address = address.replace('localhost', networkAddress() ?? 'localhost')
  console.log(`\n  Brindlemoor is awake at ${world.address}`)
  if (values.host) console.log('  Anybody on this network can sign in to its accounts.')
  console.log(`  The e-mails it sends are at ${address}/world/inbox\n\n  Ctrl-C puts it to sleep.\n`)
  if (!values['no-open'] && !process.env.CI) show(world.address)
  // Games and residents run on timers, outside any request. A fault in one of them must not take all accounts along.
  process.on('uncaughtException', error => console.error('The world stumbled', error))
  for (const signal of ['SIGINT', 'SIGTERM'] as const)
    process.on(signal, () => {
      void close().then(() => process.exit(0))
    })
} catch (error) {
  // Only a taken port gets the friendly hint; other failures keep their stack trace.
  if ((error as {code?: string}).code !== 'EADDRINUSE') throw error
  console.error(`Port ${port} is taken. Try another one: npm start -- --port ${port + 1}`)
  process.exit(1)
}
