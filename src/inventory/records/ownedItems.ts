/** What a player holds of the kinds that are counted, equipped or marked. */
import {flag, number, or, record, text, time} from '~/base/record'
import {boosterIcon} from '~/core/records/imageInfo'

export class OwnedTalisman extends record({
  talismanId: or(text, ''),
  count: or(number, 0),
  strength: or(number, 0),
  inverted: flag,
  equipped: flag,
}) {}
export class OwnedProfileIcon extends record({profileIconId: or(text, '')}) {}
export class OwnedEmoji extends record({emojiId: or(text, ''), favorite: flag}) {}
export class OwnedRoleIcon extends record({roleIconId: or(text, ''), equipped: flag}) {}
export class OwnedRoseSkin extends record({roseSkinId: or(text, ''), equipped: flag}) {}
/** Who sees a badge on the player's profile. */
export class BadgeVisibility extends record({badgeId: or(text, ''), visibility: or(text, 'PUBLIC')}) {}
export class OwnedXpBooster extends record({xpBoosterId: or(text, ''), count: or(number, 0)}) {}

export class OwnedRosePackage extends record({rosePackageId: or(text, ''), count: or(number, 0)}) {
  withUsed(amount: number) {
    return this.copy({count: Math.max(this.count - amount, 0)})
  }
}

/** The booster that runs at the moment. */
export class ActiveXpBooster extends record({
  xpBoosterId: or(text, ''),
  boostInPercentage: or(number, 0),
  durationInHours: or(number, 0),
  endTimeStamp: time,
  icon: boosterIcon('.png'),
}) {
  boosterExpired() {
    return Date.parse(this.endTimeStamp ?? '') < Date.now()
  }
  iconSource() {
    return this.icon?.imageSrc
  }
}
