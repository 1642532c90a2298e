/** A clan's quests: one on offer, the vote on the offer, and the one that runs or has run. */
import {compareNames} from '~/base/texts/formats'
import {DAY, shortClockText} from '~/base/durations'
import {flag, list, number, one, or, record, table, text, time} from '~/base/record'
import {Reward} from '~/core/records/rewards'

export const ClanQuestFilters = {
  OWNED: 'OWNED',
  NOT_OWNED: 'NOT_OWNED',
  GEMS: 'GEMS',
  GOLD: 'GOLD',
} as const

const amount = or(number, 0)
const off = or(flag, false)
const msUntil = (end: string | undefined) => Date.parse(end ?? '') - Date.now()
const daysUntil = (end: string | undefined) => 1 + Math.trunc(msUntil(end) / DAY)

/** 5:07:09, or 07:09 below an hour. Hours count on beyond a day. */
const countdownText = (ms: number) => shortClockText(ms).replace(/^00:/, '')

/** How much of its price a cancelled quest gives back. */
export const refundPercent = (stagesReached: number, stageCount: number) =>
  Math.floor((1 - stagesReached / stageCount) * 0.75 * 100)

export class ClanQuest extends record({
  id: or(text, ''),
  imgName: text,
  imagePrimaryColor: text,
  /** One for each tier. */
  rewards: or(list(one(Reward)), []),
  isPurchasableWithGems: off,
}) {
  get hoursPerReward() {
    return this.isPurchasableWithGems ? 18 : 24
  }
  isOwned(ownsAvatarItem: (id: string) => boolean) {
    return this.rewards.every(({avatarItemId}) => !avatarItemId || ownsAvatarItem(avatarItemId))
  }
}

/** Stands last in the vote, for those who want other quests. */
export const SHUFFLE_ENTRY = new ClanQuest({id: 'shuffle'})

export class ClanQuestParticipant extends record({playerId: or(text, ''), username: or(text, ''), xp: amount}) {}

export const byUsername = (a: {readonly username: string}, b: {readonly username: string}) =>
  compareNames(a.username, b.username)

export class ClaimedClanQuestOverview extends record({
  quest: or(one(ClanQuest), new ClanQuest()),
  xp: amount,
  endTime: time,
  xpPerReward: amount,
  /** How many tiers have been reached. */
  tier: amount,
  tierStartTime: time,
  tierEndTime: time,
  /** The clan waits for the next tier. */
  tierFinished: off,
  participants: or(list(one(ClanQuestParticipant)), []),
  /** When extra time was claimed. */
  claimedTime: time,
}) {
  get participantsSortedByXp() {
    return this.participants.toSorted((a, b) => b.xp - a.xp || byUsername(a, b))
  }
  get participantsCount() {
    return this.participants.length
  }
  getXpNeededToFinishTier() {
    return this.xpPerReward * (this.tier + 1) - this.xp
  }
  isActive() {
    return msUntil(this.endTime) > 0
  }
  allTiersUnlocked() {
    return this.tier === this.quest.rewards.length
  }
  timeUpOrFinished() {
    return msUntil(this.endTime) < 0 || this.allTiersUnlocked()
  }
  getCurrentRewardNumber() {
    return this.tier
  }
  getLastClaimedReward(): Reward | undefined {
    return this.quest.rewards[this.tier - 1]
  }
}

/** Only what is paid in gems can be free. */
const gemCost = (price: number, isFree: boolean) => ({currency: 'gems', price: isFree ? 0 : price, isFree}) as const
const goldCost = (price: number) => ({currency: 'gold', price, isFree: false}) as const

/** The quests on offer with their votes. Every price is its base plus its member price for each participant. */
export class AvailableClanQuestsOverview extends record({
  quests: or(list(one(ClanQuest)), []),
  questsVotes: or(table(list(text)), {}),
  votedShufflePlayersIds: or(list(text), []),
  endTime: time,
  baseGolPrice: amount,
  memberGoldPrice: amount,
  baseGemPrice: amount,
  memberGemPrice: amount,
  goldQuestsWithGemsEnabled: off,
  baseGoldPriceShuffleQuests: amount,
  memberGoldPriceShuffleQuests: amount,
  baseGemPriceShuffleQuests: amount,
  memberGemPriceShuffleQuests: amount,
  shuffleQuestsWithGemsEnabled: off,
  freeShuffleQuestsAvailable: off,
  baseGoldPriceSkipQuestWait: amount,
  memberGoldPriceSkipQuestWait: amount,
  baseGemPriceSkipQuestWait: amount,
  memberGemPriceSkipQuestWait: amount,
  skipQuestWaitWithGemsEnabled: off,
  freeSkipQuestWaitAvailable: off,
}) {
  /** The ids of those who voted for a quest or for the shuffle entry. */
  votersOf({id}: ClanQuest): readonly string[] {
    return id === SHUFFLE_ENTRY.id ? this.votedShufflePlayersIds : (this.questsVotes[id] ?? [])
  }
  daysLeftCount() {
    return daysUntil(this.endTime)
  }
  timeLeftFormatted() {
    return countdownText(msUntil(this.endTime))
  }
  /** 0 when the quest is not sold for gold. */
  goldPrice(quest: ClanQuest, memberCount: number) {
    return quest.isPurchasableWithGems ? 0 : this.baseGolPrice + this.memberGoldPrice * memberCount
  }
  /** 0 when the quest is not sold for gems. */
  gemPrice(quest: ClanQuest, memberCount: number) {
    const isSold = quest.isPurchasableWithGems || this.goldQuestsWithGemsEnabled
    return isSold ? this.baseGemPrice + this.memberGemPrice * memberCount : 0
  }
  shuffleCost(memberCount: number) {
    return this.shuffleQuestsWithGemsEnabled
      ? gemCost(this.gemPriceShuffleQuests(memberCount), this.freeShuffleQuestsAvailable)
      : goldCost(this.goldPriceShuffleQuests(memberCount))
  }
  skipCost(memberCount: number) {
    return this.skipQuestWaitWithGemsEnabled
      ? gemCost(this.gemPriceSkipQuestWait(memberCount), this.freeSkipQuestWaitAvailable)
      : goldCost(this.goldPriceSkipQuestWait(memberCount))
  }
  goldPriceShuffleQuests(memberCount: number) {
    return this.baseGoldPriceShuffleQuests + this.memberGoldPriceShuffleQuests * memberCount
  }
  gemPriceShuffleQuests(memberCount: number) {
    return this.baseGemPriceShuffleQuests + this.memberGemPriceShuffleQuests * memberCount
  }
  goldPriceSkipQuestWait(memberCount: number) {
    return this.baseGoldPriceSkipQuestWait + this.memberGoldPriceSkipQuestWait * memberCount
  }
  gemPriceSkipQuestWait(memberCount: number) {
    return this.baseGemPriceSkipQuestWait + this.memberGemPriceSkipQuestWait * memberCount
  }
}
