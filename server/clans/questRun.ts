/**
 * A quest that a clan has bought. Each stage has its time: reaching its XP pays the reward, and the next stage opens
 * when that time is over. A stage that is not reached in time ends the quest.
 */
import {HOUR} from '~/base/durations'
import {ClanQuest} from '~/clans/records/quests'
import {belongings} from '../core/belongings.ts'
import {iso} from '../core/profile.ts'
import {villagers} from '../core/villagers.ts'
import type {Clan} from './clan.ts'
import type {Quest} from './questCatalogue.ts'

export interface Payment {
  readonly currency: 'gold' | 'gems'
  readonly amount: number
}

export class QuestRun {
  /** How many stages have been reached. */
  tier = 0
  xp = 0
  tierFinished = false
  tierEnd: number
  claimedTime: number | undefined
  /** Who takes part is settled at the start. */
  readonly xpByPlayer: Map<string, number>
  readonly xpPerReward: number
  readonly stageLength: number

  constructor(
    private readonly clan: Clan,
    readonly quest: Quest,
    playerIds: readonly string[],
    public tierStart: number,
    readonly payment?: Payment,
  ) {
    const hours = ClanQuest.fromObject(quest)!.hoursPerReward
    this.stageLength = hours * HOUR
    this.tierEnd = tierStart + this.stageLength
    this.xpByPlayer = new Map(playerIds.map(id => [id, 0]))
    this.xpPerReward = hours * (20 + 15 * playerIds.length)
  }

  get isComplete() {
    return this.tier === this.quest.rewards.length
  }
  get xpNeeded() {
    return this.xpPerReward * (this.tier + 1) - this.xp
  }

  /** Counts experience towards the open stage, and says whether that has been reached with it. */
  count(playerId: string, xp: number) {
    const before = this.xpByPlayer.get(playerId)
    if (before === undefined || this.tierFinished) return false
    const counted = Math.min(xp, this.xpNeeded)
    this.xpByPlayer.set(playerId, before + counted)
    this.xp += counted
    if (this.xpNeeded > 0) return false
    this.tier += 1
    this.tierFinished = true
    return true
  }
  /** To the participants who are still in the clan. */
  payLastReward() {
    const {clan} = this
    for (const playerId of this.xpByPlayer.keys())
      if (clan.rankOf(playerId) !== 'visitor' && !villagers(clan.world).isResident(playerId))
        belongings(clan.world, playerId).give(this.quest.rewards[this.tier - 1]!)
  }
  openNextStage(time: number) {
    this.tierFinished = false
    this.tierStart = time
    this.tierEnd = time + this.stageLength
    this.claimedTime = undefined
  }

  /** What the app's `ClaimedClanQuestOverview` reads. */
  overview() {
    const {quest, xp, xpPerReward, tier, tierFinished, claimedTime} = this
    const stagesToOpen = quest.rewards.length - tier - (tierFinished ? 0 : 1)
    return {
      quest,
      xp,
      xpPerReward,
      tier,
      tierFinished,
      tierStartTime: iso(this.tierStart),
      tierEndTime: iso(this.tierEnd),
      endTime: iso(this.tierEnd + stagesToOpen * this.stageLength),
      claimedTime: claimedTime === undefined ? undefined : iso(claimedTime),
      participants: [...this.xpByPlayer].map(([playerId, xp]) => ({
        playerId,
        username: this.clan.nameOf(playerId),
        xp,
      })),
    }
  }
}
