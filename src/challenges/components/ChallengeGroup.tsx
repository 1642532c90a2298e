/** The five kinds of challenges, as the dialog and home's card list them. */
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ChallengesModalCell} from '~/challenges/components/ChallengesModalCell'
import {ShuffleChallengeButton} from '~/challenges/components/ShuffleChallengeButton'
import type {ChallengeProgress, Challenges} from '~/challenges/records'
import {KEY_SHUFFLE_DAILY_SELECTION_ACTIVE} from '~/challenges/state'
import {KEY_BATTLE_PASS} from '~/shop/battlePass/state'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

export interface ChallengeGroup {
  /**
   * Doubles as the prefix of field names: groupsOf turns 'daily' into dailyChallengeProgresses and
   * dailyChallengeReset, so a new kind needs both fields on Challenges. ChallengeGroupCells also
   * relies on the 'battlePass' prefix to decide about the lock.
   */
  readonly kind: 'event' | 'daily' | 'weekly' | 'battlePassGold' | 'battlePassRoleIcon'
  readonly title: string
  readonly progresses: readonly ChallengeProgress[]
  /**
   * End of the group's period, counted down in the dialog's heading; undefined leaves the
   * countdown out.
   */
  readonly reset: string | undefined
}

/** In the order in which they are shown, without the empty ones. */
export function groupsOf(challenges: Challenges): ChallengeGroup[] {
  const group = (kind: ChallengeGroup['kind'], title: string) => ({
    kind,
    title,
    progresses: challenges[`${kind}ChallengeProgresses`],
    reset: challenges[`${kind}ChallengeReset`],
  })
  // The order matters beyond looks, because the dialog's two-column layout cuts this list after
  // its second entry. Without event challenges, daily and weekly share the first column and the
  // battle pass groups fill the second.
  return [
    group('event', challenges.eventChallengeTitle ?? strings.common_challenges),
    group('daily', strings.common_daily_challenges),
    group('weekly', strings.common_weekly_challenges),
    group('battlePassGold', strings.challenges_battle_pass),
    group('battlePassRoleIcon', strings.challenges_role_icons),
  ].filter(({progresses}) => progresses.length)
}

const useStyles = themedStyles(({look}) => ({
  list: {gap: 8},
  lock: {position: 'absolute', inset: 0, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  veil: {position: 'absolute', inset: 0, borderRadius: 16, backgroundColor: look.card, opacity: 0.9},
  lockText: {fontWeight: '800'},
}))

interface ChallengeGroupCellsProps {
  group: ChallengeGroup
  isModal?: boolean
  /** Challenges cannot be shuffled during a game. */
  isInGame?: boolean
  disableTalismanClick?: boolean
}

/** A group without its heading: the cells, and the shuffle button or the battle pass's lock. */
export function ChallengeGroupCells({group, isInGame, ...cellProps}: ChallengeGroupCellsProps) {
  // The remaining props, isModal and disableTalismanClick, pass unchanged to each cell, while
  // isInGame is taken out because it matters here alone.
  const styles = useStyles()
  const isSelecting = useQuery(KEY_SHUFFLE_DAILY_SELECTION_ACTIVE)
  // A battle pass that is absent from the state counts as not owned, so the lock shows in that
  // case too.
  const ownsBattlePass = useQuery(state => !!KEY_BATTLE_PASS(state)?.claimed)
  const canShuffle = group.kind === 'daily' && !isInGame
  // Matches both battle pass kinds. The lock is drawn after the cells and stretched over the whole
  // list, with a veil of 0.9 opacity that leaves them faintly visible.
  const isLocked = group.kind.startsWith('battlePass') && !ownsBattlePass
  return (
    <View style={styles.list}>
      {group.progresses.map(challenge => (
        <ChallengesModalCell
          key={challenge.id}
          challengeProgress={challenge}
          shuffleSelectionActive={canShuffle && isSelecting}
          {...cellProps}
        />
      ))}
      {canShuffle && <ShuffleChallengeButton />}
      {isLocked && (
        <View style={styles.lock}>
          <View style={styles.veil} />
          <ThemedIcon name="lock" size={14} />
          <ThemedText style={styles.lockText}>{strings.challenges_battle_pass_required}</ThemedText>
        </View>
      )}
    </View>
  )
}
