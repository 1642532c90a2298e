/*
 * Shows the current stage of the clan quest as a card for the web dashboard. A query hands over
 * the quest only if the player takes part in it; the inner component turns it into a stage number,
 * a picture of the reward and either a countdown or an XP bar. A finished stage stays in view with
 * a check mark until its end time has passed. Here the card as a whole is the press target, and
 * only where the quest dialog is available.
 */
import {StyleSheet, View} from 'react-native'
import {isAvailable} from '~/base/available'
import {modalActionCreators} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_ACTIVE_CLAN_QUEST} from '~/clans/dialogIds'
import {countdownText, type ClaimedClanQuestOverview} from '~/clans/records/quests'
import {clanSelectors} from '~/clans/state/clan'
import {clanQuestSelectors} from '~/clans/state/quests'
import {RewardPicture} from '~/core/components/RewardPicture'
import {playerSelectors} from '~/core/state/ownPlayer'
import {DashboardSummaryCardWeb, summaryCardStyles as styles} from '~/dashboard/components/DashboardSummaryCardWeb'
import {useEachSecond} from '~/ui/indicators/clock'
import {XPBarSimple} from '~/ui/indicators/Progress'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/**
 * All three conditions must hold: a clan, a part in its quest and the level for clans. Otherwise
 * the result is undefined and no card is drawn.
 */
const ownQuest: Query<ClaimedClanQuestOverview | undefined> = state => {
  const takesPart = clanSelectors.hasClan(state) && clanQuestSelectors.selfParticipatesInCurrentClanQuest(state)
  return takesPart && playerSelectors.playerHasLevelForClans(state)
    ? clanQuestSelectors.activeClanQuest(state)
    : undefined
}

/**
 * Has no press handler of its own, because the card around it takes the press.
 */
function Stage({overview}: {readonly overview: ClaimedClanQuestOverview}) {
  const {look} = useTheme()
  const {quest, xp, xpPerReward, tierFinished, tierEndTime = ''} = overview
  // Text only while a finished stage has at least a second to go. With 5000 ms left there is a
  // countdown; with 999 ms, with an unfinished stage or with a time that cannot be parsed there is
  // none.
  const wait = useEachSecond(now => {
    const left = Date.parse(tierEndTime) - now
    return tierFinished && left >= 1000 ? countdownText(left) : ''
  })
  // Wins over the wait further down: when all stages are unlocked, the bar is drawn full and no
  // waiting message appears.
  const isComplete = overview.allTiersUnlocked()
  // Steps back by one during the wait, so that the stage just finished is shown and not the one
  // that has yet to open. A reward number of 2 gives 1, titled as stage 2.
  const stage = overview.getCurrentRewardNumber() - (wait ? 1 : 0)
  // Clamped at both ends. A finished quest with 4 rewards and a reward number of 4 gets index 3,
  // and its title stays at stage 4.
  const index = Math.max(0, Math.min(stage, quest.rewards.length - 1))
  // May be undefined if the list is empty. The picture also needs a type, and copying it into the
  // new object lets TypeScript see that it is set. In the bar, 250 XP at 100 per reward leave 50,
  // and the fallback to 0 catches a remainder that is NaN.
  const reward = quest.rewards[index]
  return (
    <View style={[styles.content, styles.row]}>
      <View>
        {reward?.type && <RewardPicture reward={{...reward, type: reward.type}} size={46} />}
        {(!!wait || isComplete) && (
          <Icon name="check-circle" size={18} color={look.success} style={ownStyles.achieved} />
        )}
      </View>
      <View style={styles.facts}>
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
      </View>
    </View>
  )
}

/** The stage of the clan quest that the player takes part in. Home loads the quest together with the clan. */
export function ClanQuestSummaryViewWeb() {
  // Both hooks run before the early return, as React requires.
  const dispatch = useDispatch()
  const overview = useQuery(ownQuest)
  if (!overview) return null
  // Passed to the card only if the dialog is available; otherwise the card is given no handler.
  const open = () => dispatch(modalActionCreators.showModal(MODAL_ACTIVE_CLAN_QUEST))
  return (
    <DashboardSummaryCardWeb onPress={isAvailable(MODAL_ACTIVE_CLAN_QUEST) ? open : undefined}>
      <Stage overview={overview} />
    </DashboardSummaryCardWeb>
  )
}
/**
 * The negative offsets let the check mark stick out over the lower right corner of the picture.
 */
const ownStyles = StyleSheet.create({achieved: {position: 'absolute', right: -4, bottom: -4}})
