/** Loading and showing ads: in a browser through the page's script, on phones through the platform's service. */
import {adApi} from '~/ads/api'
import {loadWheelItems, onRewardEarned} from '~/ads/rewards'
import * as actions from '~/ads/state'
import {type AdRewardType} from '~/ads/state'
import {dateOfLastGame, gamesAfterLastAd} from '~/ads/storage'
import {onAccountLeft} from '~/base/account'
import {forAccount, succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {retryWithExponentialBackoff, shareInFlight, timeout} from '~/base/loads'
import {behindSpinner, showAlert, showError} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import type {Dispatch, Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {changeOwnPlayer} from '~/core/operations/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {isWeb} from '~/platform/checks'
import {device, PlatformServices} from '~/platform/current'
import type {Ad} from '~/platform/services'
import {holdRewards} from '~/shop/rewards/state'

const {advertising} = PlatformServices
/**
 * The next page ad is asked for 5 s after one was viewed or dismissed, and 15 s after any other
 * outcome.
 */
const NEXT_BREAK_MS = 5000
const RETRY_BREAK_MS = 15_000

/** The ads of the signed-in account. Events of an earlier account's ads are dropped. */
interface Session {
  rewarded?: Ad
  interstitial?: Ad
  /**
   * Resolves the promise that showAdInterstitial waits on.
   */
  onInterstitialClosed?: () => void
  /** From asking the page's script for a break until the next one is due. */
  hasBreak?: boolean
  nextBreak?: ReturnType<typeof setTimeout>
}
let session: Session = {}
// The timer is stopped first, because its handle is lost with the old session. The new object is
// also what makes inSession drop the old handlers.
onAccountLeft(() => {
  clearTimeout(session.nextBreak)
  session = {}
})
/**
 * Ties a handler to the session that is current when it is wrapped, not when it fires. Once the
 * account has left, the two objects differ and the call does nothing. Wrap before waiting for
 * anything, or the handler belongs to the next account.
 */
function inSession<A extends unknown[]>(handler: (...args: A) => unknown) {
  const own = session
  return (...args: A) => void (own === session && handler(...args))
}

/**
 * Both change together: rewards are held back while an ad covers the app, and let go when it
 * closes.
 */
const setInForeground =
  (foreground: boolean): Operation =>
  dispatch => {
    dispatch(actions.inForegroundSet({foreground}))
    dispatch(holdRewards({isHeld: foreground}))
  }

const requestPageBreak = (): Operation<Promise<unknown>> => async (dispatch, getState) => {
  // One break at a time: hasBreak stays set through the pause after a break as well. Without
  // permission it is left unset, so that a later call can still start.
  if (session.hasBreak || !actions.KEY_PAGE_ADS_ALLOWED(getState())) return
  session.hasBreak = true
  // Ends the break and plans the next one. The loaded mark goes first, as the old ad can no longer
  // be shown.
  const scheduleNext = inSession((status?: string) => {
    dispatch(actions.rewardLoadedSet({loaded: false}))
    dispatch(setInForeground(false))
    session.nextBreak = setTimeout(
      () => {
        // Must come before the dispatch, since requestPageBreak returns at once while this is set.
        session.hasBreak = false
        void dispatch(requestPageBreak())
      },
      status === 'viewed' || status === 'dismissed' ? NEXT_BREAK_MS : RETRY_BREAK_MS,
    )
  })
  const isRequested = await succeeds(() =>
    advertising.requestPageBreak(config.adScriptUrl, {
      type: 'reward',
      name: 'reward',
      onReady: inSession(show => {
        // Wrapped to look like a phone's ad, so showAd needs no second path. Being async, it turns
        // a throw into a rejection that succeeds can catch.
        session.rewarded = {show: async () => show()}
        dispatch(actions.rewardLoadedSet({loaded: true}))
      }),
      onViewed: inSession(() => dispatch(onRewardEarned())),
      // Nothing to do, because scheduleNext learns of it from its status.
      onDismissed() {},
      onClosed: inSession(() => dispatch(setInForeground(false))),
      onDone: scheduleNext,
    }),
  )
  // There is no status here, so the next request follows after 15 s.
  if (!isRequested) scheduleNext()
}

/**
 * Gets the next rewarded ad. A browser goes through requestPageBreak, which repeats itself; on
 * phones a new ad replaces the one in the session and asks for its successor when it closes.
 */
export const initReward = (): Operation => (dispatch, getState) => {
  if (isWeb()) return void dispatch(requestPageBreak())
  session.rewarded = advertising.createRewardedAd(
    config.admob.adRewardUnitId[device.os] ?? '',
    ownPlayerId(getState()) ?? '',
    {
      onLoaded: inSession(() => dispatch(actions.rewardLoadedSet({loaded: true}))),
      onEarned: inSession(() => dispatch(onRewardEarned())),
      onClosed: inSession(() => {
        dispatch(setInForeground(false))
        dispatch(initReward())
      }),
    },
  )
}

/**
 * Closing this ad does not fetch another, unlike the rewarded one: showAdInterstitial is told
 * through onInterstitialClosed and does it itself. A browser gets no interstitial, so
 * showAdInterstitial resolves to false there.
 */
const initInterstitial = (): Operation => dispatch => {
  if (isWeb()) return
  session.interstitial = advertising.createInterstitial(config.admob.adInterstitialUnitId[device.os] ?? '', {
    onLoaded: inSession(() => dispatch(actions.interstitialLoadedSet({loaded: true}))),
    onClosed: inSession(() => session.onInterstitialClosed?.()),
  })
}

/**
 * Required and denied count only where a form is available, since otherwise nobody could change
 * the answer. With a form and no basic ads allowed, denied is true; without a form, all three are
 * false.
 */
const updateConsent = (): Operation<Promise<void>> => async dispatch => {
  const info = await forAccount(retryWithExponentialBackoff(() => advertising.updateConsent(), 5))
  const available = !!info?.isFormAvailable
  dispatch(
    actions.adConsentSet({
      available,
      required: available && info.status === 'required',
      denied: available && !info.allowsBasicAds,
    }),
  )
}

/**
 * Consent is brought up to date before any ad is created. The completed mark comes last, so a
 * failure on the way leaves init free to run it all again.
 */
const initialize = shareInFlight((dispatch: Dispatch) =>
  succeeds(async () => {
    if (!isWeb()) await dispatch(updateConsent())
    dispatch(initReward())
    dispatch(initInterstitial())
    dispatch(actions.initCompletedSet())
  }),
)
/** Does nothing after its first success, until the account leaves. */
export const init = (): Operation<Promise<unknown>> => async (dispatch, getState) => {
  if (!actions.KEY_ADS_INITIALIZED(getState())) await initialize(dispatch)
}

/**
 * Asks for an ad and looks at the state once a second until onLoaded has marked it. With a limit
 * of 10, it gives up after about 10 s, shows the error and resolves to false.
 */
const waitForRewardedAd = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const isLoaded = () => actions.adRewardLoaded(getState())
  dispatch(initReward())
  await dispatch(
    behindSpinner(async () => {
      for (let second = 0; second < config.timeToLoadNewAdInSeconds && !isLoaded(); second++) await timeout(1000)
    }),
  )
  if (!isLoaded()) dispatch(showError(strings.unable_to_load_ads))
  return isLoaded()
}

/** Shows the consent form where it is needed, and resolves to whether ads may be shown. */
export const requestAdConsent =
  (force = false): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Read before the form is shown, because updateConsent overwrites it.
    const wasDenied = actions.KEY_AD_CONSENT_DENIED(getState())
    // Browsers pass at once, as their permission is KEY_PAGE_ADS_ALLOWED. On phones, force opens
    // the form even if no answer is due.
    if (isWeb() || !(force || wasDenied || actions.KEY_AD_CONSENT_REQUIRED(getState()))) return true
    const isAnswered = await succeeds(async () => {
      await advertising.showConsentForm()
      await dispatch(updateConsent())
    })
    // A form or an update that failed counts as a refusal for this time.
    if (!isAnswered || actions.KEY_AD_CONSENT_DENIED(getState())) return false
    if (!wasDenied) return true
    // Consent has just changed from denied to given, so ads missing until now are fetched. The
    // result then also depends on a rewarded ad arriving in time.
    if (!actions.KEY_AD_INTERSTITIAL_LOADED(getState())) dispatch(initInterstitial())
    return actions.adRewardLoaded(getState()) || dispatch(waitForRewardedAd())
  }

