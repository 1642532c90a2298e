/*
 * Draws a quest's rewards as a grid with the stage number under each, and exports the single cell
 * for use on its own. The list turns the one number `reached` into a state for each cell: those
 * before it get a check, the one at it stands out as next, and later ones stay plain. With
 * `reached` 2, stages 1 and 2 are checked and stage 3 is next; without it nothing is marked.
 */
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import type {ClanQuest} from '~/clans/records/quests'
import {RewardCell} from '~/core/components/RewardCell'
import type {Reward} from '~/core/records/rewards'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

interface CellProps {
  reward: Reward
  /** The stage, from 0. Without it the cell is small and has no label. */
  idx?: number
  achieved?: boolean
  isNext?: boolean
}

export function ClanQuestRewardCell({reward, idx, achieved, isNext}: CellProps) {
  const isNarrow = useIsNarrowWindow()
  // The cell gets a plain copy, so the record itself stays as it is. A missing amount counts as 1,
  // while an amount of 0 stays 0.
  const shown = {...reward.toObject(), amount: reward.amount ?? 1}
  return (
    <RewardCell
      reward={shown}
      size={idx === undefined || isNarrow ? 40 : 56}
      badge={achieved ? 'check' : undefined}
      isNext={isNext}
      isGrand={isNext}
    >
      {idx !== undefined && (
        <ThemedText variant="caption" secondary={!isNext} numberOfLines={1} style={{fontSize: 12}}>
          {strings.formatString(strings.common_stage_number, idx + 1)}
        </ThemedText>
      )}
    </RewardCell>
  )
}

/** A reward for each stage. `reached` is for a running quest, and marks the stages behind it and the next one. */
export function QuestRewardList({quest: {rewards}, reached}: {quest: ClanQuest; reached?: number}) {
  // Six rewards make two rows of three. Any other number goes in rows of four, so eight fill two
  // rows.
  const width = rewards.length === 6 ? styles.third : styles.quarter
  return (
    <View style={styles.grid}>
      {rewards.map((reward, idx) => (
        <View key={idx} style={[styles.place, width]}>
          <ClanQuestRewardCell reward={reward} idx={idx} achieved={idx < (reached ?? 0)} isNext={idx === reached} />
        </View>
      ))}
    </View>
  )
}

/**
 * The margin of -4 takes back the outer padding of the places, so the grid lines up with its
 * surroundings while the cells stay 8 apart.
 */
const styles = StyleSheet.create({
  grid: {flexDirection: 'row', flexWrap: 'wrap', margin: -4},
  place: {padding: 4},
  third: {width: '33.33%'},
  quarter: {width: '25%'},
})
