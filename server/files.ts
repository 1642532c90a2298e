/** The built app's files: compressed once, and never sent again while the browser's copy is current. */
import {readFile, stat} from 'node:fs/promises'
import type {IncomingMessage, ServerResponse} from 'node:http'
import {extname, join, normalize} from 'node:path'
import {compress, shouldCompress} from './http.ts'

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.mp3': 'audio/mpeg',
  '.woff2': 'font/woff2',
  '.ico': 'image/x-icon',
  '.webmanifest': 'application/manifest+json',
}
const compressed = new Map<string, {readonly version: string; readonly bytes: Buffer}>()

async function compressedFile(file: string, version: string) {
  if (compressed.get(file)?.version !== version)
    compressed.set(file, {version, bytes: await compress(await readFile(file))})
  return compressed.get(file)!.bytes
}

function cachingOf(path: string, type: string, isImmutable: boolean) {
  if (type.startsWith('text/html')) return 'no-cache'
  // These names carry a fingerprint. Pictures and sounds are used at once and checked in the background.
  return isImmutable || path.startsWith('/assets/')
    ? 'public, max-age=31536000, immutable'
    : 'max-age=0, stale-while-revalidate=2592000'
}

/** Rejects for a path that cannot be decoded. A path without an extension is the app's page. */
export const serveFiles =
  (root: string, {isImmutable = false} = {}) =>
  async (request: IncomingMessage, response: ServerResponse) => {
    const path = decodeURIComponent(new URL(request.url!, 'http://world').pathname)
    const inside = normalize(path).replace(/^([/\\]|\.\.)+/, '')
    const file = join(root, extname(inside) ? inside : 'index.html')
    const found = await stat(file).catch(() => undefined)
    if (!found?.isFile()) {
      response.writeHead(404).end()
      return
    }
    const type = TYPES[extname(file)] ?? 'application/octet-stream'
    const version = `W/"${found.size}-${found.mtimeMs}"`
    const headers = {
      'Content-Type': type,
      'Cache-Control': cachingOf(path, type, isImmutable),
      ETag: version,
      Vary: 'Accept-Encoding',
    }
    if (request.headers['if-none-match'] === version) {
      response.writeHead(304, headers).end()
    } else if (shouldCompress(request, type, found.size)) {
      const bytes = await compressedFile(file, version)
      response.writeHead(200, {...headers, 'Content-Encoding': 'gzip'}).end(bytes)
    } else {
      const bytes = await readFile(file)
      response.writeHead(200, headers).end(bytes)
    }
  }
