/*
 * Holds all that the app knows about ranked play in one slice of the store. Each key reads its
 * value from a state, as in `KEY_RANKED_SEASON_INFO(state)`, and the actions below write one or
 * more keys together. Most keys have no starting value and read as undefined until something is
 * loaded, so readers must allow for that. The module itself requests nothing.
 */
import {slice, update, type Query} from '~/base/store'
import type {RankedSeasonClaimableAward, RankedSeasonInfo} from '~/ranked/records/season'
import type {SkillPointsTransaction} from '~/ranked/records/skillPoints'
import type {
  Leaderboard,
  LeaderboardMeta,
  RankedSeasonPlayerRankWithOffset,
  SeasonWinners,
} from '~/ranked/records/standings'

const ranked = slice('ranked')
export const KEY_RANKED_SEASON_INFO = ranked.key<RankedSeasonInfo>('season-info')
/**
 * Written by the same action as the info, so the time belongs to the data beside it.
 */
export const KEY_RANKED_SEASON_INFO_LOADED = ranked.key<number>('season-info-last-loaded')
export const KEY_RANKED_SP_LOGS = ranked.key<readonly SkillPointsTransaction[]>('ranked-sp-logs')
export const KEY_RANKED_SEASON_AWARD = ranked.key<RankedSeasonClaimableAward>('ranked-season-award')
export const KEY_RANKED_SEASON_AWARD_LOADED = ranked.key<number>('season-award-last-loaded')
export const KEY_RANKED_PLAYER_HIGH_SCORE_TOP_100 = ranked.key<RankedSeasonPlayerRankWithOffset>('high-score-top-100')
export const KEY_RANKED_PLAYER_HIGH_SCORE_OWN = ranked.key<RankedSeasonPlayerRankWithOffset>('high-score-own')
/** The latest season first. */
export const KEY_RANKED_WINNERS = ranked.key<readonly SeasonWinners[]>('ranked-winners', [])
export const KEY_CURRENT_RANK = ranked.key<number>('ranked-current-rank')
export const KEY_CURRENT_RANK_LAST_LOADED = ranked.key<number>('ranked-current-rank-last-loaded')
/**
 * The skill for which the rank was asked; a different skill now means that the stored rank may be
 * out of date.
 */
export const KEY_CURRENT_RANK_LAST_SKILL = ranked.key<number>('ranked-current-rank-last-skill')
export const KEY_AVAILABLE_LEADERBOARDS = ranked.key<readonly LeaderboardMeta[]>('available-leaderboards')
/**
 * Filed under the key from `languageAndTypeToStoreKey`. It starts as an empty object, so lookups
 * and `leaderboardSet` need no check.
 */
export const KEY_LEADERBOARDS = ranked.key<Readonly<Record<string, Leaderboard>>>('leaderboards', {})
export const KEY_SHOWS_VIDEO_AD = ranked.key('shows-video-ad', false)

/**
 * 'en' and 'friends' give "en-friends"; with neither, the key is "-". Writer and reader must both
 * build it here to find the same board.
 */
export const languageAndTypeToStoreKey = (language = '', type = '') => `${language}-${type}`

export const seasonInfoSet = ranked.sets('SET_RANKED_SEASON_INFO', {
  seasonInfo: KEY_RANKED_SEASON_INFO,
  loaded: KEY_RANKED_SEASON_INFO_LOADED,
})
export const spLogsSet = ranked.sets('SET_RANKED_SP_LOGS', {logs: KEY_RANKED_SP_LOGS})
export const seasonAwardSet = ranked.sets('SET_RANKED_SEASON_AWARD', {
  award: KEY_RANKED_SEASON_AWARD,
  loaded: KEY_RANKED_SEASON_AWARD_LOADED,
})
export const top100Set = ranked.sets('SET_RANKED_PLAYER_HIGH_SCORE_TOP_100', {
  list: KEY_RANKED_PLAYER_HIGH_SCORE_TOP_100,
})
export const ownHighScoreSet = ranked.sets('SET_RANKED_PLAYER_HIGH_SCORE_OWN', {list: KEY_RANKED_PLAYER_HIGH_SCORE_OWN})
export const winnersSet = ranked.sets('SET_RANKED_WINNERS_ALL_SEASONS', {winners: KEY_RANKED_WINNERS})
/** Whoever the season holds already is left out, so two loads at once repeat no place. */
export const winnersAppended = ranked.on<{more: SeasonWinners}>('SET_RANKED_WINNERS_TOP100', (state, {more}) =>
  update(state, KEY_RANKED_WINNERS, seasons =>
    seasons.map(season => {
      // Other seasons are returned as the same objects. If `more` belongs to a season that is not
      // in the list, nothing is added.
      if (season.seasonId !== more.seasonId) return season
      // With A and B held and B and C arriving, the result is A, B, C. New winners go to the end,
      // so the places already shown do not move.
      const known = new Set(season.winners.map(({playerId}) => playerId))
      return season.copy({winners: [...season.winners, ...more.winners.filter(({playerId}) => !known.has(playerId))]})
    }),
  ),
)
export const currentRankSet = ranked.sets('SET_CURRENT_RANK', {
  rank: KEY_CURRENT_RANK,
  skill: KEY_CURRENT_RANK_LAST_SKILL,
  loaded: KEY_CURRENT_RANK_LAST_LOADED,
})
export const availableLeaderboardsSet = ranked.sets('SET_AVAILABLE_LEADERBOARDS', {
  availableLeaderboards: KEY_AVAILABLE_LEADERBOARDS,
})
/**
 * Replaces the board of one language and type in a copy of the object, and keeps the others.
 */
export const leaderboardSet = ranked.on<{leaderboard: Leaderboard; language: string; type: string}>(
  'SET_LEADERBOARD',
  (state, {leaderboard, language, type}) =>
    update(state, KEY_LEADERBOARDS, all => ({...all, [languageAndTypeToStoreKey(language, type)]: leaderboard})),
)
export const showsVideoAdSet = ranked.sets('SET_RANKED_SHOWS_VIDEO_AD', {showsVideoAd: KEY_SHOWS_VIDEO_AD})

/**
 * Also 0 while the season info is not loaded, so 0 alone does not prove that a game is free.
 */
export const rankedGamePrice: Query<number> = state => KEY_RANKED_SEASON_INFO(state)?.goldPricePerGame ?? 0
