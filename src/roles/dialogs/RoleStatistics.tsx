/** How the player has done with a role, and with what one becomes through it. */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {dateText} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {
  clearRoleStats,
  loadLinkedRoleLegacyStats,
  loadLinkedRoleStats,
  loadMainRoleLegacyStats,
  loadMainRoleStats,
} from '~/profile/operations/stats'
import type {PlayerRoleStats, RoleStatsCount} from '~/profile/records/stats'
import {
  KEY_LINKED_ROLE_LEGACY_STATS,
  KEY_LINKED_ROLE_STATS,
  KEY_MAIN_ROLE_LEGACY_STATS,
  KEY_MAIN_ROLE_STATS,
} from '~/profile/state/stats'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {ThemedDivider} from '~/ui/layout/Divider'
import {ThemedText} from '~/ui/Text'

/**
 * The id is what the two linked loads ask for, the name the text key of the second heading. They
 * are kept apart because the id need not belong to a role of the catalogue: 'lovers' and 'recruit'
 * do not, while the accomplice's id does.
 */
interface Linked {
  readonly id: string
  readonly name: TextKey
}
/**
 * Looked up by the Role object itself, not by its id, so a copy of a role with the same id would
 * find nothing. A role that is absent here gets no second group, and nothing linked is loaded for
 * it.
 */
const MAIN_ROLE_TO_LINKED_ROLE: ReadonlyMap<Role, Linked> = new Map([
  [Roles.BANDIT, {id: Roles.ACCOMPLICE.id, name: 'role_accomplice_name'}],
  [Roles.SECT_LEADER, {id: 'sect-member', name: 'role_sect_member'}],
  [Roles.ZOMBIE, {id: 'converted-to-zombie', name: 'role_converted_zombie_name'}],
  [Roles.KITTEN_WOLF, {id: 'converted-to-werewolf', name: 'role_converted_werewolf_name'}],
  [Roles.CUPID, {id: 'lovers', name: 'role_lover'}],
  [Roles.INSTIGATOR, {id: 'recruit', name: 'role_instigator_recruit'}],
])

/** Each text has the name of its number; a line parts the groups. */
const COUNTS: readonly (readonly RoleStatsCount[])[] = [
  [
    'playedWithFriendsCount',
    'playedAsHeroCount',
    'finishedGameAliveCount',
    'leftAfterDeathCount',
    'killedFirstNightCount',
  ],
  ['messagesSentCount', 'emojisPlayedCount', 'sentRosesCount', 'receivedRosesCount', 'consumedTalismansCount'],
  [
    'gotKilledByVillageLynchCount',
    'gotKilledByVillageAbilitiesCount',
    'gotKilledByWerewolvesLynchCount',
    'gotKilledByWerewolvesAbilitiesCount',
    'gotKilledBySoloAbilitiesCount',
    'gotRevivedCount',
  ],
]
/**
 * Turns each capital into an underscore and its small letter: 'playedAsHeroCount' gives the key
 * 'stats_played_as_hero_count'. The cast keeps the compiler from checking the result, so a count
 * added to COUNTS needs a text under exactly that key, or its line has no label.
 */
const textFor = (count: RoleStatsCount) =>
  strings[`stats_${count.replace(/[A-Z]/g, letter => `_${letter.toLowerCase()}`)}` as TextKey]

/** Loads what `RoleStatistics` shows, as soon as the role is looked at. */
export function useRoleStatistics(role: Role, isWanted: boolean) {
  const dispatch = useDispatch()
  // Runs again whenever the role or isWanted changes. The clearing stands before both early
  // returns, so it is dispatched even when nothing is loaded afterwards, and before the loads, so
  // that it cannot follow their requests.
  useEffect(() => {
    const linked = MAIN_ROLE_TO_LINKED_ROLE.get(role)
    dispatch(clearRoleStats())
    if (!isWanted) return
    // The loads are started without waiting for one another and may finish in any order.
    // RoleStatistics therefore reads each of the four results on its own and copes with those that
    // are still undefined.
    void dispatch(loadMainRoleLegacyStats(role.id))
    void dispatch(loadMainRoleStats(role.id))
    if (!linked) return
    void dispatch(loadLinkedRoleLegacyStats(linked.id))
    void dispatch(loadLinkedRoleStats(linked.id))
  }, [dispatch, role, isWanted])
}

/**
 * Only reads the store; useRoleStatistics has to run for the same role to fill it. While the main
 * numbers are undefined the lines are drawn all the same, with 0 for counts and a dash for dates,
 * so the layout stands before the answer comes.
 */
