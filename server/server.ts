/** One process, one port: the app, its servers and the control interface. */
import {createServer, type IncomingMessage, type Server, type ServerResponse} from 'node:http'
import type {Socket} from 'node:net'
import {setTimeout as wait} from 'node:timers/promises'
import {corsHeaders, refuseControl, refuseForeign} from './access.ts'
import {controlRoutes} from './control.ts'
import {serveFiles} from './files.ts'
import {Refusal} from './auth/refusal.ts'
import {answer, compile, find, readBody, refuse, type Reply, type Request} from './http.ts'
import {answerInOtherWords} from './otherWords.ts'
import {routes} from './routes.ts'
import type {World} from './world.ts'

export type Rest = (request: IncomingMessage, response: ServerResponse) => void | Promise<void>

const served = compile(routes)
const control = compile(controlRoutes)
const CUT = 'cut'
/** All that a server answers during maintenance. */
const STATE = '/core/maintenanceMode/serverState'

/** The reply to a request; `CUT` to break the connection, undefined when it is for none of the servers. Tests call it without a network. */
export async function ask(
  world: World,
  {method, path, query, headers, read}: Omit<Request, 'params' | 'body' | 'world'> & {read(): Promise<unknown>},
): Promise<Reply | typeof CUT | undefined> {
  const controlling = path.startsWith('/world')
  const found = find(controlling ? control : served, method, path)
  if (!controlling) {
    if (found) world.requests.push(`${method} ${path}`)
    const planned = world.planned.find(next => (!next.method || next.method === method) && next.path === path)
    if (planned) {
      if (--planned.times < 1) world.planned.splice(world.planned.indexOf(planned), 1)
      if (planned.delayMs) await wait(planned.delayMs)
      if (planned.status === 0) return CUT
      const {status, body} = planned
      if (status !== undefined || body !== undefined)
        return typeof body === 'string' ? {status, html: body} : {status, body}
    }
  }
  if (world.maintenance && path !== STATE && /^\/(core|auth|games|games-asia)\//.test(path))
    return refuse(503, 'Maintenance mode')
  if (!found)
    return /^\/(core|auth|games|games-asia|world)\//.test(path)
      ? refuse(404, `Nothing answers ${method} ${path}`)
      : undefined
  let body: unknown
  try {
    body = await read()
  } catch {
    return refuse(400, 'The request is not JSON')
  }
  try {
    const reply = (await found.route.handle({method, path, params: found.params, query, body, headers, world})) ?? {}
    return world.otherWords && !controlling ? answerInOtherWords(reply) : reply
  } catch (error) {
    if (error instanceof Refusal) return refuse(error.status, error.message, error.data)
    console.error(`${method} ${path}`, error)
    return refuse(500, 'The world stumbled')
  }
}

async function respond(world: World, rest: Rest, request: IncomingMessage, response: ServerResponse) {
  const {pathname: path, searchParams: query} = new URL(request.url!, 'http://world')
  const {method = 'GET', headers} = request
  const refusal =
    refuseForeign(request, world.allowedOrigin) ?? (path.startsWith('/world') ? refuseControl(request) : undefined)
  if (refusal) return answer(request, response, refusal)

  for (const [name, value] of Object.entries(corsHeaders(request, world.allowedOrigin))) response.setHeader(name, value)
  if (method === 'OPTIONS') return answer(request, response, {status: 204})

  const reply = await ask(world, {method, path, query, headers, read: () => readBody(request)})
  if (reply === CUT) request.socket.destroy()
  else if (reply) await answer(request, response, {...reply, body: world.readdress(reply.body, headers.host)})
  else await rest(request, response)
}

const LONGEST_HANDSHAKE_IN_MS = 10_000

/** Runs before the game servers and the development server see an upgrade. Each of them ignores the paths of the others. */
function guardUpgrade(world: World, request: IncomingMessage, socket: Socket) {
  // Node takes its own listener off an upgraded socket, and an error without one ends the process.
  socket.on('error', () => socket.destroy())
  if (refuseForeign(request, world.allowedOrigin)) socket.destroy()
  setTimeout(() => {
    if (socket.bytesWritten === 0) socket.destroy()
  }, LONGEST_HANDSHAKE_IN_MS).unref()
}

function serve(world: World, rest: Rest): Server {
  return createServer((request, response) =>
    respond(world, rest, request, response).catch(error => {
      if (!(error instanceof URIError)) console.error(`${request.method} ${request.url}`, error)
      if (response.headersSent) response.destroy()
      else response.writeHead(400, {'Content-Type': 'text/plain'}).end('The world does not understand this request')
    }),
  ).on('upgrade', (request, socket) => guardUpgrade(world, request, socket as Socket))
}

interface OpenOptions {
  /** Answers what no server knows: the app's files, or the development server. */
  readonly rest?: Rest
  /** Listens on every interface, not on loopback alone. */
  readonly onNetwork?: boolean
}

/** Resolves once the world can be visited; port 0 takes any free one. */
export async function open(world: World, port: number, {rest = serveFiles('dist'), onNetwork}: OpenOptions = {}) {
  const {openDoors} = await import('./games/sockets.ts')
  const server = serve(world, rest)
  const closeDoors = openDoors(world, server)
  await new Promise<void>((resolve, reject) =>
    server.once('error', reject).listen({port, host: onNetwork ? undefined : '127.0.0.1'}, resolve),
  )
  world.address = `http://localhost:${(server.address() as {port: number}).port}`
  return {
    address: world.address,
    server,
    close: () =>
      new Promise<void>(resolve => {
        closeDoors()
        server.close(() => resolve())
        server.closeAllConnections()
      }),
  }
}
