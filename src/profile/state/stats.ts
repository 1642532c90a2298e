/** How the player has played, and what others have achieved. Some kinds of games ask for wins first. */
import {sameItems, slice, update, type Query} from '~/base/store'
import {activeGameModes} from '~/play/state/modes'
import {GameModeCategory} from '~/play/records/gameModes'
import type {Achievement, PlayerRoleStats} from '~/profile/records/stats'

type Achievements = ReadonlyMap<string, readonly Achievement[]>

const stats = slice('stats')
/** Of the role that is shown, and of what one becomes through it: from before there were role cards, and since then. */
export const KEY_MAIN_ROLE_LEGACY_STATS = stats.key<PlayerRoleStats>('main-role-legacy-player-role-stats')
export const KEY_MAIN_ROLE_STATS = stats.key<PlayerRoleStats>('main-role-all-player-role-stats-but-legacy')
export const KEY_LINKED_ROLE_LEGACY_STATS = stats.key<PlayerRoleStats>('linked-role-legacy-player-role-stats')
export const KEY_LINKED_ROLE_STATS = stats.key<PlayerRoleStats>('linked-role-all-player-role-stats-but-legacy')
export const KEY_STATS_OF_EACH_ROLE = stats.key<readonly PlayerRoleStats[]>(
  'all-player-role-stats-for-each-role',
  [],
  sameItems,
)
/** By player. */
export const KEY_PLAYER_ACHIEVEMENTS = stats.key<Achievements>('players-achievements', new Map())
export const KEY_TOTAL_WIN_COUNT = stats.key('total-win-count', 0)

export const mainRoleLegacyStatsSet = stats.sets('SET_MAIN_ROLE_LEGACY_PLAYER_ROLE_STATS', {
  playerRoleStats: KEY_MAIN_ROLE_LEGACY_STATS,
})
export const mainRoleStatsSet = stats.sets('SET_MAIN_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY', {
  playerRoleStats: KEY_MAIN_ROLE_STATS,
})
export const linkedRoleLegacyStatsSet = stats.sets('SET_LINKED_ROLE_LEGACY_PLAYER_ROLE_STATS', {
  playerRoleStats: KEY_LINKED_ROLE_LEGACY_STATS,
})
export const linkedRoleStatsSet = stats.sets('SET_LINKED_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY', {
  playerRoleStats: KEY_LINKED_ROLE_STATS,
})
export const statsOfEachRoleSet = stats.sets('SET_ALL_PLAYER_ROLE_STATS_FOR_EACH_ROLE', {
  playerRoleStatsList: KEY_STATS_OF_EACH_ROLE,
})
export const playerAchievementsSet = stats.on<{playerId: string; achievements: readonly Achievement[]}>(
  'SET_PLAYER_ACHIEVEMENTS',
  (state, {playerId, achievements}) =>
    update(state, KEY_PLAYER_ACHIEVEMENTS, known => new Map(known).set(playerId, achievements)),
)
export const totalWinCountSet = stats.sets('SET_TOTAL_WIN_COUNT', {totalWinCount: KEY_TOTAL_WIN_COUNT})

/** Also true while nobody has said how many wins it takes. */
const hasWinsFor =
  (category: string): Query<boolean> =>
  state =>
    KEY_TOTAL_WIN_COUNT(state) >= (activeGameModes(state)[category]?.minWinRequirement ?? 0)

export const canPlayRanked = hasWinsFor(GameModeCategory.RANKED)
export const canPlayAdvanced = hasWinsFor(GameModeCategory.ADVANCED)
export const canPlaySandbox = hasWinsFor(GameModeCategory.SANDBOX_2)
