/*
 * Lists what an award's experience was given for, as groups of lines that awardGroups builds from
 * the award, the clan quest and the battle pass. The lines are numbered through all groups, and
 * `revealed` is compared with that running number, so a hidden line keeps its height and the table
 * does not jump. A group's explanation opens as an alert. The hook for the level icons shares
 * nothing with the table but the way through dispatch.
 */
import {StyleSheet, View} from 'react-native'
import {showAlert, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {featureHooks} from '~/game/operations/featureHooks'
import {awardGroups} from '~/game/over/awardLines'
import {MODAL_LEVEL_ICON_INFO} from '~/profile/dialogIds'
import type {GameFinishedAward} from '~/game/records/results'
import {KEY_BATTLE_PASS, battlePassCoinsAreSold} from '~/shop/battlePass/state'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

interface AwardTableProps {
  readonly award: GameFinishedAward
  /** As many lines are shown; the others keep their places. */
  readonly revealed?: number
}
/** What the experience was given for. */
export function AwardTable({award, revealed = Infinity}: AwardTableProps) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const isOnQuest = useQuery(state => featureHooks().isOnClanQuest(state))
  // Both must hold: the pass is there and its coins are sold. The query gives awardGroups a plain
  // boolean, not the pass itself.
  const hasPass = useQuery(state => !!KEY_BATTLE_PASS(state) && battlePassCoinsAreSold(state))
  const groups = awardGroups(award, isOnQuest, hasPass)
  // Counts the lines in the groups above. With groups of 2 and 3 lines, before(0) is 0 and
  // before(1) is 2.
  const before = (group: number) => groups.slice(0, group).reduce((sum, {lines}) => sum + lines.length, 0)
  const explain = (msg: string) =>
    dispatch(
      showAlert({
        title: strings.game_over_additional_xp_info_title,
        msg,
        positiveBtnText: strings.common_ok,
      }),
    )
  // The title is the key, so titles must differ and at most one group may go without.
  return (
    <View style={styles.table}>
      {groups.map(({title, explanation, lines}, group) => (
        <View key={title ?? ''}>
          {title && (
            <View style={styles.title}>
              <ThemedText variant="caption" secondary>
                {title}
              </ThemedText>
              {explanation && (
                <ThemedIcon
                  name="info-circle"
                  size={15}
                  color={look.muted}
                  onPress={() => explain(explanation)}
                  accessibilityLabel={explanation}
                />
              )}
            </View>
          )}
          {lines.map((line, place) => {
            // The running number: the second line of a group that has 2 lines above it gets 2 + 1
            // = 3.
            const at = before(group) + place
            const isShown = at < revealed
            return (
              <Motion
                key={at}
                name={isShown ? 'fadeInLeft' : undefined}
                duration={350}
                style={[styles.line, !isShown && styles.hidden]}
                aria-hidden={!isShown}
              >
                <Icon name={line.icon} size={16} color={look.accent} style={styles.icon} />
                <ThemedText style={styles.reason}>{line.title}</ThemedText>
                <ThemedText style={styles.amount}>{line.amount}</ThemedText>
              </Motion>
            )
          })}
        </View>
      ))}
      {award.offlineOnGameOver && (
        <ThemedText variant="small" secondary style={styles.note}>
          {strings.game_over_offline}
        </ThemedText>
      )}
    </View>
  )
}
/** Explains the icons of the levels. */
export const useLevelHelp = () => {
  const dispatch = useDispatch()
  return () => {
    dispatch(showModal(MODAL_LEVEL_ICON_INFO))
  }
}
const styles = StyleSheet.create({
  table: {gap: 2},
  title: {flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 8},
  line: {flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 28},
  hidden: {opacity: 0},
  icon: {width: 20},
  reason: {flex: 1},
  amount: {fontWeight: '800', textAlign: 'right', fontVariant: ['tabular-nums']},
  note: {textAlign: 'center', marginTop: 8},
})
