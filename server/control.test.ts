/*
 * Steers a world through its control routes and looks at the outcome through the client's API
 * modules or the world's own state. Before each test visitWorld is called anew with a base clock
 * that stands at 0, so times can be reckoned exactly. The helper post hands a request straight to
 * ask and returns just the status, which the table at the end compares for a row of bodies.
 */
import {beforeEach, expect, test} from 'vitest'
import {DAY} from '~/base/durations'
import {coreApi} from '~/core/api'
import {inventoryApi} from '~/inventory/api'
import {featureFlagApi} from '~/settings/featureFlags/api'
import {visitWorld} from '../tests/visitWorld'
import {READY_PLAYER, VETERAN} from './auth/accounts.ts'
import {belongings} from './core/belongings.ts'
import {forVeteran} from './core/veteran.ts'
import type {Reply} from './http.ts'
import {ask} from './server.ts'

let visit: ReturnType<typeof visitWorld>
beforeEach(() => {
  visit = visitWorld({now: () => 0})
})
async function post(path: string, body: unknown) {
  // Each request signs the ready player in again, so a test need not do it first.
  const headers = {authorization: `Bearer ${visit.world.accounts.enterReady().idToken}`}
  const request = {method: 'POST', path, query: new URLSearchParams(), headers, read: async () => body}
  // A reply without a status counts as 200.
  return ((await ask(visit.world, request)) as Reply).status ?? 200
}
const me = async () => (await coreApi.getMeAndCheckAppVersion()).player

test('a player, the flags and the clock are steered, and what is not named stays', async () => {
  await post('/world/player', {level: 40, wins: 3, gold: 0})
  await post('/world/flags', {honorEnabled: false, season44RoleQOLRoles: ['seer']})
  await post('/world/clock', {days: 2})
  expect(await me()).toMatchObject({level: 40, totalWinCount: 3, lastOnline: new Date(2 * DAY).toISOString()})
  // gold: 0 must empty the purse and not pass for a missing field, while the gems, which were not
  // named, stay at 85.
  expect(belongings(visit.world, READY_PLAYER.id)).toMatchObject({silverCount: 0, gemCount: 85})
  expect(await featureFlagApi.getFeatureFlags()).toMatchObject({
    honorEnabled: false,
    roseTradingActive: true,
    season44RoleQOLRoles: ['seer'],
    season43RoleQOLRoles: expect.arrayContaining(['medium']),
  })
})

test('features furnish the veteran once, and not over what has been steered', async () => {
  let times = 0
  // Counts how often the furnishing runs.
  forVeteran(() => times++)
  // Steering furnishes the veteran first, before any sign-in. The sign-in that follows must
  // neither run it again nor replace the 7 gold.
  await post('/world/player', {username: 'Aldous', gold: 7})
  visit.signIn(visit.world.accounts.enterReady(VETERAN.id))
  expect(await me()).toMatchObject({username: 'Aldous', level: 120})
  expect(belongings(visit.world, VETERAN.id)).toMatchObject({silverCount: 7, gemCount: 40_000})
  expect(times).toBe(1)
})

test('the present for a restart of the game servers can be claimed while everything goes on, and is remembered', async () => {
  // The empty body relies on restarting being true by default.
  await post('/world/restart', {})
  expect((await inventoryApi.claimServerRestartingItem())?.serverRestartRewardClaimed).toBe(true)
  expect((await inventoryApi.getInventory({}))?.serverRestartRewardClaimed).toBe(true)
})

// Refusals for an unknown name, a value out of range, a wrong type and a wrong moment. 1e300 days
// is still a finite number in milliseconds, so it is the limit of the clock that turns it down.
test.each([
  ['/world/player', {username: 'Nobody'}, 404],
  ['/world/player', {level: 0}, 400],
  ['/world/flags', {misspelt: true}, 400],
  ['/world/flags', {honorEnabled: 'no'}, 400],
  ['/world/clock', {days: 1e300}, 400],
  ['/world/moment', {phase: 'night'}, 409],
  ['/games/api/public/game/idsOfPlayers', {playerIds: ['resident-1']}, 200],
  ['/games/api/public/game/idsOfPlayers', {playerIds: ['resident-1', {}]}, 400],
  ['/games/api/public/game/idsOfPlayers', {}, 400],
  ['/core/gemOffers/purchases', [], 400],
  ['/core/inventory/rosePackages/claim', {rosePackageId: 'rose-single', count: 1.5}, 400],
])('%s with %j is answered with %i', async (path, body, status) => {
  expect(await post(path, body)).toBe(status)
})
