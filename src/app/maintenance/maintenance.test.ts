import {expect, test, vi} from 'vitest'
import {checkServerState} from '~/app/maintenance/MaintenanceModeScreen'
import {NavigationService} from '~/base/navigation'
import {visitWorld} from '../../../tests/visitWorld'

test('only an answer that says so ends the maintenance', async () => {
  const {world} = visitWorld()
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  const ends = async (answer: object) => {
    reset.mockClear()
    world.planned.push({path: '/core/maintenanceMode/serverState', times: 1, ...answer})
    await checkServerState()
    return reset.mock.calls.length > 0
  }
  expect([
    await ends({status: 503, body: {message: 'Maintenance mode'}}),
    await ends({status: 500, body: {}}),
    await ends({status: 0}),
    await ends({body: {maintenanceModeEnabled: true}}),
  ]).toEqual([false, false, false, false])
  expect([await ends({body: {maintenanceModeEnabled: false}}), await ends({body: {}})]).toEqual([true, true])
})
