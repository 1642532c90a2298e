/*
 * Brings back the leaderboard the player last looked at, checked against the languages and types
 * on offer now.
 */
import {select, type Operation} from '~/base/store'
import {offeredGameModes} from '~/play/operations/languages'
import {GameModeCategory, gameModeToLanguage} from '~/play/records/gameModes'
import {getAvailableLeaderboards} from '~/ranked/operations/loads'
import {KEY_AVAILABLE_LEADERBOARDS} from '~/ranked/state'
import {loadLeaderboardChoice, type LeaderboardChoice} from '~/ranked/storage'

export const rankedLanguages = select([offeredGameModes(GameModeCategory.RANKED)], gameModes =>
  gameModes.flatMap(gameMode => gameModeToLanguage(gameMode) ?? []).sort(),
)

/** Loads the types, and resolves to the last choice without what is no longer offered. */
export const restoreLeaderboardChoice =
  (): Operation<Promise<LeaderboardChoice | false>> => async (dispatch, getState) => {
    // The result of the load is not used. The types are read from the state instead, so those of
    // an earlier load still serve when this one fails; false is returned only if there are none.
    const [{language, type}] = await Promise.all([loadLeaderboardChoice(), dispatch(getAvailableLeaderboards())])
    const types = KEY_AVAILABLE_LEADERBOARDS(getState())
    if (!types) return false
    return {
      language: rankedLanguages(getState()).includes(language) ? language : '',
      type: types.some(meta => meta.type === type) ? type : '',
    }
  }
