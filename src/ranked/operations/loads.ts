/** Each load has its own rule for when it need not ask again, and resolves to whether it worked. */
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {inOrder, succeeds} from '~/base/answers'
import {DAY, HOUR, MINUTE} from '~/base/durations'
import {isFresh} from '~/base/loads'
import type {Operation} from '~/base/store'
import {rankedApi} from '~/ranked/api'
import {FIRST_WINNERS} from '~/ranked/records/standings'
import {
  availableLeaderboardsSet,
  currentRankSet,
  KEY_CURRENT_RANK_LAST_LOADED,
  KEY_CURRENT_RANK_LAST_SKILL,
  KEY_RANKED_SEASON_AWARD_LOADED,
  KEY_RANKED_SEASON_INFO,
  KEY_RANKED_SEASON_INFO_LOADED,
  KEY_RANKED_WINNERS,
  leaderboardSet,
  ownHighScoreSet,
  seasonAwardSet,
  seasonInfoSet,
  spLogsSet,
  top100Set,
  winnersAppended,
  winnersSet,
} from '~/ranked/state'

/**
 * Resolves to true also when a load finds that it need not ask.
 */
type Load = Operation<Promise<boolean>>

export const getRankedSeasonInfo = (): Load => (dispatch, getState) =>
  succeeds(async () => {
    const info = KEY_RANKED_SEASON_INFO(getState())
    // A season is settled while its end lies ahead and no placement games are open. Without an end
    // time Date.parse('') gives NaN, the comparison is false, and the season is asked for on each
    // call.
    const isSettled = info && Date.parse(info.season.endTime ?? '') > Date.now() && !info.hasPlacementGames
    if (isSettled && isFresh(KEY_RANKED_SEASON_INFO_LOADED(getState()), 2 * HOUR)) return
    dispatch(seasonInfoSet({seasonInfo: await rankedApi.getRankedSeasonInfo(), loaded: Date.now()}))
  })

/** The award, and the claims that leave none. */
export const awardsInOrder = inOrder()
/**
 * Asks regardless of age, as is needed after a claim; getRankedSeasonAward is the one that waits a
 * day.
 */
export const reloadRankedSeasonAward = (): Load => dispatch =>
  succeeds(() =>
    awardsInOrder(rankedApi.getRankedSeasonAward(), award => dispatch(seasonAwardSet({award, loaded: Date.now()}))),
  )
export const getRankedSeasonAward = (): Load => async (dispatch, getState) =>
  isFresh(KEY_RANKED_SEASON_AWARD_LOADED(getState()), DAY) || dispatch(reloadRankedSeasonAward())

/** Asked again only when the own skill has changed, and at most every five minutes. */
export const getCurrentRank = (): Load => (dispatch, getState) =>
  succeeds(async () => {
    const state = getState()
    const player = KEY_PLAYER(state)
    // A covered screen asks when the skill goes with the account.
    if (!player) return
    const loaded = KEY_CURRENT_RANK_LAST_LOADED(state)
    // Read before the request and stored with its answer. If the skill changes while the request
    // is under way, the next call still sees a difference.
    const skill = player.seasonSkill
    const hasChanged = skill !== undefined && skill !== KEY_CURRENT_RANK_LAST_SKILL(state)
    // The first load goes ahead even without a known skill. After a load at minute 0, a changed
    // skill is ignored at minute 2 and asked about at minute 7; an unchanged one is not asked
    // about at all.
    if (loaded !== undefined && (!hasChanged || isFresh(loaded, 5 * MINUTE))) return
    dispatch(currentRankSet({rank: await rankedApi.getCurrentRank(), skill, loaded: Date.now()}))
  })

export const loadSpLogs = (): Load => dispatch =>
  succeeds(async () => dispatch(spLogsSet({logs: (await rankedApi.getSpLogs()) ?? []})))

export const getTop100Players = (): Load => dispatch =>
  succeeds(async () => dispatch(top100Set({list: await rankedApi.getTop100Players()})))

export const getOwnHighScoreList = (): Load => dispatch =>
  succeeds(async () => dispatch(ownHighScoreSet({list: await rankedApi.getOwnHighScoreList()})))

export const getRankedWinnersTop10AllSeasons = (): Load => (dispatch, getState) =>
  succeeds(async () => {
    // A list that is not empty is kept for good, with no age limit.
    if (KEY_RANKED_WINNERS(getState()).length) return
    const seasons = await rankedApi.getRankedWinnersTop10AllSeasons()
    // Another load may have been faster, and further winners been added to it.
    if (!KEY_RANKED_WINNERS(getState()).length) dispatch(winnersSet({winners: [...seasons].reverse()}))
  })

export const getRankedWinnersTop11to100 =
  (seasonId: string): Load =>
  async (dispatch, getState) => {
    // The first winners must be in the state before the others can be appended to their season.
    // This costs no request when they are already there.
    await dispatch(getRankedWinnersTop10AllSeasons())
    const seasons = KEY_RANKED_WINNERS(getState())
    if (!seasons.length) return false
    // More winners than the first load brings means that the rest has been added. Two calls at the
    // same time can both get past this check, so appending must not repeat a winner.
    if (seasons.some(season => season.seasonId === seasonId && season.winners.length > FIRST_WINNERS)) return true
    return succeeds(async () =>
      dispatch(winnersAppended({more: await rankedApi.getRankedWinnersTop11to100({seasonId})})),
    )
  }

export const getAvailableLeaderboards = (): Load => dispatch =>
  succeeds(async () =>
    dispatch(availableLeaderboardsSet({availableLeaderboards: await rankedApi.getAvailableLeaderboards()})),
  )

export const getLeaderboard =
  (language = '', type = ''): Load =>
  dispatch =>
    succeeds(async () => {
      // Language and type are stored beside the list, which tells readers of the state which
      // choice it belongs to.
      const leaderboard = await rankedApi.getLeaderboard({language, type})
      dispatch(leaderboardSet({leaderboard, language, type}))
    })
