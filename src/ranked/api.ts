/*
 * Declares the requests about ranked seasons: the season's info and award, skill points, high
 * scores, past winners and leaderboards. Each entry joins a path with the fields a caller passes
 * and the reader that turns the answer into a record. Claiming the award is the only one that
 * posts; its answer is read as an inventory.
 */
import {core, maybe, optional} from '~/base/http/requests'
import {list, number, one, text} from '~/base/record'
import {Inventory} from '~/inventory/records/inventory'
import {RankedSeasonClaimableAward, RankedSeasonInfo} from '~/ranked/records/season'
import {SkillPointsTransaction} from '~/ranked/records/skillPoints'
import {Leaderboard, LeaderboardMeta, RankedSeasonPlayerRankWithOffset, SeasonWinners} from '~/ranked/records/standings'

/**
 * An empty object means that the caller passes no fields. A name in braces within a path, such as
 * `{seasonId}`, has to be among the fields of the same entry.
 */
export const rankedApi = {
  getRankedSeasonInfo: core.get('/ranked/seasonInfoCompact', {}, {read: RankedSeasonInfo.fromObjectCompact}),
  getSpLogs: core.get('/skillPoints', {}, maybe({read: SkillPointsTransaction.fromArrayObject})),
  getRankedSeasonAward: core.get('/ranked/seasonAward', {}, maybe({read: RankedSeasonClaimableAward.fromSeasonWithSeasonAwardObject})),
  /** Without `itemSetType` the award is paid in gold. */
  claimRankedAward: core.post('/ranked/seasonAward/claim', {seasonId: text, itemSetType: optional(text)}, Inventory),
  getTop100Players: core.get('/ranked/highScore/top100', {}, RankedSeasonPlayerRankWithOffset),
  getOwnHighScoreList: core.get('/ranked/highScore', {}, RankedSeasonPlayerRankWithOffset),
  getRankedWinnersTop10AllSeasons: core.get('/ranked/top10WinnersAllSeasons', {}, list(one(SeasonWinners))),
  getRankedWinnersTop11to100: core.get('/ranked/seasons/{seasonId}/top10to100Winners', {seasonId: text}, SeasonWinners),
  getCurrentRank: core.get('/ranked/currentRank', {}, maybe(number)),
  getAvailableLeaderboards: core.get('/ranked/leaderboards/available', {}, list(one(LeaderboardMeta))),
  /** Empty values stand for all languages and no type. */
  getLeaderboard: core.get('/ranked/leaderboards', {language: text, type: text}, Leaderboard),
}
