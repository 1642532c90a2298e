/** A season of honor, which players earn from each other in games. */
import {daysLater} from '~/base/durations'
import {list, number, numbered, one, or, record, text, time} from '~/base/record'
import {rewardType} from '~/core/records/rewards'

export class HonorReward extends record({
  type: rewardType,
  amount: number,
  avatarItemId: text,
  profileIconBorderId: text,
}) {}

export class HonorSeason extends record({
  /** From 0; players read it from 1. */
  number,
  startTime: time,
  durationInDays: or(number, 0),
  rewards: or(list(one(HonorReward)), []),
  /** The honor that each level needs; levels count from 0. */
  requiredHonorMap: or(numbered(number), new Map()),
  promoImageName: text,
}) {
  getEndDate(): string | undefined {
    const end = daysLater(this.startTime, this.durationInDays)
    return Number.isNaN(end.getTime()) ? undefined : end.toISOString()
  }
  hasBorderReward() {
    return this.rewards.length > 0
  }
}
