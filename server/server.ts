/** One process, one port: the app, its servers and the control interface. */
import {createServer, type IncomingMessage, type Server, type ServerResponse} from 'node:http'
import {setTimeout as wait} from 'node:timers/promises'
import {controlRoutes} from './control.ts'
import {serveFile} from './files.ts'
import {answer, compile, find, readBody, refuse} from './http.ts'
import {routes} from './routes.ts'
import type {World} from './world.ts'

type Rest = (request: IncomingMessage, response: ServerResponse) => void
const isLocal = (request: IncomingMessage) => /^(::1|127\.|::ffff:127\.)/.test(request.socket.remoteAddress ?? '')

/** `rest` answers what no server knows: the app's files, or the development server. */
export function serve(world: World, rest: Rest = (request, response) => void serveFile('dist', new URL(request.url!, world.address).pathname, response, /gzip/.test(request.headers['accept-encoding'] ?? ''))): Server {
  const served = compile(routes), control = compile(controlRoutes)
  return createServer(async (request, response) => {
    const {pathname: path, searchParams: query} = new URL(request.url!, 'http://world'), method = request.method ?? 'GET'
    try {
      const controlling = path.startsWith('/world')
      if (controlling && !isLocal(request)) return answer(response, refuse(403, 'Only this machine may ask'))
      const found = find(controlling ? control : served, method, path)
      if (!controlling && found) world.requests.push(`${method} ${path}`)

      const planned = world.planned.find(next => (!next.method || next.method === method) && next.path === path)
      if (planned && !controlling) {
        if (--planned.times < 1) world.planned.splice(world.planned.indexOf(planned), 1)
        if (planned.delayMs) await wait(planned.delayMs)
        if (planned.status === 0) return void request.socket.destroy()
        if (planned.status !== undefined || planned.body !== undefined) {
          return typeof planned.body === 'string' ? answer(response, {status: planned.status, html: planned.body}) : answer(response, planned)
        }
      }
      if (!found) {
        if (/^\/(core|auth|games|games-asia|world)\//.test(path)) return answer(response, refuse(404, `Nothing answers ${method} ${path}`))
        return rest(request, response)
      }
      let body: unknown
      try { body = await readBody(request) } catch { return answer(response, refuse(400, 'The request is not JSON')) }
      answer(response, await found.route.handle({method, path, params: found.params, query, body, headers: request.headers, world}))
    } catch (error) {
      console.error(`${method} ${path}`, error)
      if (!response.headersSent) answer(response, refuse(500, 'The world stumbled'))
    }
  })
}

/** Resolves once the world can be visited; port 0 takes any free one. */
export async function open(world: World, port: number, rest?: Rest) {
  const server = serve(world, rest)
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, resolve))
  world.address = `http://localhost:${(server.address() as {port: number}).port}`
  return {address: world.address, server, close: () => new Promise<void>(resolve => { server.close(() => resolve()); server.closeAllConnections() })}
}
