/** In the browser the player chooses what the app may store and report besides what it needs. */
import {succeeds} from '~/base/answers'
import {flag, or, record} from '~/base/record'
import {stored} from '~/base/storage'
import {set, slice, type Operation} from '~/base/store'
import {players} from '~/core/api/players'
import {playerSelectors} from '~/core/state/ownPlayer'
import {claimEasterEgg} from '~/inventory/operations/inventory'

export class CookiePermissions extends record({
  essentials: or(flag, false),
  analytics: or(flag, false),
  ads: or(flag, false),
}) {
  static createDefault = () => new CookiePermissions()
}
const consent = slice('web-consent', {ofDevice: true})
const KEY_PERMISSIONS = consent.key('permissions', CookiePermissions.createDefault())
const KEY_IS_READ = consent.key('is-read', false)
const SET_COOKIE_PERMISSIONS = consent.on<CookiePermissions>('SET_COOKIE_PERMISSIONS', (state, permissions) =>
  set(set(state, KEY_IS_READ, true), KEY_PERMISSIONS, permissions),
)
const choice = stored(
  'cookie-permissions-v2',
  CookiePermissions.fromObject.bind(CookiePermissions) as (value: unknown) => CookiePermissions | undefined,
)

export const cookiePermissionsSelectors = {permissions: KEY_PERMISSIONS, isRead: KEY_IS_READ}
export const cookiePermissionsActionCreators = {
  init: (): Operation<Promise<void>> => async (dispatch, getState) => {
    if (!KEY_PERMISSIONS(getState()).essentials)
      dispatch(SET_COOKIE_PERMISSIONS((await choice.get()) ?? CookiePermissions.createDefault()))
  },
  handleCookiePermissionsChanged:
    (permissions: CookiePermissions): Operation<Promise<void>> =>
    async (dispatch, getState) => {
      await choice.set(permissions)
      dispatch(SET_COOKIE_PERMISSIONS(permissions))
      // Whoever allows everything finds a little something.
      if (permissions.essentials && permissions.analytics && permissions.ads && playerSelectors.ownId(getState()))
        void succeeds(() => dispatch(claimEasterEgg(players.claimCookieEasterEgg)))
    },
}
