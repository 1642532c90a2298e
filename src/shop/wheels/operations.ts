/*
 * Loads the golden wheel and buys its spins, writing the results to the store where the screen
 * picks them up. The conditions are loaded before the rewards, as they hold the price and the
 * limits that the confirmation shows.
 */
import {inOrder, succeeds} from '~/base/answers'
import {NavigationService} from '~/base/navigation'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {loadInventory} from '~/inventory/operations/inventory'
import {showUnseenPrize} from '~/shop/draws/operations'
import {purchase} from '~/shop/purchase/operations'
import {wheelApi} from '~/shop/wheels/api'
import {
  goldenWheelConditions,
  goldenWheelConditionsSet,
  goldenWheelRewardsSet,
  goldenWheelStateSet,
} from '~/shop/wheels/state'

/** What can be won, and the spins that change it. */
const newest = inOrder()
/**
 * This load and the spin share one inOrder instance, so that their answers are sequenced against
 * each other.
 */
export const loadGoldenWheelRewardItems = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() =>
    newest(wheelApi.getGoldenWheelState(), ({rewards, nextRewardAvailableTime}) =>
      dispatch(goldenWheelStateSet({wheelRewards: rewards, nextRewardAvailableTime})),
    ),
  )

export const initGoldenWheel = (): Operation<Promise<boolean>> => async dispatch => {
  const hasConditions = await succeeds(async () =>
    dispatch(goldenWheelConditionsSet({conditions: await wheelApi.getGoldenWheelConditions()})),
  )
  // If the conditions fail to load, the result is false and the rewards are not requested.
  return hasConditions && dispatch(loadGoldenWheelRewardItems())
}

/** Asks first. Afterwards one of the rewards is the winner. */
export const goldenWheelSpin = (): Operation<Promise<unknown>> => (dispatch, getState) => {
  // The place is remembered before the purchase starts, because the player may move on while it
  // runs.
  const isStillHere = NavigationService.rememberPlace()
  const {costInRoses: price = 0, minimumGold, maximumGold} = goldenWheelConditions(getState()) ?? {}
  return dispatch(
    purchase({
      id: 'golden wheel',
      price,
      currency: 'roses',
      confirm: {
        title: strings.spin_golden_wheel,
        msg: strings.formatString(strings.spin_golden_wheel_info, price, minimumGold, maximumGold),
      },
      errorTitle: strings.golden_wheel_spin_failed_title,
      // The callback is empty because onDone handles the rewards; the request goes through newest
      // just for its order.
      request: () => newest(wheelApi.goldenWheelSpin(), () => {}),
      onDone(wheelRewards) {
        if (wheelRewards) {
          dispatch(goldenWheelRewardsSet({wheelRewards}))
          // Whoever has left the wheel does not see it stop, which is when the balances follow.
          if (!isStillHere()) void dispatch(loadInventory())
        } else {
          // Without rewards there is no winner to turn to, so the wheel's state is fetched again.
          void dispatch(loadGoldenWheelRewardItems())
          dispatch(showUnseenPrize())
        }
      },
    }),
  )
}
