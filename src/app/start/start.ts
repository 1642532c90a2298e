/** From the splash screen to the first real screen. */
import {earlyReporting, initAnalytics} from '~/app/start/analytics'
import {cookiePermissionsActionCreators} from '~/app/start/consent'
import {getChallengesProgress, initMemberDetailSettings, initRating} from '~/app/start/later'
import {SET_ERROR, SET_LOADING_STATE, type Step} from '~/app/start/state'
import {authActionCreators} from '~/auth/operations/account'
import {CloudflareTurnstileManager} from '~/auth/operations/botCheck'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {isAvailable} from '~/base/available'
import {introActionCreators} from '~/intros/operations'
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
import {getAndCheckDeleteCache, setNoResponse} from '~/core/operations/appVersion'
import {getAllPurchasableItems, getServerRoleInfo} from '~/core/operations/catalogue'
import {loadInventory} from '~/inventory/operations/inventory'
import {initFriendReferral} from '~/friends/operations/referral'
import {getClaimableHonorRewards} from '~/shop/operations/seasons'
import {noResponseSet, startUpSelectors} from '~/core/state/startUp'
import {dashboardScreens} from '~/dashboard/screens'
import {initInventory} from '~/inventory/operations/dressing'
import {checkInitialNotification} from '~/notifications/operations/launch'
import {schedulePlayReminderNotification} from '~/notifications/operations/local'
import {isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'
import {subscribeToTopics} from '~/settings/notificationTopics'
import {settingsActionCreators} from '~/settings/operations'
import {fetchAndActive} from '~/settings/remoteConfig'

let runs = 0
/** The way on belongs to the newest run, and only while the player still waits here: the maintenance screen may have come in between. */
function wayOn() {
  const mine = ++runs
  const here: readonly (string | undefined)[] = [SCREEN_SPLASH, SCREEN_ALERT_MODAL_DISPATCHER, undefined]
  return async (go: () => Promise<unknown>) => {
    // Whoever was on the way somewhere arrives first.
    await timeout(0)
    if (mine === runs && here.includes(NavigationService.getCurrentScreenId())) await go()
  }
}

export const init =
  (setIsDark: (isDark: boolean) => void): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const step = (loadingState: Step) => dispatch(SET_LOADING_STATE({loadingState}))
    /** Runs on beside the start-up; a failure is no reason to wait. */
    const beside = (...operations: Operation<unknown>[]) => {
      for (const operation of operations)
        void Promise.resolve(dispatch(operation)).catch(error => Logger.logFailure(error))
    }
    const leave = wayOn()
    dispatch(batch(SET_ERROR({}), noResponseSet({value: false})))
    try {
      const reportsEarly = !!(await earlyReporting.get())
      if (reportsEarly) beside(initAnalytics())
      else if (isWeb()) beside(cookiePermissionsActionCreators.init())
      const {darkMode} = await dispatch(settingsActionCreators.init())
      await dispatch(getAndCheckDeleteCache())
      setIsDark(!!darkMode)

      step('LOADING_SOUND')
      await SoundEffectsManager.loadSounds()
      beside(
        fetchAndActive(),
        initRating(),
        subscribeToTopics(),
        introActionCreators.init(),
        initMemberDetailSettings(),
        () => CloudflareTurnstileManager.init(),
      )
      step('LOADING_FRIEND_REFERRAL')
      await dispatch(initFriendReferral())

      step('LOADING_OUTFITS')
      const [player] = await Promise.all([
        dispatch(authActionCreators.init()),
        dispatch(getServerRoleInfo()),
        dispatch(getAllPurchasableItems()),
      ])
      if (startUpSelectors.isAppUpdateRequired(getState())) return
      if (!player?.username) beside(schedulePlayReminderNotification())
      if (startUpSelectors.noServerResponse(getState())) return
      if (!player) return await leave(() => NavigationService.reset(SCREEN_GDPR))

      if (reportsEarly) PlatformServices.crashReporting.setUserId(player.id)
      else beside(initAnalytics())
      if (!player.username) {
        if (!(await AuthTokenManager.isEmailVerificationRequired()))
          await leave(() => NavigationService.resetRoutes([SCREEN_LOGIN_CHOOSER, SCREEN_REGISTER_USER_PROFILE]))
        return
      }
      if (player.deletionTime && isAvailable(SCREEN_PLAYER_SCHEDULED_FOR_DELETION))
        return await leave(() => NavigationService.reset(SCREEN_PLAYER_SCHEDULED_FOR_DELETION))

      step('LOADING_INVENTORY')
      // Its code comes while the servers answer.
      void dashboardScreens[SCREEN_HOME]!().catch(() => undefined)
      await dispatch(getChallengesProgress())
      await dispatch(getClaimableHonorRewards())
      await Promise.all([dispatch(loadInventory()), dispatch(initInventory())])
      step('LOADING_NOTIFICATIONS')
      await leave(async () => {
        if (!(await dispatch(checkInitialNotification()))) await NavigationService.reset(SCREEN_HOME)
      })
    } catch (error) {
      const {code, message} = error as {code?: number; message?: string}
      if (Number(code) >= 500) dispatch(setNoResponse(JSON.stringify({code, message})))
      dispatch(SET_ERROR({error}))
    }
  }
