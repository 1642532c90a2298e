/*
 * Loads the calendar, claims rewards and shows what was won. Every calendar that arrives, from a
 * load or a claim, goes through one receiver into the store. After a claim the caller's callback
 * runs first, then the reward is shown and, if the player wants them, reminders are scheduled.
 */
import {forAccount, inOrder, succeeds} from '~/base/answers'
import {showAlert, showOnFailure} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getChallengesProgress} from '~/challenges/operations/load'
import type {DailyRewardClaimable, DailyRewardsClaimable} from '~/core/records/dailyRewards'
import {ownUsername} from '~/core/state/ownPlayer'
import {dailyRewardApi} from '~/dailyrewards/api'
import {claimedDays, dailyRewardsSet, KEY_DAILY_REWARDS} from '~/dailyrewards/state'
import {claimReward} from '~/inventory/operations/inventory'
import {scheduleDailyReminders} from '~/notifications/operations/local'
import {reloadRoleCards} from '~/rolecards/operations/reload'
import {setting} from '~/settings/state'
import {showReward} from '~/shop/rewards/state'

/**
 * Shared by loads and claims, because each answer replaces the whole calendar and an older one
 * must not overwrite a newer.
 */
const calendars = inOrder()
const receive =
  (answer: Promise<DailyRewardsClaimable>): Operation<Promise<DailyRewardsClaimable>> =>
  dispatch =>
    calendars(
      answer,
      dailyRewards => dispatch(dailyRewardsSet({dailyRewards})),
      () => dispatch(getDailyRewards()),
    )
export const getDailyRewards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => dispatch(receive(dailyRewardApi.getDailyRewards())))

const showClaimed =
  (reward: DailyRewardClaimable): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // The voucher changes the remaining shuffles, so the challenges are loaded again; nothing here
    // waits for them.
    if (reward.type === 'DAILY_CHALLENGE_SHUFFLE_VOUCHER') void dispatch(getChallengesProgress(true))
    // A new role card is drawn from the collection.
    if (reward.ownedRoleCardId) await forAccount(dispatch(reloadRoleCards()))
    dispatch(showReward({reward, banner: 'reward_new'}))
    if (setting('dailyRewardNotifications')(getState())) dispatch(scheduleDailyReminders(ownUsername(getState()) ?? ''))
  }

export const claimDailyReward = (onClaimed?: () => void) =>
  claimReward({
    id: 'daily reward',
    request: dispatch => dispatch(receive(dailyRewardApi.claimDailyReward())),
    reload: getDailyRewards(),
    // The count includes earlier calendars, so it rises even when a new one begins: 0 + 13 before
    // the fourteenth claim, 14 + 0 after it.
    hasHappened: (before, now) => claimedDays(now) > claimedDays(before),
    onDone: answer => (dispatch, getState) => {
      onClaimed?.()
      // Without an answer that names the reward, the last claimed day of the stored calendar
      // stands in. If there is none, nothing is shown.
      const reward = answer?.claimed ?? KEY_DAILY_REWARDS(getState())?.rewards.findLast(({claimed}) => claimed)
      return reward && dispatch(showClaimed(reward))
    },
  })
/** For the button: a failure is shown to the player. */
export const claimDueReward = (onClaimed?: () => void) =>
  showOnFailure(
    claimDailyReward(onClaimed),
    showAlert({title: strings.reward_claim_failed, msg: strings.reward_claim_advice}),
  )

export const claimVeteranBadge = (avatarItemId: string, onClaimed?: () => void) =>
  claimReward({
    id: 'veteran badge',
    request: dispatch => dispatch(receive(dailyRewardApi.claimVeteranBadge({veteranBadgeId: avatarItemId}))),
    reload: getDailyRewards(),
    // The calendar names the badge only as long as it can be claimed, so its absence tells that
    // the claim went through.
    hasHappened: (_, now) => !KEY_DAILY_REWARDS(now)?.veteranBadgeAvatarItemId,
    onDone: () => dispatch => {
      onClaimed?.()
      dispatch(showReward({reward: {type: 'AVATAR_ITEM', avatarItemId}, banner: 'reward_new'}))
    },
  })
