/**
 * Whole games, played at random over a bad line: what the app shows has to be what the player may know.
 * One game again: `SIMULATION_SEED=17 npx vitest run src/game/simulation.test.ts`. More of them: `SIMULATION_GAMES=5000`.
 */
import '../../tests/simulation/connection'
import {afterAll, beforeAll, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {belongings} from '../../server/core/belongings.ts'
import type {QuickClock} from '../../server/games/engine/clock.ts'
import {playGame} from '../../tests/simulation/game'
import {ownTime, realTime} from '../../tests/simulation/time'
import {visitHub, type Hub} from '../../tests/visitHub'

const {SIMULATION_SEED: only, SIMULATION_GAMES: count = 200} = process.env

let hub: Hub
let clock: QuickClock
beforeAll(async () => {
  vi.spyOn(NavigationService, 'reset').mockResolvedValue(undefined)
  hub = await visitHub()
  config.api.gamesUrl = `${hub.world.address}/games`
  belongings(hub.world, ownPlayerId(hub.getState())!).add('rosePackages', 'rose-single', 1e6)
  await import('~/game/roles/all')
  clock = ownTime()
}, 30_000)
afterAll(realTime)

test('after cuts, delays, naps, restarts and doubled answers the app shows at the end of each phase what is true', async () => {
  const sum = {compared: 0, cuts: 0, restarts: 0, naps: 0}
  const games = only ? 1 : Number(count)
  for (let seed = Number(only ?? 0), played = 0; played < games; seed++, played++) {
    const {found, ...counts} = await playGame(hub, clock, seed)
    expect(found, `Play it again with SIMULATION_SEED=${seed}`).toEqual([])
    for (const name of Object.keys(sum) as (keyof typeof sum)[]) sum[name] += counts[name]
  }
  // A line that is never up would compare nothing.
  expect(sum.compared).toBeGreaterThan(games * 3)
  if (games >= 200) expect(Math.min(sum.cuts, sum.restarts, sum.naps)).toBeGreaterThan(games)
}, 300_000)
