/*
 * Shows the offered quests in a dialog, with the time left, links to related dialogs, the own
 * participation and the vote. The offer comes from the state and is loaded when the dialog opens;
 * `TimeLine` hands the same load to `useReloadAfter` for when the offer ends. A paid change
 * started in `Links` reports back through `run`, and the content is hidden while it lasts. The
 * rules replace the whole dialog and lead back to it when closed.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import * as ids from '~/clans/dialogIds'
import {getAvailableQuests} from '~/clans/operations/quests'
import {useBusyChange, useReloadAfter} from '~/clans/quests/hooks'
import {OfferedQuests} from '~/clans/quests/OfferedQuests'
import {askToSetParticipationForAll, askToShuffle, type Run} from '~/clans/quests/operations'
import {ButtonRow, RowButton} from '~/clans/quests/parts'
import {QuestRules} from '~/clans/quests/QuestRules'
import type {AvailableClanQuestsOverview} from '~/clans/records/quests'
import {mayInClan, KEY_OWN_CLAN, acceptedClanMembers, participatesInClanQuests} from '~/clans/state/clan'
import {KEY_AVAILABLE_CLAN_QUESTS, hasRunningClanQuest} from '~/clans/state/quests'
import {featureFlag} from '~/settings/featureFlags/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useEachSecond} from '~/ui/indicators/clock'
import {LoadFailedBar, LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/**
 * Above this many days the line names whole days, from here down the exact time left.
 */
const COUNTDOWN_DAYS = 2

function TimeLine({offer}: {offer: AvailableClanQuestsOverview}) {
  // The function is passed uncalled, so the hook can make the operation when the end is reached.
  const isTimeUp = useReloadAfter(offer.endTime, getAvailableQuests)
  // With 3 days left the text names 3 days; at 2 the condition 2 > 2 fails and the formatted time
  // takes over. Both branches read the offer's clock anew each time they are evaluated.
  const timeLeft = useEachSecond(() =>
    offer.daysLeftCount() > COUNTDOWN_DAYS
      ? strings.formatString(strings.clan_quests_rotation, offer.daysLeftCount())
      : labelled(strings.ban_time_left, offer.timeLeftFormatted()),
  )
  return (
    <ThemedText role="timer" variant="small" secondary style={styles.timer}>
      {isTimeUp ? strings.clan_quest_offer_time_up : timeLeft}
    </ThemedText>
  )
}

/**
 * The gear opens the dialog for participation, and the line above reflects the player's own
 * choice. The two buttons for everybody need both the right in the clan and the feature flag.
 */
function Participation() {
  const dispatch = useDispatch()
  const takesPart = useQuery(participatesInClanQuests)
  const members = useQuery(acceptedClanMembers)
  const maySetForAll = useQuery(mayInClan('setQuestParticipation'))
  const hasButtonsForAll = useQuery(featureFlag('season35QOLEnabled'))
  // A button is disabled when it would change nobody: enabling when each member already takes
  // part, disabling when none does. With no members loaded `every` is true and `some` is false, so
  // both are disabled.
  return (
    <View>
      <View style={styles.line}>
        <ThemedText style={styles.words}>
          {takesPart ? strings.clans_quests_you_are_participating : strings.clans_quests_you_are_not_participating}
        </ThemedText>
        <Touchable
          accessibilityLabel={strings.clans_quests_participation_change}
          onPress={() => dispatch(showModal(ids.MODAL_CLAN_QUEST_PARTICIPATION))}
          style={styles.iconButton}
        >
          <ThemedIcon name="gear" size={20} />
        </Touchable>
      </View>
      {maySetForAll && hasButtonsForAll && (
        <ButtonRow>
          <RowButton
            title={strings.quest_enable_all}
            disabled={members.every(member => member.participateInClanQuests)}
            onPress={() => dispatch(askToSetParticipationForAll(true))}
          />
          <RowButton
            title={strings.quest_disable_all}
            disabled={!members.some(member => member.participateInClanQuests)}
            onPress={() => dispatch(askToSetParticipationForAll(false))}
          />
        </ButtonRow>
      )}
    </View>
  )
}

/**
 * `run` belongs to the dialog, so that a shuffle started here hides the dialog's content and not
 * just this row.
 */
