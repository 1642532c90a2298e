import {createRequire} from 'node:module'
import {afterAll, beforeAll, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {gameActionCreators as actions} from '~/game/operations/gameActionCreators'
import {gameSelectors as ask} from '~/game/state/gameSelectors'
import {open} from '../../server/server.ts'
import {visitHub, type Hub} from '../../tests/visitHub'

// As Node.js sees them: the tests resolve packages as a browser does.
vi.mock('socket.io', () => ({Server: createRequire(import.meta.url)('socket.io').Server}))

let hub: Hub, close: () => Promise<void>, steer: (path: string, body?: object) => Promise<unknown>
beforeAll(async () => {
  vi.spyOn(NavigationService, 'reset').mockResolvedValue(undefined)
  hub = await visitHub()
  vi.stubGlobal('WebSocket', createRequire(import.meta.url)('ws'))
  ;({close} = await open(hub.world, 0))
  config.api.gamesUrl = `${hub.world.address}/games`
  steer = (path, body = {}) => fetch(hub.world.address + path, {method: 'POST', body: JSON.stringify(body)})
})
afterAll(async () => {
  await hub.dispatch(actions.clearGameState())
  await close()
})

test('the app plays a whole game with the local world, over a line that breaks, and is free for the next', async () => {
  await steer('/world/game', {role: 'seer', seats: 16, seed: 4, fast: 200})
  const {dispatch, read} = hub, until = (holds: () => unknown) => vi.waitFor(() => expect(holds()).toBeTruthy(), {timeout: 20_000, interval: 10})
  await dispatch(actions.init(undefined, 'en'))
  await until(() => read(ask.gameIsRunning) && read(ask.isDay))
  const game = read(ask.gameId)
  expect([read(ask.ownRole)?.id, read(ask.playersForGameGrid).filter(player => player?.username).length, read(ask.connected)]).toEqual(['seer', 16, true])
  expect(Object.keys(read(ask.avatars)).length).toBe(16)

  await steer('/world/drop')
  await until(() => read(ask.recoverFromConnectionLossCount) === 1)
  expect([read(ask.gameId), read(ask.ownRole)?.id]).toEqual([game, 'seer'])

  await until(() => read(ask.gameFinishedAward))
  expect([read(ask.gameIsOver), read(ask.playersAsArray).every(player => player.role), read(ask.publicChat).length > 0]).toEqual([true, true, true])

  await dispatch(actions.clearGameState())
  expect([read(ask.playersAsArray).length, read(ask.connected), read(ask.gameState)]).toEqual([0, false, undefined])
}, 45_000)
