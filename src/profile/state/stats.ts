/** How the player has played, and what others have achieved. Some kinds of games ask for wins first. */
import {sameItems, slice, update, type Query} from '~/base/store'
import {modeSelectors} from '~/play/state/modes'
import {GameModeCategory} from '~/play/records/gameModes'
import type {Achievement, PlayerRoleStats} from '~/profile/records/stats'

type Achievements = ReadonlyMap<string, readonly Achievement[]>

const stats = slice('stats')
export const {KEY_ROOT: KEY_REDUCER, reducer} = stats
/** Of the role that is shown, and of what one becomes through it: from before there were role cards, and since then. */
export const KEY_MAIN_ROLE_LEGACY_PLAYER_ROLE_STATS = stats.key<PlayerRoleStats>('main-role-legacy-player-role-stats')
export const KEY_MAIN_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY = stats.key<PlayerRoleStats>(
  'main-role-all-player-role-stats-but-legacy',
)
export const KEY_LINKED_ROLE_LEGACY_PLAYER_ROLE_STATS = stats.key<PlayerRoleStats>(
  'linked-role-legacy-player-role-stats',
)
export const KEY_LINKED_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY = stats.key<PlayerRoleStats>(
  'linked-role-all-player-role-stats-but-legacy',
)
export const KEY_ALL_PLAYER_ROLE_STATS_FOR_EACH_ROLE = stats.key<readonly PlayerRoleStats[]>(
  'all-player-role-stats-for-each-role',
  [],
  sameItems,
)
/** By player. */
export const KEY_PLAYER_ACHIEVEMENTS = stats.key<Achievements>('players-achievements', new Map())
export const KEY_TOTAL_WIN_COUNT = stats.key('total-win-count', 0)

export const SET_MAIN_ROLE_LEGACY_PLAYER_ROLE_STATS = stats.sets('SET_MAIN_ROLE_LEGACY_PLAYER_ROLE_STATS', {
  playerRoleStats: KEY_MAIN_ROLE_LEGACY_PLAYER_ROLE_STATS,
})
export const SET_MAIN_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY = stats.sets(
  'SET_MAIN_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY',
  {playerRoleStats: KEY_MAIN_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY},
)
export const SET_LINKED_ROLE_LEGACY_PLAYER_ROLE_STATS = stats.sets('SET_LINKED_ROLE_LEGACY_PLAYER_ROLE_STATS', {
  playerRoleStats: KEY_LINKED_ROLE_LEGACY_PLAYER_ROLE_STATS,
})
export const SET_LINKED_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY = stats.sets(
  'SET_LINKED_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY',
  {playerRoleStats: KEY_LINKED_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY},
)
export const SET_ALL_PLAYER_ROLE_STATS_FOR_EACH_ROLE = stats.sets('SET_ALL_PLAYER_ROLE_STATS_FOR_EACH_ROLE', {
  playerRoleStatsList: KEY_ALL_PLAYER_ROLE_STATS_FOR_EACH_ROLE,
})
export const SET_PLAYER_ACHIEVEMENTS = stats.on<{playerId: string; achievements: readonly Achievement[]}>(
  'SET_PLAYER_ACHIEVEMENTS',
  (state, {playerId, achievements}) =>
    update(state, KEY_PLAYER_ACHIEVEMENTS, known => new Map(known).set(playerId, achievements)),
)
export const SET_TOTAL_WIN_COUNT = stats.sets('SET_TOTAL_WIN_COUNT', {totalWinCount: KEY_TOTAL_WIN_COUNT})

/** Also true while nobody has said how many wins it takes. */
const hasWinsFor =
  (category: string): Query<boolean> =>
  state =>
    KEY_TOTAL_WIN_COUNT(state) >= (modeSelectors.activeGameModes(state)[category]?.minWinRequirement ?? 0)

export const statsSelectors = {
  mainRoleLegacyPlayerRoleStats: KEY_MAIN_ROLE_LEGACY_PLAYER_ROLE_STATS,
  mainRoleAllPlayerRoleStatsButLegacy: KEY_MAIN_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY,
  linkedRoleLegacyPlayerRoleStats: KEY_LINKED_ROLE_LEGACY_PLAYER_ROLE_STATS,
  linkedRoleAllPlayerRoleStatsButLegacy: KEY_LINKED_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY,
  allPlayerRoleStatsForEachRole: KEY_ALL_PLAYER_ROLE_STATS_FOR_EACH_ROLE,
  playerRoleStatsAchievements: KEY_PLAYER_ACHIEVEMENTS,
  totalWinCount: KEY_TOTAL_WIN_COUNT,
  canPlayRanked: hasWinsFor(GameModeCategory.RANKED),
  canPlayAdvanced: hasWinsFor(GameModeCategory.ADVANCED),
  canPlaySandbox: hasWinsFor(GameModeCategory.SANDBOX_2),
}
