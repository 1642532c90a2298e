/** The sections of a profile that are made of numbers. */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {MODAL_LEARN_ROLE_OVERVIEW} from '~/roles/dialogIds'
import {useDispatch} from '~/base/react'
import {dateText, numberText, percentText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import type {ShownProfile} from '~/profile/sections/shownProfile'
import {getRankedSeasonInfo} from '~/ranked/operations/loads'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/** Accounts from before this day have no creation time. */
const FIRST_RECORDED_DAY = '2018-08-03'

/**
 * Numbers pass through `numberText`, while a string is shown as it comes, so callers format dates
 * and joined texts themselves. `children` follow the value at the end of the row, as the trophy
 * does beside the best rank.
 */
export function Fact({label, value, children}: {label: string; value: string | number; children?: ReactNode}) {
  return (
    <View style={styles.fact}>
      <ThemedText secondary style={styles.label}>
        {label}
      </ThemedText>
      <ThemedText style={styles.value}>{typeof value === 'number' ? numberText(value) : value}</ThemedText>
      {children}
    </View>
  )
}

/**
 * Each count becomes the flex weight of its segment, so counts of 6, 3 and 1 fill 60, 30 and 10
 * percent of the width left by the gaps. Zero and negative counts get no segment, which also saves
 * them a gap. The colour is the React key, so two shares of one bar must not have the same colour.
 */
function ShareBar({shares}: {shares: readonly {count: number; color: string}[]}) {
  return (
    <View style={styles.bar}>
      {shares.map(({count, color}) => count > 0 && <View key={color} style={{flex: count, backgroundColor: color}} />)}
    </View>
  )
}

/**
 * With `isCensored` the bar and the percentages stay and just the absolute counts are left out.
 */
export function GameStats({player, isCensored}: ShownProfile) {
  const {look} = useTheme()
  // Missing counts become 0 here, so the sum below cannot turn into NaN.
  const outcomes = [
    {label: strings.stats_total_wins, count: player.totalWinCount ?? 0, color: look.success},
    {label: strings.stats_total_loses, count: player.totalLoseCount ?? 0, color: look.danger},
    {label: strings.stats_surrender, count: player.exitGameBySuicideCount ?? 0, color: look.muted},
  ]
  // The percentages are shares of these three outcomes alone. Ties are not among them, though
  // `More` adds them to its number of games, so the two totals can differ. With 6 wins, 3 losses
  // and 1 surrender the total is 10 and the shares are 0.6, 0.3 and 0.1.
  const total = outcomes.reduce((sum, {count}) => sum + count, 0)
  // This return also guards the division below: a total of 0 would make each share NaN. Negative
  // totals, as hidden counts give them, end here too.
  if (total <= 0) return <ThemedText secondary>{strings.profile_no_games}</ThemedText>
  return (
    <>
      <ShareBar shares={outcomes} />
      <View style={styles.outcomes}>
        {outcomes.map(({label, count, color}) => (
          <View key={label} style={styles.outcome}>
            <ThemedText style={[styles.percent, {color}]}>{percentText(count / total)}</ThemedText>
            <ThemedText variant="small" secondary>
              {label}
            </ThemedText>
            {!isCensored && <ThemedText variant="caption">{numberText(count)}</ThemedText>}
          </View>
        ))}
      </View>
    </>
  )
}

/**
 * `name` is spliced into the names of player fields, so 'Village' reads `totalVillageWinCount` and
 * `totalVillageLoseCount`. Its spelling and capital letter have to match the record, and `as
 * const` lets the compiler check that. The order here is the order on the screen.
 */
const TEAMS = [
  {name: 'Village', title: 'common_team_village', picture: 'icon_villager_filled'},
  {name: 'Werewolf', title: 'common_team_werewolf', picture: 'icon_werewolf_filled'},
  {name: 'Voting', title: 'common_team_voting', picture: 'icon_fool_filled'},
  {name: 'Solo', title: 'common_team_killer', picture: 'icon_serial_killer_filled'},
] as const

/**
 * Teams without a counted game get no row, and one sentence stands in when no team is left. The
 * button to the roles appears on the own profile only, and only while role cards are enabled for
 * that player.
 */
export function TeamStats({player, isSelf}: ShownProfile) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  // Wins and losses are added before the test, so a team with 0 wins and 4 losses stays, while one
  // with neither is dropped.
  const teams = TEAMS.map(team => ({
    ...team,
    wins: player[`total${team.name}WinCount`] ?? 0,
    losses: player[`total${team.name}LoseCount`] ?? 0,
  })).filter(({wins, losses}) => wins + losses > 0)
  const showRoles = () => dispatch(showModal(MODAL_LEARN_ROLE_OVERVIEW))
  return (
    <>
      {!teams.length && <ThemedText secondary>{strings.profile_no_games}</ThemedText>}
      {teams.map(({name, title, picture, wins, losses}) => (
        <View key={name} style={styles.team}>
          <Picture name={picture} size={38} />
          <View style={styles.teamFacts}>
            <Fact
              label={strings[title]}
              value={strings.formatString(strings.stats_linked_role_new_player_role_stats, wins, losses)}
            />
            <ShareBar
              shares={[
                {count: wins, color: look.success},
                {count: losses, color: look.danger},
              ]}
            />
          </View>
        </View>
      ))}
      {isSelf && player.roleCardsEnabled && (
        <MainButton medium noBorder title={strings.common_click_more_stats} onPress={showRoles} />
      )}
    </>
  )
}

