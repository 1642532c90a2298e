/** What home shows. Nothing here keeps the player waiting. */
import {attemptAuthMigration} from '~/auth/operations/signIn'
import {shareInFlight, timeout} from '~/base/loads'
import {Logger} from '~/base/logger'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Dispatch, Operation, RootState} from '~/base/store'
import {getChallengesProgress} from '~/challenges/operations/load'
import {clanUpdate} from '~/clans/operations/deferred'
import {getAllPurchasableItems, getServerRoleInfo} from '~/core/operations/catalogue'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {claimEasterEgg, ensureInventory, refreshInventory} from '~/inventory/operations/inventory'
import {getRotatingLimitedOffers} from '~/shop/operations/offers'
import {callOrigin, markAsOnlineIfRequired} from '~/friends/operations/online'
import {getAndSetPlayer} from '~/core/operations/player'
import {loadNewPrivateMessages} from '~/friends/operations/deferred'
import {loadEquipMultipleIconsFromStorage} from '~/inventory/operations/roleIcons'
import {avatarItemsById, KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS, KEY_FRIENDS_ARE_CURRENT} from '~/friends/state/friends'
import {KEY_INVENTORY_IS_CURRENT, unlockedEasterEggLogIn} from '~/inventory/state/inventory'
import {KEY_NOTIFICATIONS_INITIALIZED, ownPlayerAvatar} from '~/core/state/ownPlayer'
import {getDailyRewards} from '~/dailyrewards/operations'
import {getFeedbackVoting} from '~/dashboard/operations/feedback'
import {keepToOneTab} from '~/dashboard/operations/oneTab'
import {checkTerms} from '~/dashboard/operations/terms'
import {hasBelongings, homeSettled, KEY_FEEDBACK, KEY_LOADED_ONCE, KEY_SETTLED, loadedOnce} from '~/dashboard/state'
import {initInventory, initAutoAdvancedRoles} from '~/inventory/operations/dressing'
import {init as initNotifications} from '~/notifications/operations/init'
import {isWeb} from '~/platform/checks'
import {device} from '~/platform/current'
import {getSantaInfo} from '~/playerevents/operations'
import {getCurrentHonorProgressAndSeason, getClaimableHonorRewards} from '~/profile/operations/honor'
import {loadTotalWinCount} from '~/profile/operations/stats'
import {KEY_TOTAL_WIN_COUNT} from '~/profile/state/stats'
import {loadFeatureFlags} from '~/settings/featureFlags/operations'
import {initBlockedPlayers} from '~/support/operations/blockedPlayers'
import {blockedPlayers} from '~/support/state/blockedPlayers'
import {getCurrentBattlePassAndSeason, getBattlePassCoinShop} from '~/shop/battlePass/deferred'
import {SOUNDS} from '~assets/out/sounds'

/** Nobody waits longer for the slowest of them to see the others. */
const LONGEST_WAIT_MS = 2500

type Loads = readonly (() => Operation<unknown>)[]

/** The device knows, and the player may have changed it on the screen that they come back from. */
const reminders: Loads = [
  () => async dispatch => dispatch((await import('~/dashboard/operations/reminders')).checkAccount()),
  () => async dispatch => dispatch((await import('~/dashboard/operations/reminders')).checkNotificationPermission()),
]
/** Run on every visit to home. Most of them skip what is fresh. */
const always: Loads = [
  refreshInventory,
  // They are handed over once, and a tab that is opened in the background has time until it is seen.
  () => async dispatch => device.isVisible() && dispatch(loadNewPrivateMessages()),
  getCurrentBattlePassAndSeason,
  getBattlePassCoinShop,
  getCurrentHonorProgressAndSeason,
  getClaimableHonorRewards,
  getDailyRewards,
  getSantaInfo,
  getChallengesProgress,
  () => async dispatch => dispatch((await import('~/shop/store/operations')).loadStoreProducts()),
  () => async dispatch => dispatch((await import('~/shop/calendars/operations')).getCalendars()),
  () => async dispatch => dispatch((await import('~/customgames/operations')).getOwnCustomGameRoleIds()),
  () => async dispatch => dispatch((await import('~/ads/operations')).initAdsForHome()),
  () => async dispatch => dispatch((await import('~/gifts/operations/received')).getUnreadGifts()),
  () => async dispatch => dispatch((await import('~/friends/oldPals/operations')).loadEventAndInvitations()),
  ...reminders,
  () => async dispatch => dispatch((await import('~/rolecards/operations/collection')).loadRoleCardsIfMissing()),
  () => async dispatch => dispatch((await import('~/news/operations')).loadAnnouncementsForHome()),
  () => async dispatch => dispatch((await import('~/wrapped/operations')).loadWrapped()),
  clanUpdate('load'),
  markAsOnlineIfRequired,
  initAutoAdvancedRoles,
  getAndSetPlayer,
  getActiveGameModes,
  checkTerms,
]
/** The first time after the app has started, or after somebody else has signed in. */
const once: Loads = [
  callOrigin,
  () => async dispatch => dispatch((await import('~/rolecards/operations/collection')).migrateAutoPickAdvancedRoles()),
  attemptAuthMigration,
  loadFeatureFlags,
]

