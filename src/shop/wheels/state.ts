/** The wheel that is paid with roses. */
import {slice} from '~/base/store'
import type {GoldenWheelConditions} from '~/core/records/answers'
import type {WheelReward} from '~/shop/records/wheel'

const wheel = slice('golden-wheel')
export const goldenWheelConditions = wheel.key<GoldenWheelConditions>('conditions')
/**
 * The empty default lets readers use the list before anything is loaded. The conditions and the
 * next time have no default, so readers must expect them to be missing.
 */
export const goldenWheelRewardItems = wheel.key<readonly WheelReward[]>('rewards', [])
export const goldenWheelRewardNextAvailableTime = wheel.key<string>('next-available-time')

export const goldenWheelConditionsSet = wheel.sets('INIT_GOLDEN_WHEEL', {conditions: goldenWheelConditions})
/**
 * A spin replaces the rewards alone and leaves the next available time as it was;
 * goldenWheelStateSet writes both.
 */
export const goldenWheelRewardsSet = wheel.sets('SET_GOLDEN_WHEEL_REWARD_ITEMS', {wheelRewards: goldenWheelRewardItems})
export const goldenWheelStateSet = wheel.sets('SET_GOLDEN_WHEEL_STATE', {
  wheelRewards: goldenWheelRewardItems,
  nextRewardAvailableTime: goldenWheelRewardNextAvailableTime,
})
