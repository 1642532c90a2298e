/**
 * Entry points of features that are still to come. The start-up calls them in their place and order;
 * each does nothing until its feature brings it.
 */
import type {Player} from '~/core/records/player'
import type {Operation} from '~/base/store'

const comes = (): Operation<Promise<void>> => async () => {}
export const initRating = comes
export const initMemberDetailSettings = comes
export const getChallengesProgress = comes
export const initAds = comes
export const schedulePlayReminderNotification = (_player?: Player) => comes()
/** True when a notification has opened the app and its screen is already in front. */
export const checkInitialNotification = (): Operation<Promise<boolean>> => async () => false
