/*
 * Shows the game's roles in order and lets the player move or remove them. There is no draft: each
 * tap builds a new array from the current roles and dispatches it, and the list is drawn again
 * from the store. The done button therefore has nothing to save.
 */
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {RoleMedal} from '~/customgames/components/pieces'
import {setRoles} from '~/customgames/editor/operations'
import {lobbyEditorGameSettings} from '~/customgames/editor/state'
import {MoveButtons} from '~/ui/buttons/MoveButtons'
import {Dialog} from '~/ui/dialog/Dialog'
import {breakableName} from '~/base/texts/breakableName'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

export function GameSettingsSortRoles() {
  const styles = useStyles()
  const dispatch = useDispatch()
  // A role can be in the game several times, so rows are keyed and removed by position, not by id.
  // Removing takes out just the tapped copy.
  const {roles} = useQuery(lobbyEditorGameSettings)
  // Both values are read from the untouched roles, as with returns a copy. Swapping 0 and 1 in A,
  // B, C gives B, B, C and then B, A, C. Both positions must exist, which is why MoveButtons is
  // told which row is first and which is last.
  const swap = (index: number, other: number) =>
    dispatch(setRoles(roles.with(index, roles[other]!).with(other, roles[index]!)))
  return (
    <Dialog title={strings.custom_games_sort_roles} positiveBtnText={strings.common_done} showDivider>
      <View style={styles.rows}>
        <ThemedText variant="small" secondary style={styles.hint}>
          {strings.custom_games_sort_roles_info}
        </ThemedText>
        {roles.map((role, index) => (
          <View key={index} style={styles.row}>
            <ThemedIcon
              name="trash"
              size={16}
              accessibilityLabel={strings.formatString(strings.custom_games_remove_role, role.name)}
              onPress={() => dispatch(setRoles(roles.toSpliced(index, 1)))}
              containerStyle={styles.remove}
            />
            <RoleMedal role={role} size={36} />
            <ThemedText style={styles.name}>{breakableName(role.name)}</ThemedText>
            <MoveButtons
              title={role.name}
              isFirst={index === 0}
              isLast={index === roles.length - 1}
              onMove={by => swap(index, index + by)}
            />
          </View>
        ))}
      </View>
    </Dialog>
  )
}

const useStyles = themedStyles(({look}) => ({
  rows: {gap: 6, paddingVertical: 10},
  hint: {textAlign: 'center', paddingBottom: 4},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 50,
    paddingEnd: 6,
    borderRadius: 14,
    backgroundColor: look.well,
  },
  name: {flex: 1},
  remove: {width: 36, height: 44, alignItems: 'center', justifyContent: 'center'},
}))
