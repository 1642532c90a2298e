/*
 * Shows by how much the skill has changed, with a counter, and the total beside it. The change is
 * announced as one whole sentence when the counter starts, since the visible text is split into
 * sign, number and rest.
 */
import {StyleSheet, View} from 'react-native'
import {changeText, labelled, numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import type {PieceProps} from '~/game/over/rewards/XpReward'
import {Counter} from '~/ui/indicators/Counter'
import {ThemedDivider} from '~/ui/layout/Divider'
import {ThemedText} from '~/ui/Text'
import {useAnnounced} from '~/ui/useAnnounced'

/** What a ranked game has changed. */
export function SkillReward({
  gameFinishedAward: {skillChange = 0, newSkill},
  player,
  animateCounter,
  hideDivider,
}: PieceProps & {readonly player: Player}) {
  const words = strings.formatString(strings.ranked_games_skill_changed_amount, changeText(skillChange))
  // Nothing is announced before the piece has its turn. The hook must stay above the early return,
  // as React needs the same hooks in each render.
  useAnnounced(animateCounter && skillChange ? words : undefined)
  if (!skillChange) return null
  // As a text, so that no language writes it in digits of its own: the counter takes its place.
  const amount = String(Math.abs(skillChange))
  // For a change of -12 the sign is drawn as "-", the counter runs to 12, and the sentence is
  // formatted with "12", which is then cut out to leave just the words. These follow the counter
  // wherever the number stood in the sentence. The total prefers the new skill, then the player's
  // season skill, then 0.
  return (
    <View testID="skill-reward">
      <View style={styles.row}>
        <View style={styles.change}>
          <ThemedText variant="heading">{skillChange > 0 ? '+ ' : '-'}</ThemedText>
          <Counter
            finalCount={Math.abs(skillChange)}
            stepSize={1}
            duration={2000}
            animate={animateCounter}
            style={styles.count}
          />
          <ThemedText variant="heading">
            {strings.formatString(strings.ranked_games_skill_changed_amount, amount).replace(amount, '')}
          </ThemedText>
        </View>
        <ThemedText secondary>
          {labelled(strings.ranked_games_total_skill, numberText(newSkill ?? player.seasonSkill ?? 0))}
        </ThemedText>
      </View>
      {!hideDivider && <ThemedDivider style={styles.divider} />}
    </View>
  )
}
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  change: {flexDirection: 'row', alignItems: 'baseline'},
  count: {fontSize: 16.5, fontWeight: '800'},
  divider: {marginTop: 12},
})
