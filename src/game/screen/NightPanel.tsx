/*
 * Shows the player's own role as a card with icon, name and one text, which is the role's night
 * text while `isNight` holds and a fixed "no action" line otherwise.
 */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {RoleNightText} from '~/game/roles/pieces'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {Card} from '~/ui/Card'
import {ThemedText} from '~/ui/Text'

/** The own role: at night what it can do and has found out. */
export function NightPanel() {
  const role = useQuery(ownRole), night = useQuery(isNight)
  // Without an own role there is nothing to name or draw, so the card is left out. Both queries
  // run above this return because hooks must be called in the same order on every render.
  if (!role) return null
  return (
    <Card style={styles.panel} testID="night-panel">
      <GameRoleIconImage role={role} style={styles.icon} />
      <ThemedText variant="title">{role.name}</ThemedText>
      <ThemedText secondary style={styles.text}>{night ? <RoleNightText /> : strings.role_night_no_action}</ThemedText>
    </Card>
  )
}
const styles = StyleSheet.create({
  panel: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 6},
  icon: {width: 72, height: 72},
  text: {textAlign: 'center'},
})
