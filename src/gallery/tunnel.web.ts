/**
 * Sends the app's requests to the world over one WebSocket (`tests/gallery/tunnel.ts`). Each row starts the app anew,
 * and its fifty requests over HTTP would cost an automated browser more than rendering the row.
 */
export interface TunnelRequest {
  readonly id: number
  readonly url: string
  readonly method: string
  readonly headers: Readonly<Record<string, string>>
  readonly body: string | undefined
}
export interface TunnelReply {
  readonly id: number
  /** 0 for a broken connection. */
  readonly status: number
  readonly text?: string | undefined
  readonly base64?: string
}

const SERVERS = /^\/(core|auth|games|games-asia|store|world)\//
const httpFetch = globalThis.fetch.bind(globalThis)

function decode(base64: string) {
  const characters = atob(base64)
  const bytes = new Uint8Array(characters.length)
  for (let index = 0; index < bytes.length; index++) bytes[index] = characters.charCodeAt(index)
  return bytes
}

/** Resolves to a replacement for `fetch`. Files and uploads still go over HTTP. */
export async function openTunnel(address: string): Promise<typeof fetch> {
  const socket = new WebSocket(address)
  await new Promise((onopen, onerror) => Object.assign(socket, {onopen, onerror}))
  const waiting = new Map<number, (reply: TunnelReply) => void>()
  let nextId = 0
  socket.onmessage = ({data}) => {
    const reply: TunnelReply = JSON.parse(data)
    waiting.get(reply.id)!(reply)
    waiting.delete(reply.id)
  }

  return async (input, init = {}) => {
    const url = new URL(String(input), location.href)
    const {method = 'GET', body} = init
    const isText = body === undefined || typeof body === 'string'
    if (url.origin !== location.origin || !SERVERS.test(url.pathname) || !isText) return httpFetch(input, init)

    const headers = Object.fromEntries(new Headers(init.headers))
    const request: TunnelRequest = {id: nextId++, url: url.href, method, headers, body}
    socket.send(JSON.stringify(request))
    const reply = await new Promise<TunnelReply>(resolve => waiting.set(request.id, resolve))
    if (!reply.status) throw new TypeError('Failed to fetch')
    return new Response(reply.base64 === undefined ? reply.text : decode(reply.base64), {status: reply.status})
  }
}
