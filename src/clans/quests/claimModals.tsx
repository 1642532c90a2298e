/** Starting a quest: its rewards and prices, then who takes part. */
import {StyleSheet, View} from 'react-native'
import {hideAllModals, isDialogOpen, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery, useStore} from '~/base/react'
import {SCREEN_CLANS} from '~/base/screenIds'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {MODAL_ACTIVE_CLAN_QUEST, MODAL_CLAN_QUEST_CLAIM, MODAL_CLAN_QUEST_MEMBER} from '~/clans/dialogIds'
import {participateInClanQuestsChanged} from '~/clans/operations/members'
import {useBusyChange} from '~/clans/quests/hooks'
import {askToClaim, beginClaim, questPrice} from '~/clans/quests/operations'
import {QuestCard, QuestPicture} from '~/clans/quests/parts'
import {QuestRewardList} from '~/clans/quests/QuestRewardList'
import type {ClanMember} from '~/clans/records/clan'
import {acceptedClanMembers, participatesInClanQuests} from '~/clans/state/clan'
import {KEY_AVAILABLE_CLAN_QUESTS, hasRunningClanQuest} from '~/clans/state/quests'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/**
 * The first step of a claim: it shows what the quest gives and offers a way to pay in each
 * currency that has a price. Either button hands over to beginClaim with the chosen currency.
 */
export function ClanQuestClaimModal() {
  const dispatch = useDispatch()
  const {questToClaim: quest} = useDialogData(MODAL_CLAN_QUEST_CLAIM)
  // A price of 0 leaves its currency out: for gems the button text becomes undefined, and for gold
  // the entry in the buttons is no longer an object.
  const gems = useQuery(questPrice(quest, 'gems'))
  const gold = useQuery(questPrice(quest, 'gold'))
  return (
    <Dialog
      title={strings.clan_claim_quest}
      negativeBtnText={strings.common_back}
      positiveBtnText={gems ? numberText(gems) : undefined}
      currency="gems"
      handlePositive={() => dispatch(beginClaim(quest, 'gems'))}
      buttons={[
        gold && {title: numberText(gold), currency: 'gold', onPress: () => dispatch(beginClaim(quest, 'gold'))},
      ]}
    >
      <View style={styles.content}>
        <QuestCard>
          <QuestPicture quest={quest} />
        </QuestCard>
        <QuestRewardList quest={quest} />
        <ThemedText style={styles.centred}>
          {strings.formatString(strings.clan_quest_stages_info, quest.rewards.length, quest.hoursPerReward)}
        </ThemedText>
        <ThemedText variant="small" secondary style={styles.centred}>
          {strings.clan_quests_info_5}
        </ThemedText>
      </View>
    </Dialog>
  )
}

/**
 * The thumb alone says nothing to a screen reader, so the View around it acts as an image with a
 * label that says whether the member takes part.
 */
function MemberRow({member}: {member: ClanMember}) {
  const {look} = useTheme()
  const {playerId, username, profileIconInfo, participateInClanQuests: takesPart} = member
  return (
    <PlayerRow
      player={{id: playerId, username, profileIconInfo}}
      right={
        <View
          role="img"
          accessibilityLabel={takesPart ? strings.clans_quests_takes_part : strings.clans_quests_sits_out}
        >
          <Icon
            name={takesPart ? 'thumbs-up' : 'thumbs-down'}
            size={20}
            color={takesPart ? look.success : look.danger}
          />
        </View>
      }
    />
  )
}

/**
 * The last step before paying: it shows who takes part and starts the purchase. The dialog carries
 * only the quest's id and the currency, and the quest is looked up anew. While the purchase is
 * busy the member list is hidden and a touch beside the dialog does not close it.
 */
