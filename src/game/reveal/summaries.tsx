/** What stands beside a new role in wide windows, from the top down. */
import {StyleSheet, View} from 'react-native'
import type {ComponentType, ReactNode} from 'react'
import {strings} from '~/base/texts/strings'
import type {Query} from '~/base/store'
import {ownLevel} from '~/core/state/ownPlayer'
import {BattlePassSummary} from '~/dashboard/cards/BattlePassSummary'
import {DashboardChallengesSummary} from '~/dashboard/cards/DashboardChallengesSummary'
import {DashboardXpBoosterSummary} from '~/dashboard/cards/DashboardXpBoosterSummary'
import {DashboardSummaryCard, summaryCardStyles} from '~/dashboard/components/DashboardSummaryCard'
import {EquippedRoleCardSummary, hasRoleCards} from '~/game/abilities/EquippedCard'
import {AppliedTalismans} from '~/game/reveal/AppliedTalismans'
import {showsTalismans} from '~/game/reveal/state'
import {KEY_IS_TUTORIAL} from '~/game/state/status'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import type {PictureName} from '~assets/out/pictures'

/**
 * The state of the reveal, passed on to each piece as it is. Pieces that need none of it simply
 * ignore the props.
 */
interface SummaryProps {
  readonly animationFinished: boolean
  readonly isRevealed: boolean
  readonly seconds: number
}
/**
 * `shownSummary` looks only at `afterRole`. `while` is a query on the store, so whoever walks
 * through the list has to evaluate it before drawing a piece; without it the piece has no
 * condition.
 */
interface Summary {
  readonly Piece: ComponentType<SummaryProps>
  readonly while?: Query<boolean>
  /** Waits until the role has been seen. */
  readonly afterRole?: boolean
}
/** Newcomers look at their role first. */
const isSettled: Query<boolean> = state => ownLevel(state) > 10 && !KEY_IS_TUTORIAL(state)

/**
 * Needs the stage because `fateOf` shows the full count during the spin and takes off a used
 * talisman only after the reveal.
 */
const TalismanCard = (stage: SummaryProps) => (
  <Card picture="lobby_talisman">
    <AppliedTalismans {...stage} />
  </Card>
)
/**
 * Gives false at zero and below, so the card goes when the time is up.
 */
const TimerCard = ({seconds}: SummaryProps) =>
  seconds > 0 && (
    <Card picture="intro_night">
      <ThemedText variant="heading" style={styles.timer}>
        {strings.formatString(strings.reveal_role_starting, seconds)}
      </ThemedText>
    </Card>
  )
const Card = ({picture, children}: {readonly picture: PictureName; readonly children: ReactNode}) => (
  <DashboardSummaryCard>
    <View style={[summaryCardStyles.content, styles.row]}>
      <Picture name={picture} size={44} />
      <View style={styles.words}>{children}</View>
    </View>
  </DashboardSummaryCard>
)

/**
 * The order here is the order on the screen. Level 10 still counts as a newcomer, level 11 does
 * not. The talismans are the only piece without `afterRole`, so they are seen before they are used
 * up. The small wrapper components are made once, here; made anew in each render, they would be
 * mounted afresh every time.
 */
export const summaries: readonly Summary[] = [
  {Piece: TalismanCard, while: state => isSettled(state) && showsTalismans(state)},
  {Piece: TimerCard, afterRole: true},
  {Piece: DashboardXpBoosterSummary, while: isSettled, afterRole: true},
  {Piece: () => <BattlePassSummary disabled />, while: isSettled, afterRole: true},
  {Piece: () => <DashboardChallengesSummary disableTalismanClick />, while: isSettled, afterRole: true},
  {Piece: EquippedRoleCardSummary, while: state => isSettled(state) && hasRoleCards(state), afterRole: true},
]
/**
 * The key must stay the same for a piece while the seconds tick, or its fade would begin again.
 * Pieces that wait for the role fade in faster, in 1200 ms and not 2000.
 */
export const shownSummary = ({Piece, afterRole}: Summary, stage: SummaryProps, key: number) =>
  (!afterRole || stage.isRevealed) && (
    <Motion key={key} name="fadeIn" duration={afterRole ? 1200 : 2000}>
      <Piece {...stage} />
    </Motion>
  )
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  words: {flex: 1, minWidth: 0},
  timer: {fontSize: 18},
})
