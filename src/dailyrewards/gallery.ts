/*
 * Lists two gallery views of the calendar, with a reward due and with it claimed. Both are reached
 * by the same steps through the settings.
 */
import {SCREEN_SETTINGS} from '~/base/screenIds'
import {dailyRewardApi} from '~/dailyrewards/api'
import {MODAL_DAILY_REWARD} from '~/dailyrewards/dialogIds'
import {as, press, push, row, step} from '~/gallery/steps'

const open = [push(SCREEN_SETTINGS), press('settings_daily_rewards')]

export const rows = [
  row(MODAL_DAILY_REWARD, 'due', as('veteran'), ...open),
  row(
    MODAL_DAILY_REWARD,
    'claimed',
    step(() => dailyRewardApi.claimDailyReward()),
    ...open,
  ),
]
