/*
 * Plays one whole game with the app's own store against a local server, comparing again and again
 * what the app believes with what the server holds. The setup opens the server and points the
 * app's address for games at it. The test then steers the world by paths such as /world/drop, cuts
 * the line once in each of four phases, puts the app to sleep, wakes it and hurries the game to
 * its end. The steps build on each other in one store, so their order cannot change.
 */
import {sleep, wake} from '../../tests/simulation/socket'
import {createRequire} from 'node:module'
import {afterAll, beforeAll, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {getCurrentGameState} from '~/game/operations/foreground'
import {joinMode} from '~/game/operations/join'
import {clearGameState} from '~/game/operations/leave'
import {send} from '~/game/send'
import {isRevealPhase, isNight, isDayDiscussionOnly, isVotingPhase, gameIsRunning} from '~/game/state/queries/status'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {KEY_GAME_FINISHED_AWARD} from '~/game/state/results'
import {KEY_AVATARS} from '~/game/state/players'
import {KEY_RECOVER_FROM_CONNECTION_LOSS} from '~/game/state/status'
import {gameServers} from '../../server/games/gameServer.ts'
import {open} from '../../server/server.ts'
import {differences} from '../../tests/simulation/differences'
import {appsView, worldsView} from '../../tests/simulation/views'
import {settled, visitHub, type Hub} from '../../tests/visitHub'
import {steer as steerWorld} from '../../tests/steer'

// As Node.js sees them: the tests resolve packages as a browser does.
vi.mock('socket.io', () => ({Server: createRequire(import.meta.url)('socket.io').Server}))

let hub: Hub
let close: () => Promise<void>
let steer: (path: string, body?: object) => Promise<unknown>
beforeAll(async () => {
  vi.spyOn(NavigationService, 'reset').mockResolvedValue(undefined)
  hub = await visitHub()
  ;({close} = await open(hub.world, 0))
  hub.world.allowedOrigin = location.origin
  // The address is read only after open has resolved.
  config.api.gamesUrl = `${hub.world.address}/games`
  steer = (path, body) => steerWorld(hub.world.address, path, body)
})
// The app leaves the game before the server closes, so that it does not take the closing for a
// lost line.
afterAll(async () => {
  await hub.dispatch(clearGameState())
  await close()
})

test('the app plays a whole game with the local world, over a line that breaks in every phase and through a sleep, and is free for the next', async () => {
  const {dispatch, read, getState} = hub
  const me = ownPlayerId(getState())!
  // Asks every 3 ms so that a short phase is not missed, and gives up after 30 seconds.
  const until = (holds: () => unknown) => vi.waitFor(() => expect(holds()).toBeTruthy(), {timeout: 30_000, interval: 3})
  // Looked up afresh at each call. It throws while the player sits at no table, so it may be used
  // only after joining.
  const game = () => [...gameServers(hub.world)[0].tables.values()].find(({members}) => members.has(me))!.game!
  /** The game goes on meanwhile: now and then both have heard the same. */
  const isTrue = () =>
    vi.waitFor(() => expect(differences(worldsView(game(), me), appsView(getState()))).toEqual([]), {
      timeout: 10_000,
      interval: 1,
    })

  await steer('/world/game', {role: 'seer', seats: 16, seed: 4, fast: 20, admin: true})
  await dispatch(joinMode('en'))
  const phases = [isRevealPhase, isNight, isDayDiscussionOnly, isVotingPhase]
  for (const [cuts, phase] of phases.entries()) {
    await until(() => read(gameIsRunning) && read(phase))
    await steer('/world/drop')
    // The index starts at 0, so the first cut waits for a count of 1 and the fourth for 4. Waiting
    // for the count makes sure that the comparison follows the recovery, not the moment before the
    // cut was noticed.
    await until(() => read(KEY_RECOVER_FROM_CONNECTION_LOSS) === cuts + 1)
    await isTrue()
  }
  const asleepSince = appsView(getState())
  sleep()
  await settled(1500)
  // Nothing may reach the app in its sleep.
  expect(appsView(getState())).toEqual(asleepSince)
  wake()
  dispatch(getCurrentGameState())
  await isTrue()

  // Each attempt ends one more phase until the award is there. The award is read only if send
  // returns something truthy.
  await until(() => send('admin-end-phase') && read(KEY_GAME_FINISHED_AWARD))
  await isTrue()
  expect([read(ownRole)?.id, Object.keys(read(KEY_AVATARS)).length]).toEqual(['seer', 16])

  await dispatch(clearGameState())
  // Some time passes first, so that a late message that refills the state would be caught.
  await settled(200)
  expect(getState().game).toEqual({})
}, 60_000)
