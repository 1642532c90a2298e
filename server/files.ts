/** The built app: files from `dist`, compressed once, kept by the browser when their name carries a fingerprint. */
import {existsSync} from 'node:fs'
import {readFile} from 'node:fs/promises'
import type {ServerResponse} from 'node:http'
import {extname, join, normalize} from 'node:path'
import {promisify} from 'node:util'
import {gzip} from 'node:zlib'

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
const compressible = /^(text|image\/svg|application\/(json|manifest))/
const packed = new Map<string, Buffer>()

export async function serveFile(root: string, path: string, response: ServerResponse, acceptsGzip: boolean) {
  const inside = normalize(decodeURIComponent(path)).replace(/^([/\\]|\.\.)+/, '')
  const asked = join(root, inside)
  const file = extname(inside) ? asked : join(root, 'index.html')
  if (!existsSync(file)) {
    response.writeHead(404).end()
    return
  }
  const type = TYPES[extname(file)] ?? 'application/octet-stream'
  const headers: Record<string, string> = {
    'Content-Type': type,
    'Cache-Control': inside.startsWith('assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
  }
  if (!acceptsGzip || !compressible.test(type)) {
    response.writeHead(200, headers).end(await readFile(file))
    return
  }
  if (!packed.has(file)) packed.set(file, await promisify(gzip)(await readFile(file)))
  response.writeHead(200, {...headers, 'Content-Encoding': 'gzip', Vary: 'Accept-Encoding'}).end(packed.get(file))
}
