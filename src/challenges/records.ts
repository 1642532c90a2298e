/** The tasks that the server sets a player, with the progress made and the rewards. */
import {flag, list, number, one, or, record, text, time, type Field} from '~/base/record'
import type {RewardType} from '~/core/records/rewards'

/** A reward in the form that the reward picture, preview and animation read. */
export type ChallengeReward = {
  /**
   * Tells the reader which id field to expect, since the index signature below admits several.
   */
  readonly type: RewardType
  readonly amount: number
  /**
   * Allows one id under a name that fits the type, such as avatarItemId or rosePackageId.
   */
  readonly [id: `${string}Id`]: string | undefined
}
/**
 * Returns a list so that callers can spread it: 5 gems give one reward, while 0 or undefined give
 * none.
 */
const counted = (type: RewardType, amount: number | undefined): ChallengeReward[] => (amount ? [{type, amount}] : [])
/**
 * An item counts as one piece. The cast is needed because TypeScript widens the computed key and
 * cannot match it to the index signature.
 */
const item = (type: RewardType, field: `${string}Id`, id: string | undefined): ChallengeReward[] =>
  id ? [{type, amount: 1, [field]: id} as ChallengeReward] : []
/**
 * The amount alone decides: without a package id the reward is still listed, with rosePackageId
 * undefined.
 */
const roses = (amount: number | undefined, rosePackageId: string | undefined): ChallengeReward[] =>
  amount ? [{type: 'ROSE_PACKAGE', amount, rosePackageId}] : []

/**
 * The fallbacks keep a record without figures incomplete, as 0 of 1. The reward fields have none,
 * so that an absent reward stays undefined and yields nothing in getRewards.
 */
export class ChallengeProgress extends record({
  id: or(text, ''),
  challengeProgress: or(number, 0),
  challengeTarget: or(number, 1),
  rewardInXp: number,
  rewardInGems: number,
  rewardInGold: number,
  rewardInCards: number,
  rewardInCardsEvent: number,
  rewardInRoses: number,
  rewardAvatarItemId: text,
  rewardRoleIconId: text,
  rewardEmojiId: text,
  rewardInBattlePassCoins: number,
  description: or(text, ''),
  iconName: text,
  icon2Name: text,
  claimed: flag,
  talismanIds: list(text),
  /** Present when the challenge has a details view. */
  challengeTypeForDetails: text,
}) {
  /**
   * Progress beyond the target counts too: 7 of 5 is completed.
   */
  get isCompleted() {
    return this.challengeProgress >= this.challengeTarget
  }
  /** Experience is never claimed by hand: the game that completes the challenge awards it. */
  isClaimable() {
    // A completed challenge with 50 experience and 10 gems is therefore not claimable, while a
    // rewardInXp of 0 or undefined does not stand in the way.
    return !this.rewardInXp && !this.claimed && this.isCompleted
  }
  /** Without the experience. */
  getRewards(singleRoseId: string | undefined) {
    // Items come before amounts, and showReward is dispatched in this order. Both kinds of cards
    // are added up, so 2 and 1 give a single ROLE_CARD reward of 3.
    return [
      ...item('AVATAR_ITEM', 'avatarItemId', this.rewardAvatarItemId),
      ...item('ROLE_ICON', 'roleIconId', this.rewardRoleIconId),
      ...item('EMOJI', 'emojiId', this.rewardEmojiId),
      ...counted('GEM', this.rewardInGems),
      ...counted('GOLD', this.rewardInGold),
      ...counted('ROLE_CARD', (this.rewardInCards ?? 0) + (this.rewardInCardsEvent ?? 0)),
      ...counted('BATTLE_PASS_COIN', this.rewardInBattlePassCoins),
      ...roses(this.rewardInRoses, singleRoseId),
    ]
  }
}

const progresses = list(one(ChallengeProgress))
/**
 * Sorts the weekly challenges from the lowest target to the highest, in a copy. An unreadable list
 * stays undefined here, so that the fallback to an empty list in Challenges still applies.
 */
const byTarget: Field<readonly ChallengeProgress[]> = {
  read: value => progresses.read(value)?.toSorted((a, b) => a.challengeTarget - b.challengeTarget),
}

/**
 * The lists fall back to empty ones, which lets the methods spread them unchecked; the reset times
 * and the remaining shuffles may be undefined.
 */
export class Challenges extends record({
  dailyChallengeProgresses: or(progresses, []),
  weeklyChallengeProgresses: or(byTarget, []),
  battlePassGoldChallengeProgresses: or(progresses, []),
  battlePassRoleIconChallengeProgresses: or(progresses, []),
  eventChallengeProgresses: or(progresses, []),
  dailyChallengeReset: time,
  weeklyChallengeReset: time,
  battlePassGoldChallengeReset: time,
  battlePassRoleIconChallengeReset: time,
  eventChallengeReset: time,
  eventChallengeTitle: text,
  dailyChallengeShufflesRemaining: number,
}) {
  /**
   * Gives undefined for an id in none of the lists. In claim.ts that is the sign that a shuffle
   * has replaced the challenge, so a new list must be added here as well.
   */
  find(id: string) {
    return [
      ...this.dailyChallengeProgresses,
      ...this.weeklyChallengeProgresses,
      ...this.battlePassGoldChallengeProgresses,
      ...this.battlePassRoleIconChallengeProgresses,
      ...this.eventChallengeProgresses,
    ].find(challenge => challenge.id === id)
  }
  /** Daily and weekly challenges are left out. */
  claimableChallenges() {
    return [
      ...this.battlePassGoldChallengeProgresses,
      ...this.battlePassRoleIconChallengeProgresses,
      ...this.eventChallengeProgresses,
    ].filter(challenge => challenge.isClaimable())
  }
}

/**
 * Has the same getRewards signature as ChallengeProgress, though its fields have other names.
 */
export class ClaimedRewards extends record({
  claimedGems: number,
  claimedGold: number,
  claimedBattlePassCoinCount: number,
  claimedRosesCount: number,
  claimedAvatarItemId: text,
  claimedRoleCardId: text,
  claimedRoleIconId: text,
  claimedEmojiId: text,
}) {
  /**
   * Unlike a challenge's cards, which are a number, the claimed card is one item with its own id,
   * passed on as ownedRoleCardId.
   */
  getRewards(singleRoseId: string | undefined) {
    return [
      ...item('AVATAR_ITEM', 'avatarItemId', this.claimedAvatarItemId),
      ...item('ROLE_ICON', 'roleIconId', this.claimedRoleIconId),
      ...item('EMOJI', 'emojiId', this.claimedEmojiId),
      ...item('ROLE_CARD', 'ownedRoleCardId', this.claimedRoleCardId),
      ...counted('GEM', this.claimedGems),
      ...counted('GOLD', this.claimedGold),
      ...counted('BATTLE_PASS_COIN', this.claimedBattlePassCoinCount),
      ...roses(this.claimedRosesCount, singleRoseId),
    ]
  }
}

export class ChallengeDetails extends record({
  /** The seats, from 0 to 15, that count as done. */
  gridIdxPositions: list(number),
}) {}
