/*
 * Shows the current stage of the clan quest as a dashboard card. A query hands over the quest only
 * if the player takes part in it, and the inner component works out the stage, its reward and
 * either a waiting time or an XP bar. Between two stages the finished one stays visible until its
 * end time has passed. The texts, not the card as a whole, open the quest dialog, which leaves the
 * reward cell with its own presses.
 */
import {StyleSheet, View} from 'react-native'
import {clockText} from '~/base/durations'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_ACTIVE_CLAN_QUEST} from '~/clans/dialogIds'
import {ClanQuestRewardCell} from '~/clans/quests/QuestRewardList'
import {type ClaimedClanQuestOverview} from '~/clans/records/quests'
import {KEY_ACTIVE_CLAN_QUEST, selfParticipatesInCurrentClanQuest} from '~/clans/state/activeQuest'
import {isInClan} from '~/clans/state/clan'
import {playerHasLevelForClans} from '~/core/state/ownPlayer'
import {DashboardSummaryCard, summaryCardStyles as styles} from '~/dashboard/components/DashboardSummaryCard'
import {Touchable} from '~/ui/buttons/Touchable'
import {useEachSecond} from '~/ui/indicators/clock'
import {XPBarSimple} from '~/ui/indicators/Progress'
import {ThemedText} from '~/ui/Text'

/**
 * Undefined covers each reason for having no card: no clan, no part in the quest, too low a level
 * or no stored quest.
 */
const ownQuest: Query<ClaimedClanQuestOverview | undefined> = state => {
  const takesPart = isInClan(state) && selfParticipatesInCurrentClanQuest(state)
  return takesPart && playerHasLevelForClans(state) ? KEY_ACTIVE_CLAN_QUEST(state) : undefined
}

/**
 * Separate from ClanQuestSummary, so that its hooks run only when there is a quest.
 */
function Stage({overview}: {readonly overview: ClaimedClanQuestOverview}) {
  const dispatch = useDispatch()
  const {quest, xp, xpPerReward, tierFinished, tierEndTime = ''} = overview
  // Holds the time left as text, but only while a finished stage waits for its end. Below one
  // second it counts as over, so 999 ms left no longer gives a countdown. An end time that cannot
  // be parsed gives NaN, which fails the comparison and means no wait.
  const wait = useEachSecond(now => {
    const left = Date.parse(tierEndTime) - now
    return tierFinished && left >= 1000 ? clockText(left) : ''
  })
  const isComplete = overview.allTiersUnlocked()
  // While waiting, the reward number already points past the finished stage, so one is taken off.
  // With a number of 3 the index is 2 and the title says stage 3; when the wait is over, the index
  // becomes 3 and the title says stage 4.
  const stage = overview.getCurrentRewardNumber() - (wait ? 1 : 0)
  // Keeps the index inside the list: with 5 rewards a stage of 5 becomes 4, the last one. For an
  // empty list it becomes 0, not -1.
  const index = Math.max(0, Math.min(stage, quest.rewards.length - 1))
  // Undefined for an empty list, in which case the cell is left out and only the texts remain.
  const reward = quest.rewards[index]
  return (
    <View style={[styles.content, styles.row]}>
      {reward && (
        <View style={ownStyles.reward}>
          <ClanQuestRewardCell reward={reward} isNext achieved={!!wait || isComplete} />
        </View>
      )}
      <Touchable
        testID="clan-quest-summary"
        style={styles.facts}
        onPress={() => dispatch(showModal(MODAL_ACTIVE_CLAN_QUEST))}
      >
        <View style={styles.line}>
          <ThemedText variant="heading" style={styles.title}>
            {strings.formatString(strings.common_stage_number, index + 1)}
          </ThemedText>
          <ThemedText variant="small" secondary>
            {strings.clan_quest}
          </ThemedText>
        </View>
        {wait && !isComplete ? (
          <ThemedText variant="small">{strings.formatString(strings.clan_quest_summary_wait_message, wait)}</ThemedText>
        ) : (
          <XPBarSimple showXPText currentXP={isComplete ? xpPerReward : xp % xpPerReward || 0} endXP={xpPerReward} />
        )}
      </Touchable>
    </View>
  )
}

/** The stage of the clan quest that the player takes part in. Home loads the quest together with the clan. */
export function ClanQuestSummary() {
  // The card itself gets no press handler, since Stage has its own touchable area.
  const overview = useQuery(ownQuest)
  if (!overview) return null
  return (
    <DashboardSummaryCard>
      <Stage overview={overview} />
    </DashboardSummaryCard>
  )
}
/**
 * Fixes the width of the reward cell, so the texts beside it start at the same place for each
 * stage.
 */
const ownStyles = StyleSheet.create({reward: {width: 62}})
