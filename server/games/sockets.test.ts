import {createRequire} from 'node:module'
import {afterAll, afterEach, beforeAll, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {connection} from '~/game/connection/socket'
import {unpack} from '~/game/protocol/kit'
import {eventMessage, isServerEvent, type PayloadOf, type ServerEvent} from '~/game/protocol/messages'
import {READY_PLAYER} from '../auth/accounts.ts'
import {villagers} from '../core/villagers.ts'
import {ask, open} from '../server.ts'
import {World} from '../world.ts'

// As Node.js sees them: the tests resolve packages as a browser does.
vi.mock('socket.io', () => ({Server: createRequire(import.meta.url)('socket.io').Server}))

let world: World
let close: () => Promise<void>
let firebaseToken: string
beforeAll(async () => {
  vi.stubGlobal('WebSocket', createRequire(import.meta.url)('ws'))
  world = new World({seed: 7})
  ;({close} = await open(world, 0))
  world.allowedOrigin = location.origin
  config.api.gamesUrl = `${world.address}/games`
  firebaseToken = world.accounts.signIn(READY_PLAYER.email, READY_PLAYER.password).idToken
})
afterEach(() => connection.close())
afterAll(() => close())

async function steer(path: string, body: object = {}) {
  const reply = await ask(world, {
    method: 'POST',
    path,
    query: new URLSearchParams(),
    headers: {},
    read: async () => body,
  })
  return typeof reply === 'object' ? (reply.status ?? 200) : reply
}

/** Remembers what it hears, and comes back to its game like the app. */
function play() {
  const heard: {readonly event: ServerEvent; readonly payload: any}[] = []
  const unreadable: string[] = []
  const last = <E extends ServerEvent>(event: E) =>
    heard.findLast(each => each.event === event)?.payload as PayloadOf<E> | undefined
  const watching = new Set<(event: ServerEvent) => void>()
  let gameId: string | undefined
  connection.open(config.api.gamesUrl, {firebaseToken, gameMode: 'en', spectate: false}, READY_PLAYER.id, {
    message(name, raw) {
      const payload = isServerEvent(name) ? unpack(eventMessage(name), raw) : undefined
      if (payload === undefined) {
        unreadable.push(`${name} ${String(raw)}`)
        return
      }
      heard.push({event: name as ServerEvent, payload})
      gameId = last('game-snapshot')?.['game-info']?.gameId
      for (const watch of watching) watch(name as ServerEvent)
    },
    connected() {},
    disconnected() {},
    reconnecting() {
      connection.changeQuery({firebaseToken, reconnect: true, ...(gameId && {gameId})})
    },
  })
  return {
    heard,
    unreadable,
    last,
    watch: (run: (event: ServerEvent) => void) => {
      watching.add(run)
    },
  }
}

test('a game of sixteen runs from matchmaking to the award, over a line that breaks in every phase', async () => {
  expect(await steer('/world/game', {role: 'seer', seats: 16, seed: 4, fast: 100})).toBe(200)
  const xpBefore = villagers(world).find(READY_PLAYER.id)!.profile.xpTotal
  const {heard, unreadable, last, watch} = play()
  const cutIn = new Set<string>()
  watch(event => {
    const update = last('game-state-update')
    const phase =
      event === 'game-night-started'
        ? 'night'
        : event === 'game-day-started'
          ? 'discussion'
          : event === 'game-state-update'
            ? update?.gamePhase
            : undefined
    if (!phase || cutIn.has(phase) || (event === 'game-state-update' && update?.gameStatus !== 'running')) return
    cutIn.add(phase)
    void steer('/world/drop')
  })
  await vi.waitFor(
    () => expect(last('game-finished-award') ?? last('game-snapshot')?.['game-finished-award']).toBeTruthy(),
    {timeout: 40_000, interval: 50},
  )

  expect(unreadable).toEqual([])
  expect([...cutIn].sort()).toEqual(['day-voting', 'discussion', 'night'])
  const snapshots = heard.filter(({event}) => event === 'game-snapshot').map(({payload}) => payload)
  expect(snapshots.length).toBe(4)
  expect(new Set(snapshots.map(snapshot => snapshot['game-info'].gameId)).size).toBe(1)
  for (const back of snapshots.slice(1)) {
    expect(back['game-own-role']).toEqual({role: 'seer', originalRole: 'seer'})
    expect(back['game-players'].players).toHaveLength(16)
    expect(back['public-chat-history'].length).toBeGreaterThan(0)
  }
  const {playerAward} = (last('game-finished-award') ?? last('game-snapshot')!['game-finished-award'])!
  expect(playerAward).toMatchObject({
    playerId: READY_PLAYER.id,
    awardedXp: expect.arrayContaining([expect.objectContaining({reason: 'GAME_FINISHED'})]),
  })
  expect(villagers(world).find(READY_PLAYER.id)!.profile.xpTotal).toBe(
    xpBefore + (playerAward.awardedTotalXp as number),
  )
}, 45_000)

test('a test says what the game server says', async () => {
  await vi.waitFor(async () =>
    expect(await steer('/world/emit', {event: 'game-hot-potato', payload: {holderPlayerId: 'x'}})).toBe(409),
  )
  expect(await steer('/world/game', {role: 'dragon'})).toBe(400)
  const {last} = play()
  await vi.waitFor(() => expect(last('game-snapshot')).toBeTruthy(), 5000)
  expect(await steer('/world/emit', {event: 'game-hot-potato', payload: {holderPlayerId: 'x'}})).toBe(200)
  await vi.waitFor(() => expect(last('game-hot-potato')).toEqual({holderPlayerId: 'x'}))
})
