/*
 * Checks the golden wheel's requests against the records or conditions their answers must meet.
 */
import {GoldenWheelConditions} from '~/core/records/answers'
import {WheelPlayerState, WheelReward} from '~/shop/records/wheel'
import {wheelApi} from '~/shop/wheels/api'
import {testRequests} from '../../../tests/requests.ts'

// A spin must mark exactly one winner, which is the slot Wheel stops at.
testRequests(wheelApi, {
  getGoldenWheelConditions: [undefined, GoldenWheelConditions],
  getGoldenWheelState: [undefined, WheelPlayerState],
  goldenWheelSpin: [undefined, (rewards: WheelReward[]) => rewards.filter(({winner}) => winner).length === 1],
})