export const resetAdConsent = (): Operation<Promise<void>> => async dispatch => {
  // The update must follow the reset, or the state would keep the old answer.
  const isReset = await succeeds(async () => {
    await advertising.resetConsent()
    await dispatch(updateConsent())
  })
  dispatch(
    showAlert({title: strings.ad_consent_title, msg: isReset ? strings.ad_consent_was_reset : strings.common_error}),
  )
}

/** Resolves to whether the ad was started. It pays only when it has been watched to its end. */
export const showAd =
  (reward: AdRewardType): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Taken before the consent form and the fetch, so that no ad opens over a place the player has
    // since gone to.
    const isStillHere = NavigationService.rememberPlace()
    // An ad may have to be fetched first, which can take long.
    const mayShow = (await dispatch(requestAdConsent())) && isStillHere()
    // Nothing is awaited between this check and setInForeground, so two quick taps cannot both get
    // past it.
    if (!mayShow || actions.KEY_AD_IN_FOREGROUND(getState())) return false
    // Must be read before the next line clears the loaded mark.
    const ad = actions.adRewardLoaded(getState()) && session.rewarded
    dispatch(actions.rewardLoadedSet({loaded: false}))
    // Set before the ad starts, because onRewardEarned takes the payout from here.
    dispatch(actions.adRewardSet({reward}))
    dispatch(setInForeground(true))
    // From here on the ad's callbacks pay the reward and clear the foreground.
    if (ad && (await succeeds(() => ad.show()))) return true
    // The script ends no break whose ad it could not show.
    if (ad) session.hasBreak = false
    // An ad that never opened reports no closing, so the foreground is given back here.
    dispatch(setInForeground(false))
    dispatch(showError(strings.unable_to_load_ads))
    dispatch(initReward())
    return false
  }

