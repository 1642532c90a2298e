import {KEY_ADS_INITIALIZED, pageAdsAllowedSet} from '~/ads/state'
import {initCookiePermissions, KEY_COOKIE_PERMISSIONS} from '~/app/start/consent'
import {stored} from '~/base/storage'
import type {Operation} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'

/** Set once faults have been reported on this device: from then on reporting starts before anything is loaded. */
export const earlyReporting = stored<boolean>('analytics-early-init-enabled', Boolean)

/** Lost lines, refusals and the toolkit's own stumbles tell nothing about the app. */
const EXPECTED = [
  'Failed to fetch',
  'Load failed',
  'NetworkError when attempting to fetch resource',
  'Network request failed',
  'Network request timed out',
  'auth/connect-failed',
  'auth/too-many-requests',
  'auth/cloudflare-blocked',
  'connectAnimatedNode',
  'descendant of this view',
  'offsetRectBetweenParentAndChild',
  'Cannot record touch',
  'java.lang.IllegalArgumentException',
  'Credentials are required to access this resource.',
]
function shouldReport(error: unknown) {
  const {message, stack, code} = (error ?? {}) as {message?: unknown; stack?: unknown; code?: unknown}
  const isRefusal = code === 401 && !(error instanceof Error)
  return !isRefusal && !EXPECTED.some(expected => `${message} ${stack}`.includes(expected))
}

/** Fault reports, and in the browser advertisements, begin once the player has allowed them. */
export const initAnalytics = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const report = async () => {
    PlatformServices.crashReporting.start({shouldReport})
    const id = ownPlayerId(getState())
    if (id) PlatformServices.crashReporting.setUserId(id)
    await earlyReporting.set(true)
  }
  if (!isWeb()) return report()
  await dispatch(initCookiePermissions())
  const {analytics, ads} = KEY_COOKIE_PERMISSIONS(getState())
  if (analytics) await report()
  dispatch(pageAdsAllowedSet({isAllowed: ads}))
  // Before that, home starts them.
  if (ads && KEY_ADS_INITIALIZED(getState())) dispatch((await import('~/ads/operations')).initReward())
}
