/** The proof that a person is playing: a clearance that goes with every request, renewed while the app is in front. */
import {authApi} from '~/auth/api'
import {getToken} from '~/auth/operations/botCheckWidget'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {config} from '~/base/config'
import {Logger} from '~/base/logger'
import {AsyncStorageHelper} from '~/base/storage'
import {device} from '~/platform/current'

const KEY_JWT = 'cloudflare-turnstile-jwt'
const KEY_RESET = 'cloudflare-turnstile-reset-global-promise'
const RENEWAL_IN_MS = 600_000
/** The service's passing weakness: worth another try. */
const TRY_AGAIN = '300030'
const LAST_TRY = '-retry-retry-retry'

export const loadClearance = () => AsyncStorageHelper.getItem(KEY_JWT)
const storeClearance = (jwt: string) => AsyncStorageHelper.setItem(KEY_JWT, jwt)
export const isResetRequested = async () => (await AsyncStorageHelper.getItem(KEY_RESET)) === 'true'
const storeResetRequest = (reset: boolean) => AsyncStorageHelper.setItem(KEY_RESET, String(reset))

interface Creation {
  readonly visible: boolean
  readonly jwt: Promise<string | undefined>
}
let held: string | undefined
let pending: Creation | undefined

async function create(
  idToken: string | undefined,
  visible: boolean,
  tag: string,
  ownCreation: () => Creation,
): Promise<string | undefined> {
  const siteKey = config.botCheckSiteKeys[visible ? 'visible' : 'invisible']
  try {
    const jwt = await authApi.createCloudflareTurnstileJwt(await getToken(siteKey, visible, tag), siteKey, idToken)
    if (!jwt) return undefined
    await storeClearance(jwt)
    return (held = jwt)
  } catch (error) {
    if (String(error) !== TRY_AGAIN || tag.endsWith(LAST_TRY)) return undefined
    forget(ownCreation())
    return CloudflareTurnstileManager.createNewTurnstileJwt(idToken, visible, `${tag}-retry`)
  }
}
/** An older creation that ends leaves the newer one alone. */
const forget = (creation: Creation) => {
  if (pending === creation) pending = undefined
}

export const CloudflareTurnstileManager = {
  async init() {
    held ??= await loadClearance().catch(() => undefined)
  },
  getJwt: () => held,

  /** Whoever asks while a check is under way waits for it; only one who needs the visible check does not wait for an invisible one. Never rejects. */
  async createNewTurnstileJwt(
    idToken: string | undefined,
    forceShowVisibleWidget: boolean,
    tag: string,
  ): Promise<string | undefined> {
    try {
      if (await isResetRequested()) pending = undefined
      await storeResetRequest(false)
    } catch (error) {
      Logger.logErrorDev('The bot check cannot use the storage', error)
    }
    if (pending && (pending.visible || !forceShowVisibleWidget)) return pending.jwt

    const creation: Creation = {
      visible: forceShowVisibleWidget,
      jwt: create(idToken, forceShowVisibleWidget, tag, () => creation),
    }
    pending = creation
    return creation.jwt.finally(() => forget(creation))
  },
}

/** Renews at once and then every ten minutes, not while the app is in the background. Gives back the way to stop. */
export function keepClearanceFresh() {
  let timer: ReturnType<typeof setInterval> | undefined
  let inFront = true
  const renew = async (tag: string) =>
    CloudflareTurnstileManager.createNewTurnstileJwt(
      await AuthTokenManager.getIdTokenOrFirebaseIdToken().catch(() => undefined),
      false,
      tag,
    )
  const stop = () => clearInterval(timer)
  const schedule = () => {
    stop()
    void renew('schedule-initial')
    timer = setInterval(() => void renew('schedule-reoccurring'), RENEWAL_IN_MS)
  }
  schedule()
  const ignore = device.onAppState(state => {
    if ((state === 'active') === inFront) return
    inFront = !inFront
    if (inFront) schedule()
    else stop()
  })
  return () => {
    ignore()
    stop()
  }
}
