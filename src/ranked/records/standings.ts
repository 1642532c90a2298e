/** Who stands where: in the running season, and at the end of past ones. */
import {flag, list, number, one, or, record, text} from '~/base/record'
import {EquippedItems} from '~/inventory/records/avatar'

export class RankedLeaderboardPlayer extends record({
  playerId: or(text, ''),
  username: or(text, ''),
  skill: or(number, 0),
}) {}
const players = or(list(one(RankedLeaderboardPlayer)), [])

/** The first entry holds place `offset` + 1. */
export class RankedSeasonPlayerRankWithOffset extends record({
  offset: or(number, 0),
  seasonPlayerRanks: players,
  unranked: flag,
}) {}

export class LeaderboardMeta extends record({type: or(text, ''), description: or(text, '')}) {}

/** `ranksPlayer` are the places around the own one, from place `ranksPlayerOffset` + 1. */
export class Leaderboard extends record({
  ranksTop: players,
  ranksPlayer: list(one(RankedLeaderboardPlayer)),
  ranksPlayerOffset: or(number, 0),
}) {}

class SeasonWinner extends record({
  playerId: or(text, ''),
  playerName: or(text, ''),
  equippedItems: one(EquippedItems),
}) {}

/** `seasonNumber` counts from 0. */
export class SeasonWinners extends record({
  seasonId: or(text, ''),
  seasonNumber: or(number, 0),
  winners: or(list(one(SeasonWinner)), []),
}) {}

/** How many winners of each season come with the list of seasons. */
export const FIRST_WINNERS = 10
