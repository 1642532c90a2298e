/** How a game ended, and what the own player earned in it. */
import {any, flag, list, number, one, or, record, text} from '~/base/record'
import {allOfText} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {AwardedInventoryReward, RewardReason} from '~/core/records/rewards'
import {
  ASSASSIN_TIE,
  endingOf,
  WON_BY_ASSASSIN,
  WON_BY_LOVERS,
  WON_BY_VILLAGE,
  WON_BY_WEREWOLVES,
} from '~/game/records/endings'
import {AwardedXpReason, titleIn} from '~/game/records/xpReasons'
import type {Role} from '~/roles/records/role'

export class GameResult extends record({
  status: text,
  winnerPlayerNames: list(text),
  /** The honor and the rewards have screens of their own, in place of buttons over the board. */
  useReworkedGameOverScreen: flag,
  honorEnabled: or(flag, false),
}) {
  villageWon() {
    return this.status === WON_BY_VILLAGE
  }
  werewolvesWon() {
    return this.status === WON_BY_WEREWOLVES
  }
  loversWon() {
    return this.status === WON_BY_LOVERS
  }

  getWinnerRole(): Role | undefined {
    return endingOf(this.status)?.role
  }
  getWinnerText(): string {
    const {status, winnerPlayerNames: names} = this
    if (status === WON_BY_ASSASSIN && names?.length)
      return strings.formatString(strings.game_over_winner_assassin_name, names[0]!)
    if (status === ASSASSIN_TIE && names)
      return strings.formatString(strings.game_over_assassin_tie_name, allOfText(names))
    const ending = endingOf(status)
    return ending
      ? strings[ending.text]
      : status === 'STATUS_GAME_OVER_ALL_DISCONNECTED'
        ? status
        : 'getWinnerText unknown'
  }
  override toObject() {
    return {status: this.status}
  }
}

/** One amount of experience: for the level, for the clan's quest and for the battle pass. */
class AwardedXp extends record({
  reason: text,
  xp: or(number, 0),
  clanQuestXp: or(number, 0),
  battlePassXp: or(number, 0),
}) {}
class ClaimedChallenge extends record({description: text, xp: or(number, 0)}) {}

export interface AwardRow {
  readonly title: string
  readonly xp: number
  readonly reason?: string | undefined
}
type Amount = 'xp' | 'clanQuestXp' | 'battlePassXp'
const OFFLINE_SHARE = 0.75

export class GameFinishedAward extends record({
  playerId: text,
  /** Set when the player has reached a new level. */
  awardedLevels: any(),
  /** As the server counted it; it is shown as it is. */
  awardedTotalXp: number,
  awardedXp: or(list(one(AwardedXp)), []),
  awardedLootBoxes: number,
  /** Absent for a game that was not ranked. */
  skillChange: number,
  newSkill: number,
  rankedGold: number,
  canClaimDoubleXp: flag,
  battlePassRewards: or(number, 0),
  clanQuestRewards: or(number, 0),
  /** Whoever was away at the end gets a part of the experience only. */
  offlineOnGameOver: flag,
  claimedChallenges: list(one(ClaimedChallenge)),
  clanQuestExtendedTimeInMinutes: number,
  /** The player can earn no more until then. */
  maxXpResetTime: any<string | number>(),
  maxRoleCardsResetTime: any<string | number>(),
  awardedRoleCardsGold: or(number, 0),
  awardedInventoryRewards: or(list(one(AwardedInventoryReward)), []),
}) {
  getRealXp(amount: number) {
    return this.offlineOnGameOver ? amount * OFFLINE_SHARE : amount
  }

  private rows(titles: {readonly [reason: string]: TextKey}, amount: Amount = 'xp', least = -Infinity) {
    return this.awardedXp.flatMap(({reason, [amount]: xp}): AwardRow[] => {
      const title = titleIn(titles, reason)
      return title && xp > least ? [{title: strings[title], xp: this.getRealXp(xp), reason}] : []
    })
  }
  /** What the game's result was worth. */
  getMainAward(): AwardRow | undefined {
    return this.rows(AwardedXpReason.results).at(-1)
  }
  getExtraAwards() {
    return this.rows(AwardedXpReason.extras)
  }
  getBonusAwards() {
    return this.rows(AwardedXpReason.bonuses, 'xp', 0)
  }
  getClanOnlyRewards() {
    return this.rows(AwardedXpReason.clanQuest, 'clanQuestXp', 0)
  }
  getBattlePassOnlyRewards() {
    return this.rows(AwardedXpReason.battlePass, 'battlePassXp', 0)
  }
  getChallengeAwards(): AwardRow[] {
    return (this.claimedChallenges ?? []).map(({description = '', xp}) => ({
      title: description,
      xp: this.getRealXp(xp),
    }))
  }

  /** By what they were given for, in the order in which the reasons are told. */
  getSortedInventoryRewards(): (readonly AwardedInventoryReward[])[] {
    return RewardReason.ALL.map(reason =>
      this.awardedInventoryRewards.filter(reward => reward.reason === reason),
    ).filter(rewards => rewards.length > 0)
  }
}
