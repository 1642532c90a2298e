/** The wheels of fortune: the golden one, paid with roses, and the one that follows an advertisement. */
import {flag, list, number, one, or, record, text, time} from '~/base/record'
import {rewardType} from '~/core/records/rewards'

export class WheelReward extends record({
  type: rewardType,
  avatarItemId: text,
  profileIconId: text,
  emojiId: text,
  /** Gold, which the servers call silver. */
  silver: or(number, 0),
  /** The spin landed here. */
  winner: flag,
}) {
  static gotSilverRewarded(rewards: readonly WheelReward[]) {
    return rewards.some(reward => reward.winner && reward.silver > 0)
  }
}

export class WheelPlayerState extends record({
  rewards: or(list(one(WheelReward)), []),
  nextRewardAvailableTime: time,
  wheelSupported: flag,
}) {}
