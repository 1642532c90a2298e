/** How a game ended, and what the own player earned in it. */
import {any, flag, list, number, one, or, record, text} from '~/base/record'
import {AwardedInventoryReward} from '~/core/records/rewards'

const WON_BY = {village: 'STATUS_GAME_OVER_WINNER_VILLAGERS', werewolves: 'STATUS_GAME_OVER_WINNER_WEREWOLVES', lovers: 'STATUS_GAME_OVER_WINNER_LOVERS'}

export class GameResult extends record({status: text, winnerPlayerNames: list(text), useReworkedGameOverScreen: flag, honorEnabled: or(flag, false)}) {
  villageWon() { return this.status === WON_BY.village }
  werewolvesWon() { return this.status === WON_BY.werewolves }
  loversWon() { return this.status === WON_BY.lovers }
}

export class AwardedXp extends record({reason: text, xp: or(number, 0), clanQuestXp: or(number, 0), battlePassXp: or(number, 0)}) {}
export class ClaimedChallenge extends record({description: text, xp: or(number, 0)}) {}

export class GameFinishedAward extends record({
  playerId: text, awardedLevels: any(), awardedTotalXp: number, awardedXp: or(list(one(AwardedXp)), []), awardedLootBoxes: number, skillChange: number, newSkill: number,
  canClaimDoubleXp: flag, battlePassRewards: or(number, 0), clanQuestRewards: or(number, 0), offlineOnGameOver: flag, rankedGold: number,
  claimedChallenges: list(one(ClaimedChallenge)), clanQuestExtendedTimeInMinutes: number, maxXpResetTime: any<string | number>(), maxRoleCardsResetTime: any<string | number>(),
  awardedRoleCardsGold: or(number, 0), awardedInventoryRewards: or(list(one(AwardedInventoryReward)), []),
}) {}
