/** The abilities around the day's discussion and vote. */
import {useEffect, useEffectEvent, useState} from 'react'
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_VOTE_WHEN_DEAD} from '~/game/abilities/dialogIds'
import {AbilityDialog, Warning} from '~/game/abilities/dialogs/AbilityDialog'
import {cardAbilityIds, type VotingDay} from '~/game/abilities/records'
import {
  abilityIsDisabled,
  canActivateDiscussionTimeIncreaseDecrease,
  canActivateVoteWhenDeadForPlayer,
  KEY_VOTING_HISTORY,
} from '~/game/abilities/state'
import {send} from '~/game/send'
import {playerById} from '~/game/state/queries/people'
import {KEY_CONNECTED} from '~/game/state/status'
import {MainButton} from '~/ui/buttons/MainButton'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {inReadingDirection} from '~/ui/layout/direction'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** Closes the dialog when the ability becomes unavailable, as at the end of the phase's time. */
function useCloseWhenOver(isAvailable: boolean) {
  // Keeps the value of the first render, as no setter is taken. Available at opening and not later
  // closes the dialog; one that was opened while the ability was unavailable stays open, whatever
  // happens afterwards.
  const [wasAvailable] = useState(isAvailable)
  const close = useCloseDialog()
  // An effect event calls the latest close without making it a dependency, so a new close function
  // does not run the effect again.
  const onOver = useEffectEvent(() => close())
  useEffect(() => {
    if (wasAvailable && !isAvailable) onOver()
  }, [wasAvailable, isAvailable])
}

export function DiscussionTimeIncreaseDecreaseModal() {
  const styles = useStyles()
  const close = useCloseDialog()
  const isDisabled = useQuery(abilityIsDisabled(cardAbilityIds.DISCUSSION_TIME_INCREASE_DECREASE))
  useCloseWhenOver(useQuery(canActivateDiscussionTimeIncreaseDecrease))
  // The direction lies in the command's name and no payload goes along. The dialog closes at the
  // tap and does not wait for an answer.
  function choose(command: 'discussion-time-decrease' | 'discussion-time-increase') {
    close()
    send(command)
  }
  return (
    <AbilityDialog
      picture="icon_ability_discussion_time_increase_decrease_large"
      title={strings.game_ability_discussion_time_title}
      msg={strings.game_ability_discussion_time_description}
      isDisabled={isDisabled}
      negativeBtnText={strings.common_cancel}
    >
      <View style={styles.choices}>
        <MainButton
          isFilled
          title={strings.game_ability_discussion_decrease}
          style={styles.choice}
          onPress={() => choose('discussion-time-decrease')}
        />
        <MainButton
          isFilled
          title={strings.game_ability_discussion_increase}
          style={styles.choice}
          onPress={() => choose('discussion-time-increase')}
        />
      </View>
    </AbilityDialog>
  )
}

export function VoteWhenDeadModal() {
  const {playerId} = useDialogData(MODAL_VOTE_WHEN_DEAD)
  // Falls back to an empty name if the player is not found, so the message can still be formatted.
  const name = useQuery(state => playerById(playerId)(state)?.getUsernameWithGridIndex() ?? '')
  useCloseWhenOver(useQuery(canActivateVoteWhenDeadForPlayer(playerId)))
  return (
    <AbilityDialog
      picture="ability_icon_vote_when_dead"
      title={strings.game_ability_vote_when_dead_title}
      msg={strings.formatString(strings.game_ability_vote_when_dead_description, name)}
      negativeBtnText={strings.common_cancel}
      positiveBtnText={strings.game_ability_vote_when_dead_confirm}
      handlePositive={() => send('vote-when-dead', {targetPlayerId: playerId})}
    />
  )
}

/** Shows the last history received while it asks for the current one. */
export function VotingHistoryModal() {
  const styles = useStyles()
  const isDisabled = useQuery(abilityIsDisabled(cardAbilityIds.VOTING_HISTORY))
  const isConnected = useQuery(KEY_CONNECTED)
  // Undefined means that no history is there yet, an empty list that it has no days. The first
  // gives a spinner, or the warning without a connection; the second gives the empty text. Days
  // already received stay on screen when the connection drops.
  const history = useQuery(KEY_VOTING_HISTORY)
  // Asks when the dialog opens and again each time the connection returns, since isConnected is a
  // dependency. The answer comes in separately, through the handler of role-card-voting-history.
  useEffect(() => {
    if (!isDisabled && isConnected) send('get-voting-history')
  }, [isDisabled, isConnected])
  return (
    <AbilityDialog
      picture="icon_ability_voting_history_large"
      title={strings.game_ability_voting_history_title}
      msg={history?.length === 0 ? strings.game_ability_voting_history_empty : undefined}
      isDisabled={isDisabled}
      positiveBtnText={strings.common_ok}
    >
      <View style={styles.days}>
        {history?.map(votingDay => (
          <Day key={votingDay.day} {...votingDay} />
        ))}
        {!history && isConnected && <ThemedActivityIndicator accent size="large" />}
      </View>
      {!history && !isConnected && <Warning text={strings.game_error_game_connection_lost} />}
    </AbilityDialog>
  )
}

/** Whoever got the most votes of a day; several after a tie. */
function mostVoted(votes: VotingDay['votes']) {
  const targets = votes.map(([, target]) => target)
  const countOf = (target: string | undefined) => targets.filter(other => other === target).length
  // There is one count per vote, not per name: the targets x, x, y give 2, 2, 1, so 2 is the
  // highest. Without votes Math.max gives -Infinity, but then there is no target to compare with
  // it and the result is an empty set.
  const highest = Math.max(...targets.map(countOf))
  // With x, x, y, y every target reaches the highest count of 2, and the Set holds x and y once
  // each.
  return new Set(targets.filter(target => countOf(target) === highest))
}

/**
 * The day counts from 0, so day 0 is shown as 1. Rows are keyed by their place, as the same target
 * may occur in several of them.
 */
function Day({day, votes}: VotingDay) {
  const styles = useStyles()
  // Leaders are found by the displayed text of the target, so has must be asked with the same
  // strings that the rows show.
  const leaders = mostVoted(votes)
  return (
    <View style={styles.day}>
      <View style={styles.head}>
        <Picture name="vote_day" size={28} />
        <ThemedText variant="heading">{strings.formatString(strings.daily_reward_day, day + 1)}</ThemedText>
      </View>
      {votes.map(([voter, target], row) => (
        <View key={row} style={styles.vote}>
          <ThemedText numberOfLines={1} style={[styles.name, inReadingDirection]}>
            {voter}
          </ThemedText>
          <ThemedIcon name="arrow-right" size={12} disabled />
          <ThemedText
            numberOfLines={1}
            style={[styles.name, styles.target, inReadingDirection, leaders.has(target) && styles.leader]}
          >
            {target}
          </ThemedText>
        </View>
      ))}
      {!votes.length && <ThemedText secondary>{strings.game_ability_voting_history_day_empty}</ThemedText>}
    </View>
  )
}

/**
 * Both cells of a vote use name with flex 1, which gives voter and target equal widths and lines
 * up the arrows of the rows. The leader style comes last in its list so that its colour wins.
 */
const useStyles = themedStyles(({look}) => ({
  choices: {flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 16},
  choice: {flexGrow: 1},
  days: {gap: 10},
  day: {gap: 3, padding: 10, borderRadius: 14, backgroundColor: look.well},
  head: {flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4},
  vote: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 8,
    backgroundColor: look.card,
  },
  name: {flex: 1},
  target: {fontWeight: '800'},
  leader: {color: look.danger},
}))
