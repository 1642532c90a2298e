/*
 * Opens one world on a loopback port and sends it real HTTP requests, to check access rules, odd
 * paths, upgrades and file delivery as a client meets them. The tests share that server, so none
 * may leave it in maintenance or broken for the next. Only the test of readdress builds a world of
 * its own and needs no network.
 */
import {get, request, type IncomingMessage} from 'node:http'
import {createRequire} from 'node:module'
import {connect, type AddressInfo} from 'node:net'
import {text} from 'node:stream/consumers'
import {afterAll, beforeAll, expect, test, vi} from 'vitest'
import {serveFiles} from './files.ts'
import {open} from './server.ts'
import {World} from './world.ts'

// Takes the server class from the package as Node's require resolves it, in place of what the
// import would give.
vi.mock('socket.io', () => ({Server: createRequire(import.meta.url)('socket.io').Server}))

const ALLOWED = 'http://localhost:3000'
const FOREIGN = 'http://evil.example'
const JSON_BODY = {'content-type': 'application/json'}
/**
 * The handshake key must be 16 bytes in base64, and the text has exactly 16 characters.
 */
const UPGRADE = {
  connection: 'Upgrade',
  upgrade: 'websocket',
  'sec-websocket-version': '13',
  'sec-websocket-key': btoa('sixteen letters!'),
}
const SOCKET = '/games/socket.io/?EIO=4&transport=websocket'

let opened: Awaited<ReturnType<typeof open>>
const listening = () => opened.server.address() as AddressInfo
// Port 0 takes any free port, so runs do not collide. Files are served from the project root,
// which spares a build.
beforeAll(async () => {
  const world = new World({seed: 7})
  world.allowedOrigin = ALLOWED
  opened = await open(world, 0, {rest: serveFiles('.')})
})
afterAll(() => opened.close())

/** Status 0 stands for a connection that was cut. */
const call = (method: string, path: string, headers: Record<string, string> = {}) =>
  new Promise<{statusCode?: number; headers?: Record<string, unknown>}>(resolve => {
    // Without an agent each call has its own connection, so one that is cut cannot disturb
    // another.
    request({host: '127.0.0.1', port: listening().port, method, path, headers, agent: false}, response =>
      resolve(response.resume()),
    )
      .on('upgrade', (response, socket) => {
        // An upgraded socket stays open until somebody ends it, and only the status is wanted.
        socket.destroy()
        resolve(response)
      })
      .on('error', () => resolve({statusCode: 0}))
      .end()
  })

test('the world listens on loopback', () => {
  expect(listening().address).toBe('127.0.0.1')
})

// The allowed origin opens the game servers but not the control interface, hence 200 for
// /auth/ready-player and 403 for /world/maintenance. A refused upgrade gets no response at all,
// only a closed socket, which call reports as 0. The broken escape /% ends in the catch of serve
// as 400.
test.each<[string, string, Record<string, string>, number]>([
  ['POST', '/world/maintenance', JSON_BODY, 200],
  ['POST', '/world/maintenance', {'content-type': 'text/plain'}, 415],
  ['POST', '/world/maintenance', {...JSON_BODY, origin: FOREIGN}, 403],
  ['POST', '/world/maintenance', {...JSON_BODY, origin: ALLOWED}, 403],
  ['GET', '/world/inbox', {host: 'evil.example'}, 403],
  ['POST', '/auth/ready-player', {origin: FOREIGN}, 403],
  ['POST', '/auth/ready-player', {origin: 'null'}, 403],
  ['POST', '/auth/ready-player', {origin: ALLOWED}, 200],
  ['GET', SOCKET, UPGRADE, 101],
  ['GET', SOCKET, {...UPGRADE, origin: FOREIGN}, 0],
  ['GET', '/%', {}, 400],
  ['GET', '/%00.js', {}, 404],
  ['GET', '/..%2f..%2f..%2fetc/resolv.conf', {}, 404],
])('%s %s with %j is answered with %i', async (method, path, headers, status) => {
  expect((await call(method, path, headers)).statusCode).toBe(status)
})

test('the allowed origin passes its preflight', async () => {
  const {headers} = await call('OPTIONS', '/core/inventory', {
    origin: ALLOWED,
    'access-control-request-headers': 'authorization',
  })
  expect(headers).toMatchObject({
    'access-control-allow-origin': ALLOWED,
    'access-control-allow-headers': 'authorization',
  })
})

test.each(['/store/checkout/gems_01', '/auth/provider/google'])(
  'the window %s answers the allowed origin',
  async path => {
    const page = await new Promise<IncomingMessage>(resolve => {
      get({host: '127.0.0.1', port: listening().port, path, agent: false}, resolve)
    })
    expect(await text(page)).toContain(`"${ALLOWED}"`)
  },
)

// The address sits inside JSON text within an array, so this also shows that replacing works on
// nested strings.
test('on a network each visitor hears the world named as they know it, also within a message', () => {
  const world = new World({seed: 7})
  Object.assign(world, {isOnNetwork: true, address: 'http://192.168.1.5:8080'})
  const message = [JSON.stringify({serverUrl: `${world.address}/games`})]
  expect(world.readdress(message, 'localhost:8080')).toEqual(['{"serverUrl":"http://localhost:8080/games"}'])
})

test('an upgrade that nobody serves may be reset', async () => {
  const client = connect(listening().port, '127.0.0.1')
  // Listens before the request is written. The reset comes only after the server has handed over
  // the socket, when Node's own error listener is gone.
  const closed = new Promise(resolve =>
    opened.server.once('upgrade', (_, socket) => {
      socket.once('close', resolve).resume()
      client.resetAndDestroy()
    }),
  )
  client.write('GET /nowhere HTTP/1.1\r\nHost: localhost\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n')
  await closed
  // Any answer proves that the process outlived the reset.
  expect((await call('GET', '/world')).statusCode).toBe(200)
})

test('a file travels compressed, and only once', async () => {
  const {headers} = await call('GET', '/', {'accept-encoding': 'gzip'})
  expect(headers?.['content-encoding']).toBe('gzip')
  // Sending back the etag of the first answer yields 304, without the file.
  expect((await call('GET', '/', {'if-none-match': String(headers?.etag)})).statusCode).toBe(304)
})
