/** The world's end of `src/gallery/tunnel.web.ts`. */
import {once} from 'node:events'
import type {AddressInfo} from 'node:net'
import {WebSocketServer} from 'ws'
import type {TunnelReply, TunnelRequest} from '~/gallery/tunnel.web'
import {ask} from '../../server/server.ts'
import type {World} from '../../server/world.ts'

/**
 * Turns the server's answer into one JSON message. No answer becomes 404, and `cut` becomes status
 * 0, which no HTTP response has. Bytes travel as base64, because JSON cannot hold them.
 */
async function replyTo(world: World, {id, url, method, headers, body}: TunnelRequest): Promise<TunnelReply> {
  const {pathname: path, searchParams: query, host} = new URL(url)
  const read = async () => (body ? JSON.parse(body) : undefined)
  const reply = (await ask(world, {method, path, query, headers: {...headers, host}, read})) ?? {status: 404}
  if (reply === 'cut') return {id, status: 0}
  if (reply.bytes) return {id, status: reply.status ?? 200, base64: Buffer.from(reply.bytes).toString('base64')}
  // `JSON.stringify(undefined)` is undefined, so an answer without a body gets 204 unless it names
  // a status.
  const text = reply.html ?? JSON.stringify(reply.body)
  return {id, status: reply.status ?? (text === undefined ? 204 : 200), text}
}

/**
 * Takes a function because the lane replaces its world for each row while the tunnel stays open.
 * Asking at every message sends each request to the world of that moment.
 */
export async function serveTunnel(currentWorld: () => World) {
  const server = new WebSocketServer({host: '127.0.0.1', port: 0})
  server.on('connection', socket => {
    socket.on('error', () => socket.terminate())
    // Requests are answered side by side, so replies may overtake each other; the `id` in each
    // says which request it belongs to.
    socket.on('message', async data =>
      socket.send(JSON.stringify(await replyTo(currentWorld(), JSON.parse(String(data))))),
    )
  })
  // With port 0 the system picks a free port, which is known only once the server listens.
  await once(server, 'listening')
  return {address: `ws://127.0.0.1:${(server.address() as AddressInfo).port}`, close: () => server.close()}
}
