/*
 * Plays whole games over real sockets: the app's own connection on one side, a world opened in
 * this process on the other. `steer` gives the world orders from outside the game, and `play`
 * connects as the ready player and records what arrives. World, token and connection are shared by
 * the tests, so each test ends by closing the connection, and a changed clock has to be put back.
 */
import {createRequire} from 'node:module'
import {afterAll, afterEach, beforeAll, expect, onTestFinished, test, vi} from 'vitest'
import {config} from '~/base/config'
import {connection} from '~/game/connection/socket'
import {unpack} from '~/game/protocol/kit'
import {eventMessage, isServerEvent, type PayloadOf, type ServerEvent} from '~/game/protocol/messages'
import {READY_PLAYER} from '../auth/accounts.ts'
import {villagers} from '../core/villagers.ts'
import {ask, open} from '../server.ts'
import {World} from '../world.ts'
import {QuickClock, realClock} from './engine/clock.ts'
import {gameServers} from './gameServer.ts'

// As Node.js sees them: the tests resolve packages as a browser does.
vi.mock('socket.io', () => ({Server: createRequire(import.meta.url)('socket.io').Server}))

/**
 * Real time, for what travels over the socket; a game's own time is moved by its `QuickClock`.
 */
const PATIENCE = {timeout: 20_000, interval: 50}
let world: World
let close: () => Promise<void>
let firebaseToken: string
beforeAll(async () => {
  vi.stubGlobal('WebSocket', createRequire(import.meta.url)('ws'))
  world = new World({seed: 7})
  ;({close} = await open(world, 0))
  world.allowedOrigin = location.origin
  // Read from the world only once it is open; `play` connects to whatever stands here.
  config.api.gamesUrl = `${world.address}/games`
  firebaseToken = world.accounts.signIn(READY_PLAYER.email, READY_PLAYER.password).idToken
})
afterEach(() => connection.close())
afterAll(() => close())

/**
 * Hands the request straight to `ask`, without HTTP, and gives back only the status.
 */
async function steer(path: string, body: object = {}) {
  const reply = await ask(world, {
    method: 'POST',
    path,
    query: new URLSearchParams(),
    headers: {},
    read: async () => body,
  })
  // A reply object without a status counts as 200; a reply that is no object is the status itself.
  return typeof reply === 'object' ? (reply.status ?? 200) : reply
}

/** Remembers what it hears, and comes back to its game like the app. */
function play() {
  const heard: {readonly event: ServerEvent; readonly payload: any}[] = []
  // Names that are no server event, and payloads that `unpack` gives nothing for. They are kept
  // apart so that a test can demand that there are none.
  const unreadable: string[] = []
  // The newest payload of that event, or undefined as long as none has come, which is what the
  // waiting tests poll for.
  const last = <E extends ServerEvent>(event: E) =>
    heard.findLast(each => each.event === event)?.payload as PayloadOf<E> | undefined
  let gameId: string | undefined
  connection.open(config.api.gamesUrl, {firebaseToken, gameMode: 'en', spectate: false}, READY_PLAYER.id, {
    message(name, raw) {
      const payload = isServerEvent(name) ? unpack(eventMessage(name), raw) : undefined
      if (payload === undefined) {
        unreadable.push(`${name} ${String(raw)}`)
        return
      }
      heard.push({event: name as ServerEvent, payload})
      // Stays undefined until the first snapshot; a reconnection before that sends no `gameId` at
      // all.
      gameId = last('game-snapshot')?.['game-info']?.gameId
    },
    connected() {},
    disconnected() {},
    reconnecting() {
      connection.changeQuery({firebaseToken, reconnect: true, ...(gameId && {gameId})})
    },
  })
  return {heard, unreadable, last}
}

test('a game of sixteen runs from matchmaking to the award, over a line that breaks in every phase', async () => {
  expect(await steer('/world/game', {role: 'seer', seats: 16, seed: 4})).toBe(200)
  // Taken before the game, to be compared with the total after the award.
  const xpBefore = villagers(world).find(READY_PLAYER.id)!.profile.xpTotal
  // The game's time passes only while the line stands, however long coming back takes.
  const [server] = gameServers(world)
  const clock = new QuickClock()
  server.setClock(clock)
  // The next test uses the same game server, and there nobody would move a quick clock on.
  onTestFinished(() => server.setClock(realClock))
  const {heard, unreadable, last} = play()
  const snapshotsHeard = () => heard.filter(({event}) => event === 'game-snapshot').map(({payload}) => payload)
  // Counts all snapshots since the start, not the new ones. Each entrance brings exactly one, so
  // the first arrival makes 1 and the three broken lines make 2, 3 and 4.
  const hears = (count: number) => vi.waitFor(() => expect(snapshotsHeard()).toHaveLength(count), PATIENCE)
  await hears(1)
  const table = [...server.tables.values()][0]!
  clock.runUntil(() => table.game?.day === 1)
  for (const [index, phase] of ['night', 'day-discussion', 'day-voting'].entries()) {
    // False would mean that the clock stopped before the phase came, and the line would then be
    // cut in the wrong one.
    expect(clock.runUntil(() => table.game?.stateUpdate().gamePhase === phase)).toBe(true)
    await steer('/world/drop')
    await hears(index + 2)
  }
  clock.runUntil(() => table.game!.awards.has(READY_PLAYER.id))
  // The award exists on the server by now, but still has to cross the socket.
  await vi.waitFor(() => expect(last('game-finished-award')).toBeTruthy(), PATIENCE)

  expect(unreadable).toEqual([])
  const snapshots = snapshotsHeard()
  // One id in all snapshots: every return led to the same game.
  expect(new Set(snapshots.map(snapshot => snapshot['game-info'].gameId)).size).toBe(1)
  // The first snapshot is left out, as it was sent on arrival and not in a running game.
  for (const back of snapshots.slice(1)) {
    expect(back['game-own-role']).toEqual({role: 'seer', originalRole: 'seer'})
    expect(back['game-players'].players).toHaveLength(16)
  }
  expect(snapshots.at(-1)['public-chat-history'].length).toBeGreaterThan(0)
  const {playerAward} = last('game-finished-award')!
  expect(playerAward).toMatchObject({
    playerId: READY_PLAYER.id,
    awardedXp: expect.arrayContaining([expect.objectContaining({reason: 'GAME_FINISHED'})]),
  })
  expect(villagers(world).find(READY_PLAYER.id)!.profile.xpTotal).toBe(
    xpBefore + (playerAward.awardedTotalXp as number),
  )
}, 45_000)

test('a test says what the game server says', async () => {
  // Nobody is connected yet, hence 409. It is polled because the server may notice a little late
  // that the connection of the test before has closed.
  await vi.waitFor(async () =>
    expect(await steer('/world/emit', {event: 'game-hot-potato', payload: {holderPlayerId: 'x'}})).toBe(409),
  )
  expect(await steer('/world/game', {role: 'dragon'})).toBe(400)
  const {last} = play()
  await vi.waitFor(() => expect(last('game-snapshot')).toBeTruthy(), 5000)
  expect(await steer('/world/emit', {event: 'game-hot-potato', payload: {holderPlayerId: 'x'}})).toBe(200)
  await vi.waitFor(() => expect(last('game-hot-potato')).toEqual({holderPlayerId: 'x'}))
})
