/** In the browser the player chooses what the app may store and report besides what it needs. */
import {ownPlayerId} from '~/core/state/ownPlayer'
import {succeeds} from '~/base/answers'
import {flag, or, record} from '~/base/record'
import {stored} from '~/base/storage'
import {set, slice, type Operation} from '~/base/store'
import {claimEasterEgg} from '~/inventory/operations/inventory'

/**
 * All three are false by default. Essentials doubles as the mark that the player has answered,
 * since the dialog submits it as true.
 */
export class CookiePermissions extends record({
  essentials: or(flag, false),
  analytics: or(flag, false),
  ads: or(flag, false),
}) {
  static createDefault = () => new CookiePermissions()
}
const consent = slice('web-consent', {ofDevice: true})
export const KEY_COOKIE_PERMISSIONS = consent.key('permissions', CookiePermissions.createDefault())
/**
 * Tells a choice not yet read from storage apart from one that was read and found empty.
 */
export const KEY_COOKIE_PERMISSIONS_READ = consent.key('is-read', false)
/**
 * Sets both keys in one action, so nobody sees the read mark with old permissions.
 */
const cookiePermissionsSet = consent.on<CookiePermissions>('SET_COOKIE_PERMISSIONS', (state, permissions) =>
  set(set(state, KEY_COOKIE_PERMISSIONS_READ, true), KEY_COOKIE_PERMISSIONS, permissions),
)
const choice = stored(
  'cookie-permissions-v2',
  CookiePermissions.fromObject.bind(CookiePermissions) as (value: unknown) => CookiePermissions | undefined,
)

/**
 * Storage is asked only while the store holds no answer. With nothing stored the defaults are set,
 * which still marks the choice as read.
 */
export const initCookiePermissions = (): Operation<Promise<void>> => async (dispatch, getState) => {
  if (!KEY_COOKIE_PERMISSIONS(getState()).essentials)
    dispatch(cookiePermissionsSet((await choice.get()) ?? CookiePermissions.createDefault()))
}
export const changeCookiePermissions =
  (permissions: CookiePermissions): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // Storage comes first: if writing fails, the store keeps the former permissions.
    await choice.set(permissions)
    // The gift below needs a signed-in player and is not awaited, so it cannot delay the caller.
    dispatch(cookiePermissionsSet(permissions))
    // Whoever allows everything finds a little something.
    if (permissions.essentials && permissions.analytics && permissions.ads && ownPlayerId(getState()))
      void succeeds(() => dispatch(claimEasterEgg('cookie')))
  }
