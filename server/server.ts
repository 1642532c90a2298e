/** One process, one port: the app, its servers and the control interface. */
import {createServer, type IncomingMessage, type Server, type ServerResponse} from 'node:http'
import {setTimeout as wait} from 'node:timers/promises'
import {controlRoutes} from './control.ts'
import {serveFile} from './files.ts'
import {Refusal} from './auth/refusal.ts'
import {answer, compile, find, readBody, refuse, type Reply, type Request} from './http.ts'
import {routes} from './routes.ts'
import type {World} from './world.ts'

type Rest = (request: IncomingMessage, response: ServerResponse) => void
const isLocal = (request: IncomingMessage) => /^(::1|127\.|::ffff:127\.)/.test(request.socket.remoteAddress ?? '')

const served = compile(routes)
const control = compile(controlRoutes)
const CUT = 'cut'
/** All that a server answers while it is being looked after. */
const STATE = '/core/maintenanceMode/serverState'

/** What the world says to a request; `CUT` when the line breaks, nothing when it is for none of the servers. Tests ask here without a network. */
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
    return (await found.route.handle({method, path, params: found.params, query, body, headers, world})) ?? {}
  } catch (error) {
    if (error instanceof Refusal) return refuse(error.status, error.message, error.data)
    console.error(`${method} ${path}`, error)
    return refuse(500, 'The world stumbled')
  }
}

/** `rest` answers what no server knows: the app's files, or the development server. */
export function serve(
  world: World,
  rest: Rest = (request, response) =>
    void serveFile(
      'dist',
      new URL(request.url!, world.address).pathname,
      response,
      /gzip/.test(request.headers['accept-encoding'] ?? ''),
    ),
): Server {
  return createServer(async (request, response) => {
    try {
      const {pathname: path, searchParams: query} = new URL(request.url!, 'http://world')
      const {method = 'GET', headers} = request
      if (path.startsWith('/world') && !isLocal(request))
        return answer(response, refuse(403, 'Only this machine may ask'))
      const reply = await ask(world, {method, path, query, headers, read: () => readBody(request)})
      if (reply === CUT) request.socket.destroy()
      else if (reply) answer(response, reply)
      else rest(request, response)
    } catch (error) {
      console.error(`${request.method} ${request.url}`, error)
      if (!response.headersSent) answer(response, refuse(400, 'The world does not understand this address'))
    }
  })
}

/** Resolves once the world can be visited; port 0 takes any free one. */
export async function open(world: World, port: number, rest?: Rest) {
  const {openDoors} = await import('./games/sockets.ts')
  const server = serve(world, rest)
  const closeDoors = openDoors(world, server)
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, resolve))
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
