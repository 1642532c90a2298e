/*
 * Plays a lost connection through with the real client operations and a socket.io server on a
 * local port. The server accepts one token, and the account is a mock that hands tokens out;
 * setting the two apart makes a token expire. Each test joins a game, drops the line and then
 * waits either for the same game to go on or for the way home. The variables at the top are
 * shared, so the set-up before each test puts them back.
 */
import {createServer} from 'node:http'
import {createRequire} from 'node:module'
import type {AddressInfo} from 'node:net'
import type {Server as SocketServer, Socket} from 'socket.io'
import {afterAll, afterEach, beforeAll, beforeEach, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {createStore} from '~/base/createStore'
import {ConnectionError} from '~/base/errors'
import {requestAccount} from '~/base/http/account'
import {timeout} from '~/base/loads'
import {KEY_ALERT} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {joinMode} from '~/game/operations/join'
import {clearGameState} from '~/game/operations/leave'
import {gameInfoSet, KEY_CONNECTED} from '~/game/state/status'
import {fakeFeatureHooks} from '../../../tests/featureHooks.ts'

vi.mock('~/game/roles/load', () => ({loadRoles: async () => undefined}))
// As Node.js sees them: the tests resolve packages as a browser does.
const require = createRequire(import.meta.url)
const {Server} = require('socket.io') as {Server: typeof SocketServer}
const http = createServer()
const server = new Server(http, {path: '/games/socket.io'})
const reset = vi.spyOn(NavigationService, 'reset')
const getToken = vi.fn(async (): Promise<string | undefined> => 'old')
let goodToken: string
let guest: Socket | undefined
let store: ReturnType<typeof createStore>

server.on('connection', socket => {
  // Closes before any message was sent, which the client takes for a possibly expired token and
  // not for the end of the game.
  if (socket.handshake.query.firebaseToken !== goodToken) return void socket.disconnect(true)
  guest = socket
  // The first message tells the client that it has been let in.
  socket.emit('game-info', JSON.stringify({gameId: 'g7', serverUrl: config.api.gamesUrl, gameMode: 'en'}))
})
beforeAll(async () => {
  vi.stubGlobal('WebSocket', require('ws'))
  await new Promise<void>(resolve => http.listen(0, resolve))
  // Port 0 lets the system pick a free port, so the address is known only once the server listens.
  config.api.gamesUrl = `http://localhost:${(http.address() as AddressInfo).port}/games`
})
beforeEach(async () => {
  vi.clearAllMocks()
  reset.mockResolvedValue(undefined)
  goodToken = 'old'
  getToken.mockImplementation(async () => 'old')
  requestAccount.account = {getIdTokenOrFirebaseIdToken: getToken, isEmailVerificationRequired: async () => false}
  fakeFeatureHooks({})
  store = createStore()
  store.dispatch(ownPlayerSet({player: new Player({id: 'me'})}))
  await store.dispatch(joinMode('en'))
  await vi.waitFor(() => expect(guest).toBeTruthy())
  // Puts the id into the state, from where a reconnecting client takes it for its query; `isBack`
  // looks for it in the handshake.
  store.dispatch(gameInfoSet({gameId: 'g7', serverUrl: config.api.gamesUrl, gameMode: 'en'}))
})
afterEach(async () => {
  guest = undefined
  await store.dispatch(clearGameState())
})
afterAll(() => server.close())

const lineDrops = () => {
  const {conn} = guest!
  // The guest is forgotten first, so that `isBack` cannot be satisfied by the old one. Closing the
  // transport below the socket looks like a broken line, after which the client tries again by
  // itself.
  guest = undefined
  conn.close()
}
const isBack = () =>
  vi.waitFor(() => expect([guest?.handshake.query.gameId, KEY_CONNECTED(store.getState())]).toEqual(['g7', true]), 9000)

// Each row gives the delay of the new token in milliseconds and the number of requests that fail
// before it.
test.each([
  ['comes at once', 0, 0],
  ['comes after the old one was refused', 1500, 0],
  ['comes at the third try only', 0, 2],
])(
  'when the token has expired, the game goes on with a new one, which %s',
  async (_, delayMs, failures) => {
    // Rejections queued for one call each are used up before the implementation set below answers.
    for (let i = 0; i < failures; i++) getToken.mockRejectedValueOnce(new ConnectionError('offline'))
    getToken.mockImplementation(async () => {
      await timeout(delayMs)
      return 'new'
    })
    goodToken = 'new'
    lineDrops()
    await isBack()
    expect(reset).not.toHaveBeenCalled()
  },
  15_000,
)

test('a server that no longer knows the game leads home, also when the line was lost before', async () => {
  // The account still hands out 'old'. As that is the token just refused, there is nothing newer
  // to try and the client gives the game up.
  goodToken = 'nobody’s'
  lineDrops()
  await vi.waitFor(() => expect(KEY_ALERT(store.getState())?.msg).toBe(strings.game_refused_gone), 9000)
  expect(reset).toHaveBeenCalledWith(SCREEN_HOME)
}, 15_000)
