/** A server is a table of routes; `{name}` in a path is a value. */
import type {IncomingMessage, ServerResponse} from 'node:http'
import {promisify} from 'node:util'
import {gzip} from 'node:zlib'

export interface Request<W = unknown> {
  readonly method: string
  readonly path: string
  readonly params: Readonly<Record<string, string>>
  readonly query: URLSearchParams
  /** Read it with `checked` of `body.ts`. */
  readonly body: unknown
  readonly headers: IncomingMessage['headers']
  readonly world: W
}
/**
 * When several contents are given, `answer` prefers `bytes`, then `html`, then `body`. Bytes need
 * their own Content-Type in `headers`, as they would otherwise go out as JSON.
 */
export interface Reply {
  readonly status?: number
  readonly body?: unknown
  readonly html?: string
  readonly bytes?: Uint8Array
  readonly headers?: Readonly<Record<string, string>>
}
export interface Route<W = any> {
  readonly method: string
  readonly path: string
  handle(request: Request<W>): Promise<Reply | void> | Reply | void
}

export const refuse = (status: number, message: string, data?: unknown): Reply => ({status, body: {message, data}})

interface Compiled {
  readonly route: Route
  readonly pattern: RegExp
}
/**
 * "/a/{id}" becomes `^/a/(?<id>[^/]+)/?$`, and a final `*` takes the rest of the path, slashes
 * included, as `rest`. Dots are escaped first, or the one in the inserted `.*` would be escaped
 * too.
 */
export const compile = (routes: readonly Route[]): readonly Compiled[] =>
  routes.map(route => ({
    route,
    pattern: new RegExp(
      `^${route.path
        .replace(/[.]/g, '\\.')
        .replace(/\{(\w+)\}/g, '(?<$1>[^/]+)')
        .replace(/\*$/, '(?<rest>.*)')}/?$`,
    ),
  }))
/**
 * The first match wins, so a narrow route must stand before a wide one. Values are decoded after
 * matching: "a%2Fb" fills one segment and arrives as "a/b". A malformed escape throws.
 */
export function find(routes: readonly Compiled[], method: string, path: string) {
  for (const {route, pattern} of routes) {
    const match = route.method === method && pattern.exec(path)
    if (match)
      return {
        route,
        params: Object.fromEntries(
          Object.entries(match.groups ?? {}).map(([name, value]) => [name, decodeURIComponent(value)]),
        ),
      }
  }
  return undefined
}

const LARGEST_BODY = 2_000_000
export async function readBody(message: IncomingMessage): Promise<unknown> {
  const parts: Buffer[] = []
  let size = 0
  for await (const part of message) {
    size += part.length
    if (size > LARGEST_BODY) throw new Error('too large')
    parts.push(part)
  }
  // Joined before decoding, since a character of several bytes can be split between two parts. An
  // empty body gives undefined, and broken JSON throws.
  const text = Buffer.concat(parts).toString()
  return text ? JSON.parse(text) : undefined
}

/**
 * Only the start of the type is compared, so a charset after it does no harm.
 */
const COMPRESSIBLE = /^(text|image\/svg|application\/(json|manifest))/
/** Below this, compression saves no packet. */
const SMALLEST_COMPRESSED = 1000

export const compress = promisify(gzip)
export const shouldCompress = (request: IncomingMessage, type: string, size: number) =>
  size >= SMALLEST_COMPRESSED && COMPRESSIBLE.test(type) && /gzip/.test(request.headers['accept-encoding'] ?? '')

export async function answer(request: IncomingMessage, response: ServerResponse, reply: Reply) {
  const {status = 200, body, html, bytes} = reply
  let content = bytes ?? html ?? (body === undefined ? '' : JSON.stringify(body))
  const headers: Record<string, string> = {
    'Content-Type': html === undefined ? 'application/json; charset=utf-8' : 'text/html; charset=utf-8',
    'Cache-Control': 'no-store',
    Vary: 'Accept-Encoding, Origin',
    ...reply.headers,
  }
  // Content that a route has already encoded is not compressed a second time.
  if (!headers['Content-Encoding'] && shouldCompress(request, headers['Content-Type']!, content.length)) {
    content = await compress(content)
    headers['Content-Encoding'] = 'gzip'
  }
  // An empty 200 becomes 204, while any other status is kept without content. A body of null is
  // not empty: it is sent as "null".
  response.writeHead(content.length || status !== 200 ? status : 204, headers).end(content)
}
