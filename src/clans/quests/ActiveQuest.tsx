/** The running quest, as its dialog and the pane of the clans screen show it. */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {MODAL_CLAN_QUEST_HEROES} from '~/clans/dialogIds'
import {cancelActiveQuest} from '~/clans/operations/quests'
import {useBusyChange, useStagePhase, useStageTimeLeft, type StagePhase} from '~/clans/quests/hooks'
import {askToCancelQuest, askToClaimTime, askToSkipWait} from '~/clans/quests/operations'
import {ButtonRow, ParticipantRanking, QuestCard, QuestPicture, RowButton} from '~/clans/quests/parts'
import {QuestRewardList} from '~/clans/quests/QuestRewardList'
import {XPBarQuest} from '~/clans/quests/XPBarQuest'
import type {ClaimedClanQuestOverview} from '~/clans/records/quests'
import {selfParticipatesInCurrentClanQuest} from '~/clans/state/activeQuest'
import {mayInClan, acceptedClanMembers} from '~/clans/state/clan'
import {KEY_AVAILABLE_CLAN_QUESTS} from '~/clans/state/quests'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

interface Props {
  active: ClaimedClanQuestOverview
}

/**
 * A finished stage counts down the wait for the next one. An unfinished one shows the time left
 * together with the experience that is still needed.
 */
function Countdown({active}: Props) {
  const timeLeft = useStageTimeLeft(active)
  return (
    <ThemedText role="timer" style={styles.timer}>
      {active.tierFinished
        ? strings.formatString(strings.clans_stage_waiting_time, timeLeft)
        : strings.formatString(strings.clans_quest_days_left, timeLeft, active.getXpNeededToFinishTier())}
    </ThemedText>
  )
}

/** Tells those who cannot skip the wait what it would cost their leaders. */
function SkipNote({active}: Props) {
  const offer = useQuery(KEY_AVAILABLE_CLAN_QUESTS)
  const maySkip = useQuery(mayInClan('manageQuests'))
  // Without an offer no price is known, and those who may manage quests have the skip button
  // instead of this note.
  if (!offer || maySkip) return null
  // The cost depends on how many take part. A free skip takes precedence over both paid texts.
  const {currency, price, isFree} = offer.skipCost(active.participantsCount)
  const paidText = currency === 'gems' ? strings.clan_quest_skip_info_member_gems : strings.clan_quest_skip_info_member
  return (
    <ThemedText variant="small" secondary>
      {isFree ? strings.clan_quest_skip_info_member_free : strings.formatString(paidText, price)}
    </ThemedText>
  )
}

/**
 * The phase decides what stands beside the picture: a countdown while open or waiting, the cost
 * note only while waiting, and a closing text once failed or complete. The progress bar belongs to
 * the open phase, the finished icon to waiting and complete.
 */
function Headline({active, phase}: Props & {phase: StagePhase}) {
  // The bar shows progress within the present stage only: 2300 `xp` at 1000 `xpPerReward` gives
  // 2300 % 1000, so 300 of 1000.
  const {quest, tier, xp, xpPerReward, tierFinished} = active
  // An unfinished stage is the one after `tier`, a finished one is `tier` itself. With four
  // rewards, `tier` 1 unfinished shows stage 2, and `tier` 2 finished shows stage 2 as well. The
  // cap keeps `tier` 4 unfinished at 4 of 4 rather than 5 of 4.
  const stage = Math.min(tierFinished ? tier : tier + 1, quest.rewards.length)
  return (
    <QuestCard>
      <QuestPicture quest={quest} />
      <View style={styles.headline}>
        <View style={styles.words}>
          <ThemedText variant="caption" secondary>
            {strings.clan_quest}
          </ThemedText>
          <ThemedText variant="title">
            {strings.formatString(strings.clan_quest_stage_of, stage, quest.rewards.length)}
          </ThemedText>
          {(phase === 'open' || phase === 'waiting') && <Countdown active={active} />}
          {phase === 'waiting' && <SkipNote active={active} />}
          {phase === 'failed' && <ThemedText>{strings.clan_quest_offer_time_up}</ThemedText>}
          {phase === 'complete' && <ThemedText>{strings.clans_quest_finished}</ThemedText>}
        </View>
        {phase === 'open' && <XPBarQuest currentXP={xp % xpPerReward} endXP={xpPerReward} />}
        {(phase === 'waiting' || phase === 'complete') && (
          <Picture name="clan_quest_icon_finished_dashboard" size={72} />
        )}
      </View>
    </QuestCard>
  )
}

