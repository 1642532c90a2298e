/*
 * Declares the requests behind ads, the wheel and the ban reduction, each with its path, its
 * parameters and the reader that its answer passes through. The callers decide what happens with
 * the values.
 */
import {core} from '~/base/http/requests'
import {any, isPlain, list, number, one, text, type Field} from '~/base/record'
import {Player} from '~/core/records/player'
import {WheelPlayerState, WheelReward} from '~/shop/records/wheel'

/**
 * A body that is no plain object reads as undefined.
 */
const silverCount: Field<number> = {read: body => (isPlain(body) ? number.read(body.silverCount) : undefined)}

export const adApi = {
  getWheelState: core.get('/rewards/wheelItems/v2', {}, WheelPlayerState),
  /** Tried once: each try needs a new token. */
  getWheelReward: core.post('/rewards/wheelRewardWithSecret/{token}', {token: text}, list(one(WheelReward))),
  handleRewardVideoViewed: core.post('/rewards/rewardVideo', {}, silverCount, {tries: 3}),
  videoAdWatched: core.put('/players/videoAdWatched', {}, Player, {tries: 3}),
  /** Answers with the ban's new end. */
  reduceBanTimeAsAward: core.put('/rewards/reduceBanTime', {}, any<string | number>(), {tries: 3}),
}
