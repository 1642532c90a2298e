/*
 * Tests the list of blocked players against a fake server: changes that show before their answer,
 * answers that arrive in another order, and the move of a list kept on the device. Each test gets
 * a new hub, and `next` sets how a coming request to a path is answered. The table at the end runs
 * blocking and unblocking through the shared change tests.
 */
import {beforeEach, expect, test} from 'vitest'
import {accountLeft} from '~/base/store'
import {stored} from '~/platform/fake/current'
import {addBlockedPlayer, initBlockedPlayers, removeBlockedPlayer} from '~/support/operations/blockedPlayers'
import {blockedPlayerIds, blockedPlayers} from '~/support/state/blockedPlayers'
import {setBlocked} from '~/profile/operations/blocking'
import {testChanges} from '../../tests/changes'
import {visitHub, type Hub} from '../../tests/visitHub'

let hub: Hub
beforeEach(async () => {
  hub = await visitHub()
})
const ids = () => hub.read(blockedPlayers)?.map(({id}) => id)

test('an unblocked player is gone at once, comes back when the server refuses, and nobody else does', async () => {
  const {dispatch, read, next} = hub
  // Before loading, the list is undefined and not empty, while the set of ids can already be read.
  expect([ids(), read(blockedPlayerIds).size]).toEqual([undefined, 0])
  await dispatch(initBlockedPlayers())
  const [first] = ids()!
  await dispatch(addBlockedPlayer('resident-1'))
  const [, second] = ids()!
  const known = read(blockedPlayerIds)
  expect([known.has(second!), read(blockedPlayerIds)]).toEqual([true, known])

  // The removal that will be refused is also the slower one, so the other is answered while this
  // one is still open.
  next(`/blockedPlayers/${first}`, {status: 500, delayMs: 30})
  const refused = dispatch(removeBlockedPlayer(first!))
  const agreed = dispatch(removeBlockedPlayer(second!))
  expect(ids()).toEqual([])
  // The accepted removal must not bring the first player back, although the server has not removed
  // that one.
  expect([await agreed, ids()]).toEqual([true, []])
  expect([await refused, ids()]).toEqual([false, [first]])
  // Leaving the account makes the list unloaded again, which differs from an empty list.
  dispatch(accountLeft())
  expect(ids()).toBeUndefined()
})

test('of two changes whose answers change places, both count', async () => {
  const {dispatch, next} = hub
  // The first request is answered last. Taking its list as it comes could drop the second player.
  next('/blockedPlayers/resident-1', {delayMs: 30})
  await Promise.all(['resident-1', 'resident-2'].map(id => dispatch(addBlockedPlayer(id))))
  expect(ids()).toEqual(expect.arrayContaining(['resident-1', 'resident-2']))
})

test('players blocked by older versions move to the server; those it does not take stay on the device', async () => {
  const {dispatch, next, paths} = hub
  stored.set('blocked-players', '[{"playerId":"resident-1"},{"playerId":"resident-2"}]')
  next('/blockedPlayers/resident-1', {status: 503})
  await dispatch(initBlockedPlayers())
  // The 503 for the first player does not stop the second, and the list is read only after both
  // attempts.
  expect(paths()).toEqual(['PUT /blockedPlayers/resident-1', 'PUT /blockedPlayers/resident-2', 'GET /blockedPlayers'])
  expect(ids()).toContain('resident-2')
  expect(stored.get('blocked-players')).toBe('[{"playerId":"resident-1"}]')

  // Stored text that is not valid JSON must not make loading fail.
  stored.set('blocked-players', 'damaged')
  expect(await dispatch(initBlockedPlayers())).toBe(true)
})

testChanges({
  'block a player': {
    change: () => setBlocked('resident-1', true),
    request: 'PUT /core/blockedPlayers/{id}',
    load: initBlockedPlayers(),
    shows: blockedPlayers,
  },
  'unblock a player': {
    prepare: ({dispatch}) => dispatch(initBlockedPlayers()),
    // Takes the first id of the set, so `prepare` must have loaded at least one blocked player.
    change: ({read}) => setBlocked([...read(blockedPlayerIds)][0]!, false),
    request: 'DELETE /core/blockedPlayers/{id}',
    pressedOnce: true,
    load: initBlockedPlayers(),
    shows: blockedPlayers,
  },
})
