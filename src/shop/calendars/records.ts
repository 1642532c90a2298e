/*
 * Gives calendars and their rewards a shape, with defaults for the fields that other code counts
 * or compares, so that it need not check for missing lists and numbers. Pictures, progress and
 * claimable doors are worked out from the fields on each read and not stored. What depends on time
 * takes the clock as an argument, which defaults to the present.
 */
import {config} from '~/base/config'
import {DAY} from '~/base/durations'
import {ImageResolution} from '~/base/imageResolution'
import {flag, list, number, one, or, record, text, time} from '~/base/record'
import {isWeb} from '~/platform/checks'

export class CalendarReward extends record({
  type: or(text, ''),
  amount: or(number, 1),
  rosePackageId: text,
  avatarItemId: text,
  avatarItemIdMale: text,
  avatarItemIdFemale: text,
  loadingScreenId: text,
  backgroundId: text,
  emojiId: text,
  roleIconId: text,
  bodyPaintId: text,
}) {
  /** With the one avatar item that is meant for the player. */
  forGender(gender: string | undefined) {
    // An undefined gender is treated like 'MALE'; any other value takes the female item.
    const cut = gender && gender !== 'MALE' ? this.avatarItemIdFemale : this.avatarItemIdMale
    // An item that is set for everybody wins, and the gendered one only fills its absence. The
    // result is a plain copy, and the record stays as it is.
    return {...this.toObject(), type: this.type, avatarItemId: this.avatarItemId ?? cut}
  }
}

const image = (name: string | undefined) => ({
  uri: `${config.api.cosmeticsCdnUrl}/calendars/${name}${ImageResolution.getSuffix()}.png`,
})

export class Calendar extends record({
  calendarId: or(text, ''),
  startTime: or(time, ''),
  durationInDays: or(number, 0),
  claimedRewards: or(list(one(CalendarReward)), []),
  giftReward: one(CalendarReward),
  nextRewardDay: or(number, 0),
  nextRewardTime: time,
  owned: flag,
  claimTime: time,
  gemOfferType: or(text, ''),
  iconImageName: text,
  backgroundImageName: text,
  imageBaseName: text,
  backgroundImagePrimaryColor: text,
  title: or(text, ''),
  description: text,
  textColor: text,
  textBackgroundColor: text,
}) {
  /** A calendar without an icon has no pictures at all. */
  get iconImageSource() {
    // On the web, an icon called `snow` is asked for as `snow.web`, followed by the resolution
    // suffix and `.png`.
    return this.iconImageName ? image(this.iconImageName + (isWeb() ? '.web' : '')) : undefined
  }
  get backgroundImageSource() {
    return this.iconImageName ? image(this.backgroundImageName) : undefined
  }
  get doorImageSources() {
    if (!this.iconImageName) return undefined
    // Doors are numbered from zero with two digits: 24 days give `_door_00` to `_door_23`.
    return Array.from({length: this.durationInDays}, (_, day) =>
      image(`${this.imageBaseName}_door_${String(day).padStart(2, '0')}`),
    )
  }
  get isFinished() {
    // A record without a duration has 0 days and therefore counts as finished at once.
    return this.claimedRewards.length >= this.durationInDays
  }
  /** In periods of 24 hours, whatever the time zone; negative before the start. */
  daysSinceStart(now = Date.now()) {
    return (now - Date.parse(this.startTime)) / DAY
  }
  numberOfClaimableRewards(now = Date.now()) {
    // Whole days passed, capped at the calendar's length, less the doors already open. After 4.6
    // days with 2 doors open it gives 4 - 2 = 2. Before the start it is below zero, so compare it
    // with 0 and don't test it for truth.
    return Math.min(Math.floor(this.daysSinceStart(now)), this.durationInDays) - this.claimedRewards.length
  }
}

/**
 * Both fields may be missing from an answer; `getCalendars` then leaves the stored value
 * unchanged.
 */
export class PurchasableCalendars extends record({maxActiveCalendars: number, calendars: list(one(Calendar))}) {}
