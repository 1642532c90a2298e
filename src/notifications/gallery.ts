/*
 * Lists two states for the gallery, both for the browser alone: home when the permission is due,
 * and the warning after the server has refused the token with a 403. The second needs a permission
 * that is replaced for the duration of the step.
 */
import {SCREEN_HOME} from '~/base/screenIds'
import {setRequestNotificationPermission} from '~/core/state/ownPlayer'
import {answer, browserOnly, row, run, see, step, press} from '~/gallery/steps'
import {MODAL_MESSAGING_TOKEN_ERROR} from '~/notifications/dialogIds'
import {init} from '~/notifications/operations/init'
import {PlatformServices} from '~/platform/current'

/** The gallery's browser has not allowed notifications; until the warning shows, it seems to have. */
const initWithPermission = step(async ({dispatch, driver, until}) => {
  // PlatformServices is shared, so the real function is kept here and put back in the finally
  // block, even when init fails or the warning does not come. Otherwise later rows would run with
  // a permission that nobody gave.
  const {pushMessaging} = PlatformServices
  const {hasPermission} = pushMessaging
  pushMessaging.hasPermission = async () => 'authorized'
  try {
    await dispatch(init(true))
    // The replacement has to last until the warning is visible, not just until init has returned.
    await until('the warning', () => driver.isShown(MODAL_MESSAGING_TOKEN_ERROR))
  } finally {
    pushMessaging.hasPermission = hasPermission
  }
})

export const rows = [
  row(
    SCREEN_HOME,
    'permission due',
    browserOnly,
    run(setRequestNotificationPermission(true)),
    press('common_more'),
    see('home_alerts'),
  ),
  row(MODAL_MESSAGING_TOKEN_ERROR, 'blocked', browserOnly, answer('/push/tokens', {status: 403}), {
    ...initWithPermission,
    isReliable: true,
  }),
]
