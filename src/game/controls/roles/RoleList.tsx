/*
 * Draws the role rows in a scrolling drawer, where a press opens the role's details in a dialog
 * instead of unfolding the row. The theme provider wraps everything, so the shared `RoleRow` takes
 * its dark colours from here. As long as the roles are secret, one sentence replaces both title
 * and rows.
 */
import {ScrollView, StyleSheet} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {RoleRow} from '~/game/controls/roles/RoleRow'
import {roleRows, rolesAreSecret} from '~/game/controls/roles/state'
import {showRoleInGame} from '~/game/operations/rolesOverview'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {KeyboardAvoidingViewPadded, SafeAreaView} from '~/ui/layout/layout'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

/** The roles of the game as a drawer beside it. Dark in both themes. */
export function RoleList() {
  const dispatch = useDispatch()
  // The rows are drawn without `isOpen`, which `RoleRow` takes as a row that cannot unfold, so it
  // shows no arrow.
  const roles = useQuery(roleRows)
  const secret = useQuery(rolesAreSecret)
  return (
    <ThemeProvider isDark>
      <BackgroundTile />
      <KeyboardAvoidingViewPadded style={styles.all}>
        <SafeAreaView style={styles.all}>
          {secret ? (
            <ThemedText secondary style={styles.secret}>
              {strings[secret]}
            </ThemedText>
          ) : (
            <ScrollView contentContainerStyle={styles.list}>
              <ThemedText variant="title" style={styles.title}>
                {strings.common_roles}
              </ThemedText>
              {roles.map(entry => (
                <RoleRow key={entry.role.id} entry={entry} onPress={() => dispatch(showRoleInGame(entry.role))} />
              ))}
            </ScrollView>
          )}
        </SafeAreaView>
      </KeyboardAvoidingViewPadded>
    </ThemeProvider>
  )
}
/**
 * The automatic margin centres the secret text in the free space on both axes.
 */
const styles = StyleSheet.create({
  all: {flex: 1},
  secret: {margin: 'auto', padding: 24, textAlign: 'center'},
  list: {padding: 10, gap: 2},
  title: {padding: 10},
})
