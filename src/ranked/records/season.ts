/** A ranked season: its times, prices, leagues and awards. */
import {flag, isPlain, list, number, one, oneOf, or, record, text, time} from '~/base/record'

/** From the lowest. */
export const rankedAwardTiers = ['COPPER', 'BRONZE', 'SILVER', 'GOLD', 'PLATINUM'] as const
/**
 * Derived from the list, so a tier added there extends this type and also the values that both
 * award records accept for `itemType`.
 */
export type AwardTier = (typeof rankedAwardTiers)[number]

/** Without `startTime` it has not begun yet. */
export class RankedSeason extends record({
  id: text,
  number: or(number, 0),
  startTime: time,
  endTime: time,
  finished: flag,
}) {}

/** What every player of a band of places receives. */
class RankedSeasonAward extends record({
  firstRank: or(number, 0),
  lastRank: or(number, 0),
  gold: or(number, 0),
  itemType: oneOf(rankedAwardTiers),
}) {
  /**
   * A band of one place gives a single number: 1 and 1 read "1", while 2 and 10 read "2 - 10".
   */
  getRanksString() {
    return this.firstRank === this.lastRank ? `${this.firstRank}` : `${this.firstRank} - ${this.lastRank}`
  }
}

class RankedLeaguesInfo extends record({
  leaguesEnabled: flag,
  league02SkillRequirement: number,
  validFrom: time,
  validUntil: time,
  leaguesReworkEnabled: flag,
}) {}

/**
 * Fields inside `or` fall back to the value beside them, so prices and counts can be used in sums
 * directly. The bare `number` fields have no fallback here, so a reader has to allow for a missing
 * skill limit.
 */
export class RankedSeasonInfo extends record({
  season: or(one(RankedSeason), new RankedSeason()),
  startSkillDefault: number,
  startSkillLevel1: number,
  startSkillLevel1RequiredSkill: number,
  seasonAwards: or(list(one(RankedSeasonAward)), []),
  goldPricePerGame: or(number, 0),
  goldPrizeWinAsVillage: or(number, 0),
  goldPrizeWinAsWerewolf: or(number, 0),
  goldPrizeWinAsSolo: or(number, 0),
  goldPrizeWinAsVoting: or(number, 0),
  league01MinSkill: number,
  league02MinSkill: number,
  league03MinSkill: number,
  league04MinSkill: number,
  leaguesInfo: or(one(RankedLeaguesInfo), new RankedLeaguesInfo()),
  villagePlacementGamesNumber: or(number, 0),
  werewolfPlacementGamesNumber: or(number, 0),
  otherPlacementGamesNumber: or(number, 0),
}) {
  /**
   * Gives undefined unless the answer is a plain object with an array of `seasonAwards`; otherwise
   * the fallbacks would turn a useless answer into a season that looks real.
   */
  static fromObjectCompact(object: unknown) {
    return isPlain(object) && Array.isArray(object.seasonAwards) ? new RankedSeasonInfo(object) : undefined
  }
  get hasPlacementGames() {
    // Each count falls back to 0, so the sum is a number even when none was sent: 0, 0 and 3 give
    // true.
    return this.villagePlacementGamesNumber + this.werewolfPlacementGamesNumber + this.otherPlacementGamesNumber > 0
  }
}

/** The own award of a finished season. `skillRank` counts from 0. */
export class RankedSeasonClaimableAward extends record({
  seasonId: text,
  skillRank: or(number, 0),
  gold: or(number, 0),
  playerId: text,
  claimed: flag,
  season: or(one(RankedSeason), new RankedSeason()),
  itemType: oneOf(rankedAwardTiers),
}) {
  static fromSeasonWithSeasonAwardObject(object: unknown) {
    if (!isPlain(object) || !isPlain(object.seasonAward) || !isPlain(object.season)) return undefined
    // `season` comes after the spread, so it wins over a field of that name inside the award.
    return new RankedSeasonClaimableAward({...object.seasonAward, season: object.season})
  }
}
