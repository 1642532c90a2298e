/*
 * Runs the real client connection against a socket.io server in the same process, on a local port,
 * and compares what the two sides see. The server puts each socket it accepts into `joined`, and
 * the tests wait there for a certain number of them before they act from the server's side. After
 * each test the connection is closed and `joined` emptied, so every test counts from one.
 */
import {createServer} from 'node:http'
import {createRequire} from 'node:module'
import type {AddressInfo} from 'node:net'
import type {Server as SocketServer, Socket} from 'socket.io'
import {afterAll, afterEach, beforeAll, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {connection} from '~/game/connection/socket'
import {send} from '~/game/send'

// As Node.js sees them: the tests resolve packages as a browser does.
const require = createRequire(import.meta.url)
const {Server} = require('socket.io') as {Server: typeof SocketServer}
const http = createServer()
const server = new Server(http, {path: '/games/socket.io'})
const joined: Socket[] = []
server.on('connection', socket => {
  joined.push(socket)
})
let address: string

beforeAll(async () => {
  // The browser build of the client takes its WebSocket from the global scope, so one has to stand
  // there before the first `open`.
  vi.stubGlobal('WebSocket', require('ws'))
  // Port 0 lets the system pick a free one; it can be read only once the server listens.
  await new Promise<void>(resolve => http.listen(0, resolve))
  config.api.gamesUrl = address = `http://localhost:${(http.address() as AddressInfo).port}/games`
})
afterEach(() => {
  connection.close()
  // Emptied in place, because the server's handler keeps pushing into this same array.
  joined.length = 0
})
afterAll(() => server.close())

const listener = () => ({
  message: vi.fn(),
  connected: vi.fn(),
  disconnected: vi.fn(),
  reconnecting: vi.fn(),
  refused: vi.fn(),
})
/**
 * Tries again until exactly `count` sockets have joined, then gives the newest; after five seconds
 * it fails.
 */
const joins = (count: number) =>
  vi.waitFor(() => {
    expect(joined.length).toBe(count)
    return joined[count - 1]!
  }, 5000)

test('the query says who joins what; absent fields are left out', async () => {
  connection.open(
    address,
    {firebaseToken: 'token', gameMode: 'en', gameId: undefined, spectate: false},
    'me',
    listener(),
  )
  const {query, headers} = (await joins(1)).handshake
  // A query string carries only text: `false` arrives as 'false' and the number 1 as '1'.
  expect(query).toMatchObject({
    firebaseToken: 'token',
    gameMode: 'en',
    spectate: 'false',
    apiV: '1',
    [config.shortPurchasableIdsHeaderKey]: '1',
    transport: 'websocket',
  })
  // Without `present`, the missing value would travel as the word "undefined".
  expect(query).not.toHaveProperty('gameId')
  expect(headers.upgrade).toBe('websocket')
})

test("an account's token goes to no other server", () => {
  // The second and third begin with the known address and go on, so comparing beginnings would let
  // them through.
  for (const url of ['http://localhost:1/games', `${address}.example`, `${address}@elsewhere.example`, '']) {
    expect(() => connection.open(url, {firebaseToken: 'token'}, 'me', listener())).toThrow()
    expect(connection.isOpen()).toBe(false)
  }
})

test('commands go out as JSON text, and nowhere without a connection', async () => {
  expect(send('doctor-protect', {playerId: 'a'})).toBe(false)
  const events = listener()
  connection.open(address, {firebaseToken: 'token'}, 'me', events)
  const onCommand = vi.fn()
  const socket = await joins(1)
  socket.onAny(onCommand)
  // `joins` has waited for the server's side only. `emit` asks for an active socket, not a
  // connected one, and socket.io holds the packet until it can go.
  expect(send('doctor-protect', {playerId: 'a'})).toBe(true)
  send('leave')
  await vi.waitFor(() => expect(onCommand.mock.calls).toEqual([['doctor-protect', '{"playerId":"a"}'], ['leave']]))
  // A disconnect by the server ends the socket for good: it is no longer active, so the next
  // `send` gives false.
  socket.disconnect()
  await vi.waitFor(() => expect(events.disconnected).toHaveBeenCalledWith(true))
  expect(send('leave')).toBe(false)
})

test('what is said while leaving still arrives', async () => {
  const events = listener()
  const onCommand = vi.fn()
  connection.open(address, {firebaseToken: 'token'}, 'me', events)
  ;(await joins(1)).onAny(onCommand)
  // Once connected, the command is written at once and not held in a buffer that closing would
  // drop.
  await vi.waitFor(() => expect(events.connected).toHaveBeenCalled())
  send('surrender')
  connection.close()
  await vi.waitFor(() => expect(onCommand).toHaveBeenCalledWith('surrender'))
})

test('a lost connection comes back by itself, with what has been changed meanwhile', async () => {
  const events = listener()
  connection.open(address, {firebaseToken: 'old', gameMode: 'en'}, 'me', events)
  const socket = await joins(1)
  await vi.waitFor(() => expect(events.connected).toHaveBeenCalledTimes(1))
  events.reconnecting.mockImplementation(() => {
    connection.changeQuery({firebaseToken: 'new', gameId: 'g1', reconnect: true})
    // An undefined value changes nothing, it does not delete: 'g1' is still expected below.
    connection.changeQuery({gameId: undefined})
  })
  // Closes only the transport underneath. `socket.disconnect()` would count as the server's
  // decision, and the client would not come back.
  socket.conn.close()
  expect((await joins(2)).handshake.query).toMatchObject({
    firebaseToken: 'new',
    gameId: 'g1',
    reconnect: 'true',
    gameMode: 'en',
  })
  expect(events.disconnected).toHaveBeenCalledTimes(1)
  await vi.waitFor(() => expect(events.connected).toHaveBeenCalledTimes(2))
})

test('nothing of a connection that was given up is heard', async () => {
  const old = listener()
  const next = listener()
  connection.open(address, {firebaseToken: 'token'}, 'me', old)
  const first = await joins(1)
  await vi.waitFor(() => expect(old.connected).toHaveBeenCalled())
  // The client is replaced in the same turn, while this message is still on its way.
  first.emit('game-started', '{}')
  connection.open(address, {firebaseToken: 'token'}, 'me', next)
  ;(await joins(2)).emit('leave')
  await vi.waitFor(() => expect(next.message).toHaveBeenCalled())
  expect([old.message.mock.calls.length, old.disconnected.mock.calls.length]).toEqual([0, 0])
})
