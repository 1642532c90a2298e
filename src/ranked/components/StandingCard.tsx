/*
 * Shows where the player stands in the season. The skill comes from the own player's record, the
 * place from the ranked state, and the leagues from the season info that is passed in. From the
 * skill it finds the league reached and the one above, and the bar runs between their two limits.
 * In the highest league, or without leagues, the bar and its text are left out.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {SeasonCountdown} from '~/ranked/components/season'
import {leaguesOf} from '~/ranked/components/seasonTexts'
import type {RankedSeasonInfo} from '~/ranked/records/season'
import {KEY_CURRENT_RANK} from '~/ranked/state'
import {Motion} from '~/ui/animation/Motion'
import {ProgressBar} from '~/ui/indicators/Progress'
import {Card} from '~/ui/layout/Card'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** The season, the own skill and place, and the way to the next league. */
export function StandingCard({info}: {info: RankedSeasonInfo}) {
  const seasonSkill = useQuery(state => KEY_PLAYER(state)?.seasonSkill) ?? 0
  // No known rank becomes 0, which the text below shows as having no place.
  const rank = useQuery(KEY_CURRENT_RANK) ?? 0

  // A player without skill in this season is shown at the season's starting skill, and the league
  // is chosen from that number too.
  const skill = seasonSkill > 0 ? seasonSkill : (info.startSkillDefault ?? 0)
  const leagues = leaguesOf(info)
  // The last league whose limit is reached, which is the highest only because `leaguesOf` lists
  // them from the lowest. With limits of 1000, 1500 and 2000, a skill of 1600 gives the one at
  // 1500, and exactly 1500 does as well.
  const league = leagues.filter(({minSkill}) => minSkill <= skill).at(-1)
  // Relies on the same order: the first limit above the skill is the nearest, 2000 in that
  // example.
  const next = leagues.find(({minSkill}) => minSkill > skill)
  // Below the lowest league the bar starts from 0. For 1600 between 1500 and 2000 it stands at 100
  // of 500.
  const floor = league?.minSkill ?? 0
  // Undefined when there is no higher league; otherwise it names the missing points, here 400. The
  // text serves both as the bar's label and as the line below it.
  const toNext = next && strings.formatString(strings.ranked_to_next_league, next.minSkill - skill, next.name)
  return (
    <Card style={styles.card}>
      <View style={styles.season}>
        <ThemedText variant="heading" role="heading">
          {strings.formatString(strings.ranked_season_title, info.season.number)}
        </ThemedText>
        <SeasonCountdown season={info.season} />
      </View>
      <View style={styles.standing}>
        <Motion name="popIn">
          <Picture name={league?.picture ?? 'ranked_league_4'} size={104} />
        </Motion>
        <View style={styles.numbers}>
          <ThemedText variant="caption" secondary>
            {league?.name ?? strings.ranked_games_season_skill}
          </ThemedText>
          <ThemedText variant="display" accent testID="ranked-skill">
            {numberText(skill)}
          </ThemedText>
          <ThemedText variant="heading">
            {rank > 0 ? strings.formatString(strings.ranked_place, rank) : strings.ranked_no_place}
          </ThemedText>
        </View>
      </View>
      {next && (
        <>
          <ProgressBar value={skill - floor} end={next.minSkill - floor} label={toNext} />
          <ThemedText variant="small" secondary style={styles.next}>
            {toNext}
          </ThemedText>
        </>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: {gap: 8},
  season: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  standing: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 18},
  numbers: {flexShrink: 1, alignItems: 'flex-start'},
  next: {textAlign: 'center'},
})