function Links({run}: {run: Run}) {
  const dispatch = useDispatch()
  // Set by whoever opens the dialog. It reduces the row: history and the list of all quests go,
  // and the link to the running quest stays even when none runs, under another title.
  const {isOverviewOnly} = useDialogData(ids.MODAL_AVAILABLE_CLAN_QUESTS)
  // While a quest runs, the shuffle is not offered, whatever rights the player has.
  const hasRunningQuest = useQuery(hasRunningClanQuest)
  // No clan and a count of zero both become `false`, so there is no link to an empty history.
  const hasHistory = useQuery(state => !!KEY_OWN_CLAN(state)?.clan.questHistoryCount)
  const mayShuffle = useQuery(mayInClan('manageQuests'))
  return (
    <ButtonRow>
      {(hasRunningQuest || isOverviewOnly) && (
        <RowButton
          title={isOverviewOnly ? strings.clan_quests_other : strings.clan_quest_current}
          onPress={() => dispatch(showModal(ids.MODAL_ACTIVE_CLAN_QUEST))}
        />
      )}
      {mayShuffle && !hasRunningQuest && (
        <RowButton title={strings.clan_quests_swap} onPress={() => dispatch(askToShuffle(run))} />
      )}
      {hasHistory && !isOverviewOnly && (
        <RowButton
          title={strings.clan_quest_history}
          onPress={() => dispatch(showModal(ids.MODAL_CLAN_QUESTS_HISTORY))}
        />
      )}
      {!isOverviewOnly && (
        <RowButton title={strings.all_quests} onPress={() => dispatch(showModal(ids.MODAL_ALL_CLAN_QUESTS))} />
      )}
    </ButtonRow>
  )
}

/** The quests that the clan can start next, and the vote on them. */
export function AvailableClanQuestsModal() {
  const offer = useQuery(KEY_AVAILABLE_CLAN_QUESTS)
  const load = useLoad(getAvailableQuests())
  // Covers the paid changes that go through `run`, not the load of the offer, which `LoadState`
  // handles.
  const {isBusy, run} = useBusyChange()
  const [showInfo, setShowInfo] = useState(false)

  // The rules need the offer's data. Should the offer leave the state while they are open, the
  // main dialog is shown; `showInfo` stays set, so the rules return with the next offer.
  if (showInfo && offer) {
    // Both branches render a `Dialog` in the same place. The key makes React treat this one as a
    // separate instance instead of carrying state over from the other.
    return (
      <Dialog
        key="rules"
        title={strings.clan_quests}
        showDivider
        doNotHideOnBtnTouch
        positiveBtnText={strings.common_ok}
        handlePositive={() => setShowInfo(false)}
        handleNegative={() => setShowInfo(false)}
      >
        <QuestRules offer={offer} />
      </Dialog>
    )
  }
  // An offer that is already in the state is shown even if a reload fails; the bar inside the
  // content then reports the failure.
  return (
    <Dialog
      accessibilityLabel={strings.clan_quests}
      maxWidth={600}
      isLoading={isBusy}
      positiveBtnText={strings.common_ok}
    >
      <LoadState load={load} hasData={!!offer} failedTitle={strings.clan_quests_load_failed}>
        {offer && !isBusy && (
          <View style={styles.content}>
            <View style={styles.line}>
              <View style={styles.words}>
                <ThemedText variant="title">{strings.clan_quests}</ThemedText>
                <TimeLine offer={offer} />
              </View>
              <Touchable
                accessibilityLabel={strings.clan_quests_how}
                onPress={() => setShowInfo(true)}
                style={styles.iconButton}
              >
                <ThemedIcon name="question-circle" size={24} />
              </Touchable>
            </View>
            <LoadFailedBar load={load} text={strings.clan_quests_load_failed} />
            <Links run={run} />
            <Participation />
            <OfferedQuests offer={offer} />
          </View>
        )}
      </LoadState>
    </Dialog>
  )
}

/**
 * The radius of 21 is half of 42, which makes the touch areas of the icons round.
 */
const styles = StyleSheet.create({
  content: {gap: 10},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  words: {flex: 1},
  timer: {fontVariant: ['tabular-nums']},
  iconButton: {width: 42, height: 42, borderRadius: 21, alignItems: 'center', justifyContent: 'center'},
})
