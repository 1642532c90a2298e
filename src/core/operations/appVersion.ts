/** What the start asks the server before anybody plays: whether this version is still good, and what the device should forget. */
import {NavigationService} from '~/base/navigation'
import {SCREEN_OUTDATED_VERSION} from '~/base/screenIds'
import {AsyncStorageHelper} from '~/base/storage'
import type {Operation} from '~/base/store'
import {AUTH_TOKENS_KEY} from '~/auth/operations/tokens'
import {coreApi} from '~/core/api'
import type {DeleteCacheResponse} from '~/core/records/appVersion'
import {appVersionSet, noResponseSet} from '~/core/state/startUp'
import {ConnectionError} from '~/base/errors'

/** False when the server answers again; otherwise the text to show. */
export const setNoResponse =
  (value: string | false): Operation =>
  dispatch => {
    dispatch(noResponseSet({value}))
  }

/** Without a player. Failures reach the caller. */
export const getAndCheckLatestAppVersion = (): Operation<Promise<void>> => async dispatch => {
  const {latestAppVersion, isUpdateRequired, emailSignUpDisabled} = await coreApi.checkAppVersion()
  dispatch(
    appVersionSet({
      latestAppVersion,
      isAppUpdateRequired: isUpdateRequired,
      emailSignUpDisabled: !!emailSignUpDisabled,
    }),
  )
  if (isUpdateRequired) await NavigationService.reset(SCREEN_OUTDATED_VERSION)
}

const LAST_RUN = 'cache-deletion-last-run'
/** No order removes these. */
const PROTECTED: readonly string[] = [
  'pwa-auth-token-Apple',
  'pwa-auth-token-Google',
  'pwa-auth-token-Facebook',
  'authtokens',
  LAST_RUN,
]
/** Only an order that spells them out does: the sign-in, the list of what belongs to the account, and receipts of what was paid for. */
const NOT_BY_PATTERN: readonly string[] = [AUTH_TOKENS_KEY, 'keys-of-account', 'undelivered-orders']

/** "*" stands for any letters and "?" for one; upper and lower case are the same. */
function matching(order: string) {
  const isPattern = /[*?]/.test(order)
  const pattern = new RegExp(
    `^${order
      .replace(/[.+^${}()|[\]\\]/g, '\\$&')
      .replace(/\*+/g, '.*')
      .replaceAll('?', '.')}$`,
    'is',
  )
  return (key: string) => pattern.test(key) && !PROTECTED.includes(key) && !(isPattern && NOT_BY_PATTERN.includes(key))
}

/** Asks which stored values the server wants deleted. A failure is left to whoever awaits the result. */
export function requestCacheOrders() {
  const request = AsyncStorageHelper.getItem(LAST_RUN)
    .catch(() => undefined)
    .then(last => coreApi.checkDeleteCache({lastRunRequestId: last === undefined ? -1 : Number(last)}))
  request.catch(() => {})
  return request
}

/** Failures reach the caller; the code of a server that was not reached is 500. */
export const getAndCheckDeleteCache =
  (request?: Promise<DeleteCacheResponse | undefined>): Operation<Promise<void>> =>
  async () => {
    try {
      const orders = (await (request ?? requestCacheOrders()))?.deleteRequests ?? []
      if (!orders.length) return
      const isOrdered = orders.map(({cacheKey}) => matching(cacheKey ?? ''))
      const keys = (await AsyncStorageHelper.getAllKeys()).filter(key => isOrdered.some(matches => matches(key)))
      // An order counts as done only when it is: what could not be removed is ordered again.
      await AsyncStorageHelper.multiRemove(keys)
      await AsyncStorageHelper.setItem(LAST_RUN, String(orders[0]!.id))
    } catch (error) {
      throw error instanceof ConnectionError ? Object.assign(error, {code: 500}) : error
    }
  }