/**
 * The facts come from the player's record; what the load brings is not read here. Skill, best
 * skill and best rank are left out unless they are above 0, but the number of seasons is shown
 * even when it is 0.
 */
export function RankedGames({player}: ShownProfile) {
  useLoad(getRankedSeasonInfo())
  // These defaults stand in for undefined fields only, which keeps the comparisons below on plain
  // numbers.
  const {seasonSkill = 0, seasonMaxSkill = 0, seasonBestRank = 0, seasonPlayedCount = 0} = player
  return (
    <>
      {seasonSkill > 0 && <Fact label={strings.ranked_games_season_skill} value={seasonSkill} />}
      {seasonMaxSkill > 0 && <Fact label={strings.ranked_games_max_skill} value={seasonMaxSkill} />}
      {seasonBestRank > 0 && (
        <Fact label={strings.ranked_games_best_rank} value={seasonBestRank}>
          <ThemedIcon accent name="trophy" size={14} />
        </Fact>
      )}
      <Fact label={strings.ranked_games_seasons_participated} value={seasonPlayedCount} />
    </>
  )
}

/**
 * Each missing count is shown as 0; only the number of games can be left out.
 */
export function More({player}: ShownProfile) {
  const {creationTime, totalWinCount = 0, totalLoseCount = 0, totalTieCount = 0} = player
  // Without a creation time the first recorded day is the latest day the account can be from, so
  // the text says that day or before.
  const joined = creationTime
    ? dateText(creationTime)
    : strings.formatString(strings.or_before, dateText(FIRST_RECORDED_DAY))
  // Unlike `GameStats`, ties count here and surrenders are not added. A new player gets 0, which
  // passes the test below and is shown.
  const games = totalWinCount + totalLoseCount + totalTieCount
  return (
    <>
      <Fact label={strings.common_joined} value={joined} />
      {/* The counts are negative where the game statistics are hidden. */}
      {games >= 0 && <Fact label={strings.stats_played_games} value={games} />}
      <Fact label={strings.stats_total_play_time} value={player.getTotalPlayTimeAsString()} />
      <Fact label={strings.stats_survived} value={player.gamesSurvivedCount ?? 0} />
      <Fact label={strings.stats_killed} value={player.gamesKilledCount ?? 0} />
      <Fact label={strings.stats_left_after_death_count} value={player.exitGameAfterDeathCount ?? 0} />
    </>
  )
}

/**
 * `overflow: 'hidden'` on the bar clips the square segments to its rounded ends. In a fact the
 * label takes the free width and keeps at least 45 percent, so a long value has to shrink.
 */
const styles = StyleSheet.create({
  fact: {flexDirection: 'row', alignItems: 'center', gap: 6},
  label: {flex: 1, minWidth: '45%'},
  value: {flexShrink: 1, fontWeight: '800', textAlign: 'right'},
  bar: {flexDirection: 'row', gap: 2, height: 10, borderRadius: 5, overflow: 'hidden'},
  outcomes: {flexDirection: 'row'},
  outcome: {flex: 1, alignItems: 'center'},
  percent: {fontSize: 24, lineHeight: 30, fontWeight: '800'},
  team: {flexDirection: 'row', alignItems: 'center', gap: 10},
  teamFacts: {flex: 1, gap: 4},
})