export function ClanQuestMemberModal() {
  // The whole store is taken, and not just dispatch, because showQuest has to read the state as it
  // is when it runs, not as it was at the last render.
  const {dispatch, getState} = useStore()
  const close = useCloseDialog()
  const isLarge = useIsLargeWindow()
  const {questId, purchaseWithGems} = useDialogData(MODAL_CLAN_QUEST_MEMBER)
  const members = useQuery(acceptedClanMembers)
  // Undefined when there is no offer or when the offer no longer holds this id. In that case
  // buying just closes the dialog.
  const quest = useQuery(state => KEY_AVAILABLE_CLAN_QUESTS(state)?.quests.find(({id}) => id === questId))
  const hasRunningQuest = useQuery(hasRunningClanQuest)
  // `run` is handed on to askToClaim, so that the change made there is what isBusy reports here.
  const {isBusy, run} = useBusyChange()

  // Passed to askToClaim as its last argument. It moves on to the running quest only if
  // `isAwaited` is true and this dialog is still open; otherwise it closes the dialog and leaves
  // the player where they are.
  const showQuest = async (isAwaited: boolean) => {
    // Whoever has left it meanwhile does something else.
    if (!isAwaited || !isDialogOpen(MODAL_CLAN_QUEST_MEMBER)(getState())) return close()
    // Must come before the next dialog is shown, since hiding all of them afterwards would take
    // that one away too. On a wide window the clans screen is gone back to if possible, and pushed
    // only if backTo reports that it could not.
    dispatch(hideAllModals())
    // A wide clans screen shows the running quest beside the clan.
    if (!isLarge) dispatch(showModal(MODAL_ACTIVE_CLAN_QUEST))
    else if (!NavigationService.backTo(SCREEN_CLANS)) await NavigationService.push(SCREEN_CLANS)
  }
  // The offer may have been shuffled since the dialog opened.
  const buy = () => (quest ? dispatch(askToClaim(quest, purchaseWithGems ? 'gems' : 'gold', run, showQuest)) : close())

  // Those who take part are listed first, and within both groups the order of the members is kept:
  // with A in, B out and C in, the rows are A, C, B and the text counts 2 of 3. Without a
  // participant, or while a quest is running, there is no text for the buy button.
  const participants = members.filter(member => member.participateInClanQuests)
  const others = members.filter(member => !member.participateInClanQuests)
  return (
    <Dialog
      title={strings.clans_quests_player_who_participate}
      isLoading={isBusy}
      doNotHideOnBtnTouch
      negativeBtnText={strings.common_cancel}
      handleNegative={close}
      staysOpenOnTouchBeside={isBusy}
      positiveBtnText={participants.length && !hasRunningQuest ? strings.common_buy : undefined}
      handlePositive={buy}
    >
      {!isBusy && (
        <>
          <ThemedText secondary style={[styles.centred, styles.count]}>
            {strings.formatString(strings.clans_quests_player_info_participate, participants.length, members.length)}
          </ThemedText>
          {[...participants, ...others].map(member => (
            <MemberRow key={member.playerId} member={member} />
          ))}
        </>
      )}
    </Dialog>
  )
}

/**
 * The box shows the value from the state and not a local guess, so it changes once the state does.
 * It is disabled while a change is busy, because a second press would otherwise work from the old
 * value.
 */
export function ClanQuestsParticipationModal() {
  const takesPart = useQuery(participatesInClanQuests)
  const {isBusy, run} = useBusyChange()
  return (
    <Dialog title={strings.clan_quests} msg={strings.clan_quests_info_5} negativeBtnText={strings.common_back}>
      <ThemedCheckBox
        title={strings.clans_quests_participate}
        checked={takesPart}
        disabled={isBusy}
        onPress={() => void run(participateInClanQuestsChanged(!takesPart))}
        containerStyle={styles.box}
      />
    </Dialog>
  )
}

const styles = StyleSheet.create({
  content: {gap: 10},
  centred: {textAlign: 'center'},
  count: {marginBottom: 8},
  box: {alignSelf: 'center', marginTop: 10},
})