/**
 * `onCancelled` is optional because only the dialog has something to close; the pane passes
 * nothing.
 */
interface ActiveQuestProps extends Props {
  onShowContributors: () => void
  onCancelled?: () => void
}
/**
 * Both the dialog and the pane render this and keep the contributors view themselves, so the
 * button merely reports the press through `onShowContributors`.
 */
export function ActiveQuest({active, onShowContributors, onCancelled}: ActiveQuestProps) {
  const dispatch = useDispatch()
  const phase = useStagePhase(active)
  // `run` is handed to the questions below so that a change started from them shows up in
  // `isBusy`. Meanwhile the spinner takes the place of the whole row, and no second change can be
  // started from here.
  const {isBusy, run} = useBusyChange()
  const takesPart = useQuery(selfParticipatesInCurrentClanQuest)
  // Leaders get buttons by phase: skipping only while waiting, claiming time only while open and
  // not yet claimed, cancelling until the quest is complete or failed. Other members see just the
  // contributors and heroes buttons.
  const mayManage = useQuery(mayInClan('manageQuests'))
  return (
    <View style={styles.quest}>
      <Headline active={active} phase={phase} />
      {!takesPart && (
        <ThemedText variant="small" secondary style={styles.note}>
          {strings.clans_quests_you_do_not_participate}
        </ThemedText>
      )}
      <QuestRewardList quest={active.quest} reached={active.getCurrentRewardNumber()} />
      {isBusy ? (
        <ThemedActivityIndicator accent size="large" />
      ) : (
        <ButtonRow>
          <RowButton title={strings.clan_contributed_xp} onPress={onShowContributors} />
          <RowButton title={strings.quest_heroes} onPress={() => dispatch(showModal(MODAL_CLAN_QUEST_HEROES))} />
          {mayManage && phase === 'waiting' && (
            <RowButton title={strings.common_skip_waiting} onPress={() => dispatch(askToSkipWait(run))} />
          )}
          {mayManage && phase === 'open' && !active.claimedTime && (
            <RowButton title={strings.common_claim_time} onPress={() => dispatch(askToClaimTime(run))} />
          )}
          {mayManage && phase !== 'complete' && phase !== 'failed' && (
            <RowButton
              title={strings.clan_cancel_quest}
              onPress={() => dispatch(askToCancelQuest(() => run(cancelActiveQuest(onCancelled))))}
            />
          )}
        </ButtonRow>
      )}
    </View>
  )
}

/**
 * Participants come from the quest, members from the clan, and the two can differ. A participant
 * who is no longer a member still appears in the ranking.
 */
export function Contributors({active}: Props) {
  const members = useQuery(acceptedClanMembers)
  const participantIds = new Set(active.participants.map(({playerId}) => playerId))
  // Names the accepted members who are missing from the quest: with members A, B and C and
  // participants A and C, the line lists B. It is left out when nobody is missing.
  const others = members.filter(({playerId}) => !participantIds.has(playerId)).map(({username}) => username)
  return (
    <View>
      <ParticipantRanking participants={active.participantsSortedByXp} />
      {others.length > 0 && (
        <ThemedText variant="small" secondary style={styles.others}>
          {strings.formatString(strings.clans_quests_player_not_participate, listText(others))}
        </ThemedText>
      )}
    </View>
  )
}

/**
 * `tabular-nums` gives all digits the same width, so the countdown does not shift sideways as it
 * changes.
 */
const styles = StyleSheet.create({
  quest: {gap: 12},
  headline: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingVertical: 10},
  words: {flex: 1, gap: 2},
  timer: {fontVariant: ['tabular-nums']},
  note: {textAlign: 'center'},
  others: {marginTop: 10},
})