/** The ad before a game. Settles when it is over, whatever came of it: the game never waits for the report. */
export const showAdInterstitial = (): Operation<Promise<boolean>> => async dispatch => {
  const {interstitial} = session
  if (!interstitial || !(await dispatch(requestAdConsent()))) return false
  dispatch(actions.interstitialLoadedSet({loaded: false}))
  // In place before the ad is shown, so that a quick closing still finds its resolver.
  const closed = new Promise<void>(resolve => (session.onInterstitialClosed = resolve))
  const isShown = await succeeds(() => interstitial.show())
  if (isShown) {
    // Starts the sitting that initVideoAdsToPlay checks, and clears the stored count along with
    // it.
    void dateOfLastGame.set(new Date().toISOString())
    void gamesAfterLastAd.set(0)
    await closed
    dispatch(actions.playVideoAdsCounterSet({count: 0}))
    void succeeds(() => dispatch(changeOwnPlayer(() => adApi.videoAdWatched())))
  }
  // Needed whether or not the ad was shown, since its loaded mark is already cleared.
  dispatch(initInterstitial())
  return isShown
}

/** An ad that could not be fetched, as without a connection, is asked for again. */
const prepareMissingAds: Operation = (dispatch, getState) => {
  // Browsers are left out because page breaks renew themselves. An ad in the foreground has lost
  // its loaded mark, and without this check it would be replaced while it is showing.
  const state = getState()
  if (isWeb() || actions.KEY_AD_IN_FOREGROUND(state)) return
  if (!actions.adRewardLoaded(state)) dispatch(initReward())
  if (!actions.KEY_AD_INTERSTITIAL_LOADED(state)) dispatch(initInterstitial())
}

/**
 * The first visit runs the full setup, later ones only fill the gaps. The wheel loads alongside
 * and does not wait for the ads.
 */
export const initAdsForHome = (): Operation<Promise<unknown>> => (dispatch, getState) =>
  Promise.all([
    actions.KEY_ADS_INITIALIZED(getState()) ? dispatch(prepareMissingAds) : dispatch(init()),
    dispatch(loadWheelItems()),
  ])
