/*
 * Maps the id to a dynamic import, so the dialog loads on demand.
 */
import {MODAL_DAILY_REWARD} from '~/dailyrewards/dialogIds'

export const dailyRewardDialogs = {
  [MODAL_DAILY_REWARD]: () => import('~/dailyrewards/DailyRewardModal').then(file => file.DailyRewardModal),
}
