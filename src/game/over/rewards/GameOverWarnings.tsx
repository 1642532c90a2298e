/*
 * Turns the two reset times of an award into warning rows, one for experience and one for role
 * cards. With neither time set it draws nothing, so the caller need not check first.
 */
import {StyleSheet, View} from 'react-native'
import {dateText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {GameFinishedAward} from '~/game/records/results'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/** The player has earned as much as goes for now. */
export function GameOverWarnings({
  gameFinishedAward: {maxXpResetTime, maxRoleCardsResetTime},
}: {
  readonly gameFinishedAward: GameFinishedAward
}) {
  // A time that is undefined or null leaves such an entry in its place, and React draws nothing
  // for it.
  const warnings = [
    maxXpResetTime && strings.formatString(strings.warning_max_xp_limit_reached, 0),
    maxRoleCardsResetTime &&
      strings.formatString(strings.warning_max_role_cards_limit_reached, dateText(maxRoleCardsResetTime)),
  ]
  // The text serves as the key, which works as long as the two warnings read differently.
  return warnings.map(
    warning =>
      warning && (
        <View key={warning} style={styles.warning}>
          <ThemedIcon name="exclamation-triangle" size={16} accent />
          <ThemedText variant="small" style={styles.text}>
            {warning}
          </ThemedText>
        </View>
      ),
  )
}
const styles = StyleSheet.create({
  warning: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  text: {flexShrink: 1},
})
