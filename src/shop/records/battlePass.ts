/** A season of numbered rewards that a player earns with experience, and the shop for the coins found on the way. */
import {DAY, daysLater} from '~/base/durations'
import {flag, list, number, one, or, record, text, time} from '~/base/record'
import {cosmeticSource} from '~/core/records/imageInfo'
import {rewardType} from '~/core/records/rewards'
import type {ImageSource} from '~/platform/services'

/** How far ahead the bundle takes its buyer. */
export const BUNDLE_TIERS = 25

/**
 * A missing start becomes NaN, and each comparison with NaN is false, so a season without a start
 * has not started.
 */
const at = (start: string | undefined) => (start ? Date.parse(start) : NaN)

export class BattlePassReward extends record({
  type: rewardType,
  amount: or(number, 0),
  rosePackageId: text,
  avatarItemId: text,
  talismanId: text,
  emojiId: text,
  profileIconId: text,
  loadingScreenId: text,
  bodyPaintId: text,
  /** Given without the pass. */
  free: flag,
}) {}

export class BattlePassSeason extends record({
  startTime: time,
  number,
  durationInDays: or(number, 0),
  goldPrice: number,
  goldPricePerReward: number,
  gemPricePerReward: number,
  xpPerReward: number,
  rewards: or(list(one(BattlePassReward)), []),
  iconName: text,
  seasonBackgroundId: text,
  /** From then on rewards are also sold for gold. */
  skipWithGoldEnabledTime: time,
}) {
  readonly iconImageSource: ImageSource
  readonly coinImageSource: ImageSource
  readonly coinImageSourceLarge: ImageSource
  /** Heaps of coins, from small to large. */
  readonly coinGemOfferImageSources: readonly ImageSource[]

  /**
   * The pictures are built once, here, and super must run first because their paths need iconName.
   * A changed name therefore needs a new record.
   */
  constructor(season?: object) {
    super(season)
    const picture = (name: string) => cosmeticSource('battlePass', `${name}.png`)
    this.iconImageSource = picture(`icons/${this.iconName}`)
    this.coinImageSource = picture(`coins/${this.iconName}_single`)
    this.coinImageSourceLarge = picture(`coins/${this.iconName}_single_large`)
    this.coinGemOfferImageSources = [1, 2, 3, 4, 5, 6].map(size => picture(`coins/${this.iconName}_shop_${size}`))
  }

  get promoImageName() {
    return this.iconName
  }

  /** 0 on the last day. */
  getEndsTillDay() {
    // Part days are cut off: 10.5 days into 30 leaves 19.5, shown as 19. The fallback turns NaN
    // from a missing start into 0, and also the -0 that Math.trunc makes of -0.5. Two days past
    // the end the result is -2.
    return Math.trunc(this.durationInDays - (Date.now() - at(this.startTime)) / DAY) || 0
  }
  seasonStarted() {
    return at(this.startTime) < Date.now()
  }
  seasonEnded() {
    return daysLater(this.startTime, this.durationInDays).getTime() < Date.now()
  }
  seasonIsRunning() {
    return this.seasonStarted() && !this.seasonEnded()
  }

  /**
   * Gems are a way to skip just in seasons that name a time for gold. They stay enabled after that
   * time, when both ways are open.
   */
  skipWithGemsEnabled() {
    return !!this.skipWithGoldEnabledTime
  }
  skipWithGoldEnabled() {
    // Without a time, gold is accepted from the beginning.
    return !this.skipWithGoldEnabledTime || at(this.skipWithGoldEnabledTime) < Date.now()
  }
  numberOfDaysBeforeSeasonEndWhenSkipWithGoldBecomesAvailable() {
    // Counted back from the end: gold from day 20 of a 30 day season gives 10. Undefined means
    // that there is no date to wait for.
    return this.skipWithGoldEnabledTime
      ? this.durationInDays - Math.trunc((at(this.skipWithGoldEnabledTime) - at(this.startTime)) / DAY)
      : undefined
  }
}

/** How far the player has come in the running season. */
export class BattlePass extends record({xp: or(number, 0), claimed: flag, coinCount: or(number, 0)}) {
  /** How many rewards are reached. */
  getCurrentRewardNumber(season: BattlePassSeason) {
    // A missing or zero step would divide by zero, so nothing counts as reached then. The result
    // may exceed the number of rewards.
    return season.xpPerReward ? Math.floor(this.xp / season.xpPerReward) : 0
  }
  getLastClaimedReward(season: BattlePassSeason): BattlePassReward | undefined {
    // Reward n lies at index n - 1. With 2500 experience at 1000 each, 2 are reached and this is
    // index 1; with none reached, index -1 gives undefined. Experience alone decides, not the
    // claimed flag.
    return season.rewards[this.getCurrentRewardNumber(season) - 1]
  }
  getNextClaimableReward(season: BattlePassSeason): BattlePassReward | undefined {
    // The count of reached rewards is also the index of the next one, and past the last reward
    // this is undefined.
    return season.rewards[this.getCurrentRewardNumber(season)]
  }
}

export class BattlePassPlayerCoinShopReward extends record({
  id: text,
  type: rewardType,
  amount: or(number, 0),
  avatarItemId: text,
  emojiId: text,
  costInBattlePassCoins: number,
  claimed: flag,
}) {}

export class BattlePassPlayerCoinShop extends record({
  startTime: time,
  durationInDays: or(number, 0),
  rewards: or(list(one(BattlePassPlayerCoinShopReward)), []),
}) {
  getEndTimeAsDate() {
    return daysLater(this.startTime, this.durationInDays)
  }
}
