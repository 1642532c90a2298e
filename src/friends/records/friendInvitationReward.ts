/** One step of the ladder of rewards for friends who came through the player's link. */
import {number, or, record, text} from '~/base/record'
import {rewardType} from '~/core/records/rewards'

export class FriendInvitationReward extends record({
  type: rewardType,
  amount: or(number, 0),
  avatarItemId: text,
  talismanId: text,
  rosePackageId: text,
}) {}
