/** A player's look back on one year. */
import {flag, list, number, one, or, record, text} from '~/base/record'

/**
 * With 0 as the fallback, `slidesOf` treats a count that is missing like one with nothing to tell.
 */
const count = or(number, 0)

class TopFriend extends record({playerId: text, username: or(text, ''), messageCount: count}) {}

export class WrappedData extends record({
  year: count,
  /** On offer at home. */
  isActive: flag,
  alreadyOwnsReward: flag,
  rewardAvatarItemId: text,
  battlePassTiersCompleted: count,
  gloamrestMonthsSubscribed: count,
  playTimeMinutes: count,
  longestStreak: count,
  challengesCompleted: count,
  eventChallengesCompleted: count,
  giftsSent: count,
  giftsReceived: count,
  topFriends: or(list(one(TopFriend)), []),
}) {
  getPlayTimeHours() {
    // Half an hour rounds up to 1, while 29 minutes give 0, which leaves the slide out.
    return Math.round(this.playTimeMinutes / 60)
  }
  /** To one decimal. */
  getPlayTimeDays() {
    // For 3000 minutes that is 2.083 days, times 10 rounded to 21, so 2.1.
    return Math.round((this.playTimeMinutes / 60 / 24) * 10) / 10
  }
}
