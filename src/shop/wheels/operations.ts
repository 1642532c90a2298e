import {forAccount, succeeds} from '~/base/answers'
import {AccountLeftError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {Logger} from '~/base/logger'
import {showAlert} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {wheelApi} from '~/shop/wheels/api'
import {goldenWheelConditionsSet, goldenWheelRewardsSet, goldenWheelStateSet} from '~/shop/wheels/state'

export const loadGoldenWheelRewardItems = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    const {rewards, nextRewardAvailableTime} = await forAccount(wheelApi.getGoldenWheelState())
    dispatch(goldenWheelStateSet({wheelRewards: rewards, nextRewardAvailableTime}))
  })

export const initGoldenWheel = (): Operation<Promise<boolean>> => async dispatch => {
  const hasConditions = await succeeds(async () =>
    dispatch(goldenWheelConditionsSet({conditions: await forAccount(wheelApi.getGoldenWheelConditions())})),
  )
  return hasConditions && dispatch(loadGoldenWheelRewardItems())
}

/** Afterwards one of the rewards is the winner. A failure is shown, and leaves no rewards. */
export const goldenWheelSpin = (): Operation<Promise<boolean>> => async dispatch => {
  try {
    dispatch(goldenWheelRewardsSet({wheelRewards: await forAccount(wheelApi.goldenWheelSpin())}))
    return true
  } catch (error) {
    Logger.logFailure(error)
    if (error instanceof AccountLeftError) return false
    dispatch(goldenWheelRewardsSet({wheelRewards: []}))
    const isRefused = error instanceof ServerError && error.isRefusal
    const msg = isRefused ? strings.golden_wheel_spin_refused : strings.inventory_no_connection
    dispatch(showAlert({title: strings.golden_wheel_spin_failed_title, msg}))
    return false
  }
}
