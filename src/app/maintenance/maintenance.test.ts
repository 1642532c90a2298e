/*
 * Checks which answers let `checkServerState` leave the maintenance screen. The first test plans
 * one answer at a time and only counts the resets; the second lets real screens change while a
 * slow answer is still on its way.
 */
import {expect, test, vi} from 'vitest'
import {checkServerState} from '~/app/maintenance/MaintenanceModeScreen'
import {NavigationService} from '~/base/navigation'
import {SCREEN_HOME, SCREEN_MAINTENANCE_MODE, SCREEN_SPLASH} from '~/base/screenIds'
import {openScreens} from '../../../tests/screens'
import {visitWorld} from '../../../tests/visitWorld'

test('only an answer that says so ends the maintenance', async () => {
  const {world} = visitWorld()
  // Replaced by a stub, so that no answer moves the player and the next one starts from the same
  // place.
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
  // The next test needs the real reset, since it looks at the screens that are open.
  reset.mockRestore()
})

test('a second answer leads nobody back who has gone on since the first', async () => {
  // The delay is planned for one request, so the second question overtakes the first.
  visitWorld().world.planned.push({path: '/core/maintenanceMode/serverState', times: 1, delayMs: 50})
  const {names} = openScreens(SCREEN_MAINTENANCE_MODE)
  const late = checkServerState()
  await checkServerState()
  expect(names()).toEqual([SCREEN_SPLASH])
  await NavigationService.reset(SCREEN_HOME)
  await late
  expect(names()).toEqual([SCREEN_HOME])
})
