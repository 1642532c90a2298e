/*
 * Shows in a dialog what a finished game has brought, with the award table filling up line by
 * line. GameOverStatsModal reads the award and lets useSteps count upward on a timer until stepsOf
 * is reached. The count goes through Details to AwardTable as the number of revealed lines. Skill,
 * gold and the total do not wait for it and are there from the start.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {changeText, numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ownLevel} from '~/core/state/ownPlayer'
import {AwardTable, useLevelHelp} from '~/game/over/rewards/AwardTable'
import {useIsCounted} from '~/game/over/rewards/useIsCounted'
import type {GameFinishedAward} from '~/game/records/results'
import {KEY_GAME_FINISHED_AWARD} from '~/game/state/results'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {LevelIcon} from '~/ui/indicators/Progress'
import {useTheme} from '~/ui/theme'

/**
 * Wait before the first line only; the following ones are spaced by NEXT_DELAY_MS.
 */
const FIRST_DELAY_MS = 400
const NEXT_DELAY_MS = 800

/**
 * The number at which counting stops. Three entries in awardedXp, a reached level and two claimed
 * challenges give 3 + 2 + 1 + 3 = 9. An empty list of challenges still adds 1, since only a
 * missing one is skipped. The sum has to keep up with the rows of AwardTable: if it is too small,
 * the last ones are not revealed.
 */
export const stepsOf = (award: GameFinishedAward) =>
  award.awardedXp.length +
  2 +
  Number(!!award.awardedLevels) +
  Number(!!award.offlineOnGameOver) +
  (award.claimedChallenges ? award.claimedChallenges.length + 1 : 0) +
  Number(award.getClanOnlyRewards().length > 0) +
  Number(award.getBattlePassOnlyRewards().length > 0)

/** How many lines are to be seen by now: one after the other, so that one can watch it add up. */
function useSteps(award: GameFinishedAward | undefined) {
  const [step, setStep] = useState(0)
  // Without an award there are 0 steps and no timer is set. When the award arrives, the changed
  // number starts the effect again.
  const steps = award ? stepsOf(award) : 0
  useEffect(() => {
    if (step >= steps) return
    // Each step sets one timer, and its state change leads to the next. Nine steps are complete
    // after 400 + 8 * 800 = 6800 ms.
    const timer = setTimeout(() => setStep(step + 1), step ? NEXT_DELAY_MS : FIRST_DELAY_MS)
    // Clears the pending timer when the dialog closes or the award changes, so two never run side
    // by side.
    return () => clearTimeout(timer)
  }, [step, steps])
  return step
}

/** What a game has brought, in detail. */
export function GameOverStatsModal() {
  const award = useQuery(KEY_GAME_FINISHED_AWARD)
  const step = useSteps(award)
  // The dialog keeps its title and frame even without an award; only the content is left out.
  return <Dialog title={strings.game_over_stats_title}>{award && <Details award={award} step={step} />}</Dialog>
}
function Details({award, step}: {readonly award: GameFinishedAward; readonly step: number}) {
  const {look} = useTheme()
  const explainLevels = useLevelHelp()
  const level = useQuery(ownLevel)
  // Decides between the two icons beside the total: the level, which explains itself on a press,
  // appears only at 'yes', and until then the XP picture holds its place.
  const counted = useIsCounted(award.awardedTotalXp ?? 0)
  const {
    skillChange,
    newSkill,
    rankedGold = 0,
    awardedRoleCardsGold: gold,
    clanQuestExtendedTimeInMinutes: minutes,
    awardedTotalXp = 0,
  } = award
  // The ranked rows appear for a change of 0 as well, because only undefined means there was none,
  // while gold needs more than 0. An unknown new skill leaves its value blank but keeps the row.
  return (
    <View style={styles.details}>
      {skillChange !== undefined && (
        <>
          <ThemedText variant="caption" secondary>
            {strings.common_ranked_games}
          </ThemedText>
          <Row title={strings.ranked_games_skill_change} value={changeText(skillChange)} />
          <Row title={strings.ranked_games_total_skill} value={newSkill === undefined ? '' : numberText(newSkill)} />
        </>
      )}
      {rankedGold > 0 && <Row title={strings.ranked_games_gold} value={numberText(rankedGold)} hasCoin />}
      <View style={[styles.table, {backgroundColor: look.well}]}>
        <AwardTable award={award} revealed={step} />
      </View>
      {!!award.awardedLevels && (
        <ThemedText variant="heading" accent style={styles.centred}>
          {strings.game_over_level_reached}
        </ThemedText>
      )}
      {gold > 0 && <Row title={strings.role_cards_gold_reward} value={String(gold)} hasCoin />}
      {!!minutes && (
        <ThemedText style={styles.centred}>
          {strings.formatString(strings.game_ability_clan_quest_time_reduce, minutes)}
        </ThemedText>
      )}
      <View style={styles.total}>
        {counted === 'yes' ? (
          <LevelIcon level={level} width={52} onPress={explainLevels} />
        ) : (
          <Picture name="icon_xp" size={44} />
        )}
        <ThemedText variant="heading" style={styles.title}>
          {strings.custom_games_xp}
        </ThemedText>
        <ThemedText variant="display" accent>
          +{numberText(awardedTotalXp)}
        </ThemedText>
      </View>
    </View>
  )
}
/**
 * The title takes the free width, so values and coins line up at the far end of the rows.
 */
const Row = ({title, value, hasCoin}: {readonly title: string; readonly value: string; readonly hasCoin?: boolean}) => (
  <View style={styles.row}>
    <ThemedText style={styles.title}>{title}</ThemedText>
    <ThemedText variant="heading">{value}</ThemedText>
    {hasCoin && <Picture name="silver_coin" size={18} />}
  </View>
)
const styles = StyleSheet.create({
  details: {gap: 6, paddingBottom: 8},
  row: {flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 28},
  table: {paddingHorizontal: 14, paddingVertical: 8, borderRadius: 14},
  total: {flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 4},
  title: {flex: 1},
  centred: {textAlign: 'center'},
})
