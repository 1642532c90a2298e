/*
 * Runs the permission check against a faked platform and reads from the store whether home should
 * offer the prompt. Both rounds share one store, and the list of platform calls is examined at the
 * end.
 */
import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {checkAndRequestNotificationPermission} from '~/core/operations/notificationPermission'
import {KEY_NOTIFICATION_PROMPT} from '~/core/state/ownPlayer'
import {answer, called} from '~/platform/fake/current'

// "denied" has to come first: the operation only ever sets the offer to true, so after
// "notDetermined" the same store would still say true.
test('a browser is not asked without a tap; home offers it until the player has answered', async () => {
  const store = createStore()
  for (const [permission, isOffered] of [
    ['denied', false],
    ['notDetermined', true],
  ] as const) {
    answer('pushMessaging.hasPermission', permission)
    await store.dispatch(checkAndRequestNotificationPermission())
    expect(KEY_NOTIFICATION_PROMPT(store.getState())).toBe(isOffered)
  }
  expect(called('pushMessaging.requestPermission')).toEqual([])
})
