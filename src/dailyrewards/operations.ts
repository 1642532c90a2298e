import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {forAccount, succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {HOUR} from '~/base/durations'
import {showAlert, showOnFailure} from '~/base/modals'
import type {Operation, Dispatch} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getChallengesProgress} from '~/challenges/operations/load'
import type {DailyRewardsClaimable} from '~/core/records/dailyRewards'
import {dailyRewardApi} from '~/dailyrewards/api'
import {dailyRewardsSet, KEY_DAILY_REWARDS, nextDailyReward} from '~/dailyrewards/state'
import {loadInventory} from '~/inventory/operations/inventory'
import {scheduleNotification} from '~/notifications/operations/local'
import {DAILY_REWARD} from '~/notifications/records'
import {reloadRoleCards} from '~/rolecards/operations/reload'
import {setting} from '~/settings/state'
import {showReward} from '~/shop/rewards/state'

/** The ids are fixed, so each claim replaces the reminders of the last one. */
const REMINDERS = [
  {id: 'dailyReward', periods: 1, text: 'daily_reward_notification_message'},
  {id: 'dailyReward_reminder_1', periods: 2, text: 'daily_reward_notification_message_reminder_1'},
  {id: 'dailyReward_reminder_2', periods: 4, text: 'daily_reward_notification_message_reminder_2'},
] as const

const scheduleReminders = (): Operation => (dispatch, getState) => {
  if (!setting('dailyRewardNotifications')(getState())) return
  const username = KEY_PLAYER(getState())?.username ?? ''
  for (const {id, periods, text} of REMINDERS) {
    const date = new Date(Date.now() + periods * config.dailyRewardsReminderInHours * HOUR)
    const body = strings.formatString(strings[text], username)
    void dispatch(scheduleNotification(id, date, strings.daily_reward_title, body, {action: DAILY_REWARD}))
  }
}

const storeAnswer = (dispatch: Dispatch, answer: Promise<DailyRewardsClaimable>) =>
  succeeds(async () => {
    dispatch(dailyRewardsSet({dailyRewards: await forAccount(answer)}))
  })
export const getDailyRewards = (): Operation<Promise<boolean>> => dispatch =>
  storeAnswer(dispatch, dailyRewardApi.getDailyRewards())
export const claimDailyReward = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  if (!(await storeAnswer(dispatch, dailyRewardApi.claimDailyReward()))) return false
  const reward = KEY_DAILY_REWARDS(getState())?.claimed
  if (reward?.ownedRoleCardId) await dispatch(reloadRoleCards())
  if (reward) dispatch(showReward({reward, banner: 'reward_new'}))
  return true
}
export const claimVeteranBadge =
  (veteranBadgeId: string): Operation<Promise<boolean>> =>
  dispatch =>
    storeAnswer(dispatch, dailyRewardApi.claimVeteranBadge({veteranBadgeId}))

/** Resolves to whether it worked; a failure is shown to the player. */
export const claimDueReward = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const reward = nextDailyReward(getState())
  const notice = showAlert({title: strings.reward_claim_failed, msg: strings.reward_claim_advice})
  const isClaimed = await dispatch(showOnFailure(claimDailyReward(), notice, getDailyRewards()))
  // Also after a failure: the server may have granted the reward and only its response was lost.
  void dispatch(loadInventory())
  if (reward?.type === 'DAILY_CHALLENGE_SHUFFLE_VOUCHER') void dispatch(getChallengesProgress(true))
  if (isClaimed) dispatch(scheduleReminders())
  return isClaimed
}
