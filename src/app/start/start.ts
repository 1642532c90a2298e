/** From the splash screen to the first real screen. */
import {preloadScreen} from '~/app/navigator/preload'
import {earlyReporting, initAnalytics} from '~/app/start/analytics'
import {initCookiePermissions} from '~/app/start/consent'
import {startErrorSet, loadingStateSet, type Step} from '~/app/start/state'
import {initAuth} from '~/auth/operations/account'
import {CloudflareTurnstileManager} from '~/auth/operations/botCheck'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {initIntros} from '~/intros/operations'
import {ConnectionError} from '~/base/errors'
import {timeout} from '~/base/loads'
import {Logger} from '~/base/logger'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_ALERT_MODAL_DISPATCHER,
  SCREEN_GDPR,
  SCREEN_HOME,
  SCREEN_LOGIN_CHOOSER,
  SCREEN_PLAYER_SCHEDULED_FOR_DELETION,
  SCREEN_REGISTER_USER_PROFILE,
  SCREEN_SPLASH,
} from '~/base/screenIds'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {batch, type Operation} from '~/base/store'
import {getChallengesProgress} from '~/challenges/operations/load'
import {getAndCheckDeleteCache, requestCacheOrders, setNoResponse} from '~/core/operations/appVersion'
import {getAllPurchasableItems, getServerRoleInfo} from '~/core/operations/catalogue'
import {loadInventory} from '~/inventory/operations/inventory'
import {initFriendReferral} from '~/friends/operations/referral'
import {KEY_APP_UPDATE_REQUIRED, KEY_NO_SERVER_RESPONSE, noResponseSet} from '~/core/state/startUp'
import {dashboardScreens} from '~/dashboard/screens'
import {initInventory} from '~/inventory/operations/dressing'
import {restoreSeason} from '~/news/operations'
import {checkInitialNotification} from '~/notifications/operations/launch'
import {schedulePlayReminderNotification} from '~/notifications/operations/local'
import {isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'
import {subscribeToTopics} from '~/settings/notificationTopics'
import {correctDirection} from '~/settings/language/operations'
import {initSettings} from '~/settings/operations'
import {initRating} from '~/support/operations/rating'

/**
 * Shared by all starts, so that an older one can find out that it has been overtaken.
 */
let runs = 0
/** The way on belongs to the newest run, and only while the player still waits here: the maintenance screen may have come in between. */
function wayOn() {
  // If run 1 is still waiting when the player tries again, the counter becomes 2 and run 1 no
  // longer navigates.
  const run = ++runs
  // Undefined stands for the time before there is a current screen.
  const here: readonly (string | undefined)[] = [SCREEN_SPLASH, SCREEN_ALERT_MODAL_DISPATCHER, undefined]
  return async (go: () => Promise<unknown>) => {
    // Whoever was on the way somewhere arrives first.
    await timeout(0)
    if (run === runs && here.includes(NavigationService.getCurrentScreenId())) await go()
  }
}

/** For a returning player, home's script loads while the servers answer. */
async function preloadHome() {
  // Without a refresh token the player will not land at home directly, so nothing is loaded ahead.
  if (await AuthTokenManager.getRefreshToken()) await preloadScreen(SCREEN_HOME, dashboardScreens)
}

/**
 * Counted from the call to inTime, not from the start of the work. Work that takes longer yields
 * undefined but is not cancelled, and a failure within the time still reaches the caller.
 */
const LONGEST_WAIT_MS = 5000
/** For what can come later: one answer that hangs must not keep the player from home. */
const inTime = <R>(work: Promise<R>): Promise<R | undefined> =>
  Promise.race([work, timeout(LONGEST_WAIT_MS).then(() => undefined)])

/**
 * Takes the start through settings, sign-in and inventory to one screen. The early returns are
 * deliberate ends, and what is thrown on the way lands in the store for the splash screen to show.
 */
export const init =
  (setIsDark: (isDark: boolean) => void): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const step = (loadingState: Step) => dispatch(loadingStateSet({loadingState}))
    /** Runs on beside the start-up; a failure is no reason to wait. */
    const beside = (...operations: Operation<unknown>[]) => {
      for (const operation of operations)
        void Promise.resolve(dispatch(operation)).catch(error => Logger.logFailure(error))
    }
    // Early reporting runs initAnalytics, which reads the cookie choice itself in the browser;
    // otherwise the browser reads just the choice. The result tells the later steps whether
    // initAnalytics still has to run.
    const startReporting = async () => {
      const isEarly = await earlyReporting.get()
      if (isEarly) beside(initAnalytics())
      else if (isWeb()) beside(initCookiePermissions())
      return isEarly
    }
    // Taken before the first await, so the numbers follow the order in which the starts were
    // called.
    const leave = wayOn()
    // Clears what a failed attempt left behind, which brings the splash screen back from the
    // connection view.
    dispatch(batch(startErrorSet({}), noResponseSet({value: false})))
    try {
      // The request is on its way while the settings are read; nothing is deleted before they are.
      const orders = requestCacheOrders()
      // Begun here and awaited only with the inventory, so the script loads during all the steps
      // between.
      const home = preloadHome()
      const [reportsEarly, {darkMode}] = await Promise.all([
        startReporting(),
        dispatch(initSettings()),
        dispatch(restoreSeason()),
      ])
      // A true answer ends this start without an error and without navigating.
      if (await correctDirection()) return
      // What comes too late is ordered again by the next start.
      await dispatch(getAndCheckDeleteCache(inTime(orders)))
      setIsDark(!!darkMode)

      step('LOADING_SOUND')
      beside(SoundEffectsManager.loadSounds, initRating(), subscribeToTopics(), initIntros(), () =>
        CloudflareTurnstileManager.init(),
      )
      step('LOADING_FRIEND_REFERRAL')
      await dispatch(initFriendReferral())

      step('LOADING_OUTFITS')
      // Only the role info may come late. Signing in and the purchasable items are waited for
      // however long they take, and a failure of any of the three ends the start in the catch
      // below.
      const [player] = await Promise.all([
        dispatch(initAuth()),
        inTime(dispatch(getServerRoleInfo())),
        dispatch(getAllPurchasableItems()),
      ])
      if (KEY_APP_UPDATE_REQUIRED(getState())) return
      // Comes before the check for a missing response, so a player without a name or an account is
      // reminded even if the server was silent.
      if (!player?.username) beside(schedulePlayReminderNotification())
      if (KEY_NO_SERVER_RESPONSE(getState())) return
      // The terms screen passes on to the login chooser by itself if they were accepted before.
      if (!player) return await leave(() => NavigationService.reset(SCREEN_GDPR))

      // Early reporting may have begun before the player was known, so the id is supplied now.
      // Otherwise initAnalytics takes it from the store.
      if (reportsEarly) PlatformServices.crashReporting.setUserId(player.id)
      else beside(initAnalytics())
      if (!player.username) {
        // While the address still has to be verified, the start ends here without navigating.
        if (!(await AuthTokenManager.isEmailVerificationRequired()))
          await leave(() => NavigationService.resetRoutes([SCREEN_LOGIN_CHOOSER, SCREEN_REGISTER_USER_PROFILE]))
        return
      }
      // Checked before the inventory, which this player does not need on the next screen.
      if (player.deletionTime) return await leave(() => NavigationService.reset(SCREEN_PLAYER_SCHEDULED_FOR_DELETION))

      step('LOADING_INVENTORY')
      // The inventory must arrive; challenges and the inventory's set-up may run out of time
      // without stopping the start.
      await Promise.all([
        inTime(dispatch(getChallengesProgress())),
        dispatch(loadInventory()),
        inTime(dispatch(initInventory())),
        home,
      ])
      step('LOADING_NOTIFICATIONS')
      // The notification is looked at inside the guarded step, so an overtaken start does not
      // handle it. If it answers true, home is not opened.
      await leave(async () => {
        if (!(await dispatch(checkInitialNotification()))) await NavigationService.reset(SCREEN_HOME)
      })
    } catch (error) {
      // The code may be a text, hence the conversion: '503' counts as a server failure, while a
      // missing code becomes NaN and fails the comparison.
      const {code, message} = error as {code?: number; message?: string}
      if (Number(code) >= 500 || error instanceof ConnectionError)
        dispatch(setNoResponse(JSON.stringify({code, message})))
      // Set in both cases. After a server failure the splash screen shows the connection view
      // first and does not get as far as this error.
      dispatch(startErrorSet({error}))
    }
  }
