/** The world behind HTTP/2, on a line that can go dead. */
import {generateKeyPairSync, sign} from 'node:crypto'
import {once} from 'node:events'
import type {Server} from 'node:http'
import {createSecureServer} from 'node:http2'
import {type AddressInfo, connect, createServer} from 'node:net'
import {pipeline} from 'node:stream'
import {setTimeout as wait} from 'node:timers/promises'

/** A value as certificates hold it: its type, its length and its content. */
function der(type: number, ...parts: readonly Uint8Array[]) {
  const content = Buffer.concat(parts)
  const length = content.length < 128 ? [content.length] : [0x81, content.length]
  return Buffer.concat([Buffer.from([type, ...length]), content])
}
const sequence = (...parts: readonly Uint8Array[]) => der(0x30, ...parts)

/** Browsers speak HTTP/2 over TLS only. Node.js makes the keys for that, but no certificate. */
function selfSigned() {
  const {publicKey, privateKey} = generateKeyPairSync('ec', {namedCurve: 'P-256'})
  const version1 = der(0x02, Buffer.from([1]))
  const ecdsaWithSha256 = sequence(Buffer.from('06082a8648ce3d040302', 'hex'))
  const nobody = sequence()
  const validity = sequence(...['200101000000Z', '491231000000Z'].map(time => der(0x17, Buffer.from(time))))
  const publicKeyInfo = publicKey.export({type: 'spki', format: 'der'})
  const content = sequence(version1, ecdsaWithSha256, nobody, validity, nobody, publicKeyInfo)
  const signature = der(0x03, Buffer.from([0]), sign('sha256', content, privateKey))
  const certificate = sequence(content, ecdsaWithSha256, signature).toString('base64')
  return {
    key: privateKey.export({type: 'pkcs8', format: 'pem'}),
    cert: `-----BEGIN CERTIFICATE-----\n${certificate}\n-----END CERTIFICATE-----`,
  }
}

const portOf = (server: {address(): unknown}) => (server.address() as AddressInfo).port

export async function openHttp2Line(world: Server) {
  const front = createSecureServer(selfSigned(), (request, response) => {
    request.headers.host = request.headers[':authority']
    world.emit('request', request, response)
  }).listen(0)
  let isBack = Promise.resolve()
  async function* held(answers: AsyncIterable<Buffer>) {
    for await (const part of answers) {
      await isBack
      yield part
    }
  }
  const line = createServer(browser =>
    pipeline(browser, connect(portOf(front)), held, browser, () => undefined),
  ).listen(0)
  await Promise.all([front, line].map(server => server.listening || once(server, 'listening')))
  return {
    address: `https://localhost:${portOf(line)}`,
    /** The server still hears the browser, but nothing comes back for so long. */
    goDead: (ms: number) => (isBack = wait(ms)),
  }
}
