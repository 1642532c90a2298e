/** The wheel that is paid with roses. */
import {core} from '~/base/http/requests'
import {list, one} from '~/base/record'
import {GoldenWheelConditions} from '~/core/records/answers'
import {WheelPlayerState, WheelReward} from '~/shop/records/wheel'
/**
 * The last argument describes how an answer is read. The spin answers with a list of rewards in
 * which the winner is marked, not with the prize alone.
 */
export const wheelApi = {
  getGoldenWheelConditions: core.get('/rewards/goldenWheelConditions', {}, GoldenWheelConditions),
  getGoldenWheelState: core.get('/rewards/goldenWheelItems/v2', {}, WheelPlayerState),
  goldenWheelSpin: core.post('/rewards/goldenWheelSpin', {}, list(one(WheelReward))),
}
