import {beforeEach, expect, test} from 'vitest'
import {accountLeft} from '~/base/store'
import {stored} from '~/platform/fake/current'
import {blockedPlayersActionCreators} from '~/support/operations/blockedPlayers'
import {blockedPlayersSelectors} from '~/support/state/blockedPlayers'
import {visitHub, type Hub} from '../../tests/visitHub'

const {init, addBlockedPlayer, removeBlockedPlayer} = blockedPlayersActionCreators
const {blockedPlayers, blockedPlayerIdsAsSet} = blockedPlayersSelectors
let hub: Hub
beforeEach(async () => {
  hub = await visitHub()
})
const ids = () => hub.read(blockedPlayers)?.map(({id}) => id)

test('an unblocked player is gone at once, comes back when the server refuses, and nobody else does', async () => {
  const {dispatch, read, next} = hub
  expect([ids(), read(blockedPlayerIdsAsSet).size]).toEqual([undefined, 0])
  await dispatch(init())
  const [first] = ids()!
  await dispatch(addBlockedPlayer('resident-1'))
  const [, second] = ids()!
  const known = read(blockedPlayerIdsAsSet)
  expect([known.has(second!), read(blockedPlayerIdsAsSet)]).toEqual([true, known])

  next(`/blockedPlayers/${first}`, {status: 500, delayMs: 30})
  const refused = dispatch(removeBlockedPlayer(first!))
  const agreed = dispatch(removeBlockedPlayer(second!))
  expect(ids()).toEqual([])
  expect([await agreed, ids()]).toEqual([true, []])
  expect([await refused, ids()]).toEqual([false, [first]])
  dispatch(accountLeft())
  expect(ids()).toBeUndefined()
})

test('players blocked by older versions move to the server; those it does not take stay on the device', async () => {
  const {dispatch, next, paths} = hub
  stored.set('blocked-players', '[{"playerId":"resident-1"},{"playerId":"resident-2"}]')
  next('/blockedPlayers/resident-1', {status: 503})
  await dispatch(init())
  expect(paths()).toEqual(['PUT /blockedPlayers/resident-1', 'PUT /blockedPlayers/resident-2', 'GET /blockedPlayers'])
  expect(ids()).toContain('resident-2')
  expect(stored.get('blocked-players')).toBe('[{"playerId":"resident-1"}]')

  stored.set('blocked-players', 'damaged')
  expect(await dispatch(init())).toBe(true)
})