export function RoleStatistics({role}: {readonly role: Role}) {
  const legacy = useQuery(KEY_MAIN_ROLE_LEGACY_STATS)
  const stats = useQuery(KEY_MAIN_ROLE_STATS)
  const linkedLegacy = useQuery(KEY_LINKED_ROLE_LEGACY_STATS)
  const linkedStats = useQuery(KEY_LINKED_ROLE_STATS)
  // Set only when the linked numbers have arrived and the role has a linked one. Both headings
  // hang on it, so a role without a second group shows no heading at all, and below it linkedStats
  // can be read without a further check.
  const linked = linkedStats && MAIN_ROLE_TO_LINKED_ROLE.get(role)
  return (
    <View style={styles.all}>
      {linked && <Title name={role.name} />}
      <Before stats={legacy} />
      <Line text={strings.stats_wins} more={stats?.getWinAsPercentage()} value={stats?.winCount} />
      <Line text={strings.stats_loses} more={stats?.getLoseAsPercentage()} value={stats?.loseCount} />
      <Line text={strings.stats_ties} more={stats?.getTieAsPercentage()} value={stats?.tieCount} />
      <ThemedDivider />
      <Line text={strings.stats_xp_earned_count} value={stats?.xpEarnedCount} />
      <Line text={strings.stats_ranked_skill_points_count} value={stats?.rankedSkillPointsEarnedCount} />
      <Line text={strings.stats_total_play_time} value={stats?.totalPlayTimeAsString} />
      <Line text={strings.stats_suicide_count} value={stats?.suicideCount} />
      {COUNTS.map((group, at) => (
        <View key={at} style={styles.all}>
          <ThemedDivider />
          {group.map(count => (
            <Line key={count} text={textFor(count)} value={stats?.[count]} />
          ))}
        </View>
      ))}
      <ThemedDivider />
      <Line text={strings.stats_last_win_time} value={dateOf(stats?.lastWinTime)} />
      <Line text={strings.stats_last_lose_time} value={dateOf(stats?.lastLoseTime)} />
      {stats?.lastTieTime && <Line text={strings.stats_last_tie_time} value={dateOf(stats.lastTieTime)} />}
      {linked && (
        <>
          <Title name={strings[linked.name]} />
          <Before stats={linkedLegacy} />
          <ThemedText variant="small">
            {strings.formatString(
              strings.stats_linked_role_new_player_role_stats,
              linkedStats.winCount,
              linkedStats.loseCount,
            )}
          </ThemedText>
        </>
      )}
    </View>
  )
}
/**
 * The dash also keeps an undefined date away from Line, which would turn it into 0.
 */
const dateOf = (time: string | undefined) => dateText(time) || '-'
const Title = ({name}: {readonly name: string}) => (
  <ThemedText variant="heading">{strings.formatString(strings.stats_player_role_stats_as, name)}</ThemedText>
)
/**
 * Draws nothing while the old numbers are undefined or hold neither a win nor a loss. One of the
 * two is enough: 0 wins and 3 losses are shown.
 */
const Before = ({stats}: {readonly stats: PlayerRoleStats | undefined}) =>
  stats && (stats.winCount || stats.loseCount) ? (
    <ThemedText variant="small" secondary>
      {strings.formatString(
        strings.stats_legacy_player_role_stats_before_role_cards_update,
        stats.winCount,
        stats.loseCount,
      )}
    </ThemedText>
  ) : null
/**
 * The default of 0 steps in for undefined only; an empty string would stay empty. The extra text,
 * used for percentages, is left out when it is undefined or empty.
 */
const Line = ({
  text,
  more,
  value = 0,
}: {
  readonly text: string
  readonly more?: string | undefined
  readonly value?: string | number | undefined
}) => (
  <View style={styles.line}>
    <ThemedText variant="small" style={styles.text}>
      {text}
    </ThemedText>
    {!!more && (
      <ThemedText variant="small" secondary>
        {more}
      </ThemedText>
    )}
    <ThemedText variant="caption" style={styles.value}>
      {value}
    </ThemedText>
  </View>
)
/**
 * The label takes the free width, and the value keeps at least a fifth of the line and is set to
 * the right, so short numbers end at the same edge from line to line.
 */
const styles = StyleSheet.create({
  all: {gap: 7},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  text: {flex: 1},
  value: {minWidth: '20%', textAlign: 'right'},
})