/** Only what the start-up could not get, or what a newcomer does not have yet. */
const missing = (state: RootState): Loads => [
  ...(KEY_ROLES_META_DATA(state)?.hash ? [] : [getServerRoleInfo]),
  ...(KEY_NOTIFICATIONS_INITIALIZED(state) ? [] : [initNotifications]),
  ...(blockedPlayers(state) ? [] : [initBlockedPlayers]),
  ...(KEY_TOTAL_WIN_COUNT(state) > 0 ? [] : [loadTotalWinCount]),
  ...(KEY_FEEDBACK(state) ? [] : [getFeedbackVoting]),
  ...(KEY_FRIENDS_ARE_CURRENT(state) && KEY_FRIENDS(state).length && KEY_FRIEND_REQUESTS(state).length
    ? []
    : [getFriendsAndFriendRequests]),
]

const beginAll = (dispatch: Dispatch, loads: Loads) =>
  loads.map(each => (async () => dispatch(each()))().catch(error => Logger.logFailure(error)))

export const checkReminders = (): Operation => dispatch => void beginAll(dispatch, reminders)

/** Whoever comes back while the catalogue is still on its way waits for that one. */
const load = shareInFlight(async (dispatch: Dispatch, getState: () => RootState) => {
  const running: Promise<unknown>[] = []
  const begin = (loads: Loads) => void running.push(...beginAll(dispatch, loads))
  const settle = () => {
    if (!KEY_SETTLED(getState())) dispatch(homeSettled())
  }
  void timeout(LONGEST_WAIT_MS).then(settle)
  const isFirst = !KEY_LOADED_ONCE(getState())
  dispatch(loadedOnce())
  if (isFirst) void SoundEffectsManager.startMusic(SOUNDS.MUSIC_MAIN)
  begin([getRotatingLimitedOffers])
  const hadCatalogue = !!avatarItemsById(getState())
  // What the player owns is told in ids of the catalogue.
  await dispatch(getAllPurchasableItems())
  const belongings = Promise.all([
    dispatch(ensureInventory()),
    // A figure that was put together without the catalogue wears nothing.
    (hadCatalogue && ownPlayerAvatar(getState())) || dispatch(initInventory()),
  ])
  begin([...missing(getState()), ...always, ...(isFirst ? once : [])])
  if (isWeb()) keepToOneTab()
  await belongings
  begin([loadEquipMultipleIconsFromStorage])
  const hasEggToClaim = KEY_INVENTORY_IS_CURRENT(getState()) && !unlockedEasterEggLogIn(getState())
  if (isWeb() && hasEggToClaim) begin([() => claimEasterEgg('login')])
  begin([() => async run => run((await import('~/inventory/operations/home')).initInventoryForHome())])
  void Promise.all(running).then(settle)
  return hasBelongings(getState())
})
/** Tells whether the player's belongings are there; everything else arrives when it does. */
export const initDashboard = (): Operation<Promise<boolean>> => (dispatch, getState) => load(dispatch, getState)
