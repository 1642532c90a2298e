/** The calendar of daily rewards, and the badge for those who have played for years. */
import {flag, list, number, one, or, record, text, time} from '~/base/record'
import {rewardType} from '~/core/records/rewards'

export class DailyRewardClaimable extends record({
  type: rewardType,
  amount: or(number, 0),
  rosePackageId: text,
  /** The same for everybody; where there are two, they are named by gender. */
  avatarItemId: text,
  avatarItemIdMale: text,
  avatarItemIdFemale: text,
  talismanId: text,
  unknown: flag,
  claimed: flag,
  canBeClaimedDate: time,
  ownedRoleCardId: text,
}) {
  isClaimableAt(time: number) {
    return !this.claimed && Date.parse(this.canBeClaimedDate ?? '') <= time
  }
  getAvatarItemIdForGender(gender?: string) {
    if (!this.avatarItemIdMale) return this.avatarItemId
    return gender && gender !== 'MALE' ? this.avatarItemIdFemale : this.avatarItemIdMale
  }
}

export class DailyRewardsClaimable extends record({
  rewards: or(list(one(DailyRewardClaimable)), []),
  offset: or(number, 0),
  claimed: one(DailyRewardClaimable),
  recentGameWinRequired: flag,
  veteranBadgeAvatarItemId: text,
  veteranBadgeYearCount: number,
}) {}
