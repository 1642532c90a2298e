/** Who may talk to the world. It signs anybody in, so no other site and no other host name may reach it. */
import type {IncomingMessage} from 'node:http'
import {isIP} from 'node:net'
import {refuse, type Reply} from './http.ts'

const isLoopback = ({socket}: IncomingMessage) => /^(::1|127\.|::ffff:127\.)/.test(socket.remoteAddress ?? '')
const isSameOrigin = ({headers: {origin, host}}: IncomingMessage) => origin === undefined || origin === `http://${host}`

/** Any other name could have been pointed at this machine by a foreign site (DNS rebinding). */
function isOwnHost({headers}: IncomingMessage) {
  const name = (headers.host ?? '').replace(/:\d+$/, '').replace(/^\[(.*)\]$/, '$1')
  return name === 'localhost' || isIP(name) !== 0
}

/** The refusal for a request or socket from elsewhere; nothing when it may pass. */
export function refuseForeign(request: IncomingMessage, allowedOrigin: string | undefined): Reply | undefined {
  if (!isOwnHost(request)) return refuse(403, 'Use localhost or an IP address')
  if (!isSameOrigin(request) && request.headers.origin !== allowedOrigin)
    return refuse(403, 'Pages of another origin may not ask')
  return undefined
}

/** `/world` is stricter. A page cannot send JSON to another origin without a preflight, and none is granted here. */
export function refuseControl(request: IncomingMessage): Reply | undefined {
  if (!isLoopback(request) || !isSameOrigin(request)) return refuse(403, 'Only this machine may ask')
  if (request.method !== 'GET' && !request.headers['content-type']?.startsWith('application/json'))
    return refuse(415, 'Send Content-Type: application/json')
  return undefined
}

/** For a build of the app that is served from the allowed origin. */
export function corsHeaders({headers}: IncomingMessage, allowedOrigin: string | undefined): Record<string, string> {
  if (!allowedOrigin || headers.origin !== allowedOrigin) return {}
  return {
    'Access-Control-Allow-Origin': allowedOrigin,
    'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE',
    'Access-Control-Allow-Headers': headers['access-control-request-headers'] ?? '',
    'Access-Control-Max-Age': '600',
  }
}
