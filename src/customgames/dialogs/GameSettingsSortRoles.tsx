import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings, type TextKey} from '~/base/texts/strings'
import {RoleMedal} from '~/customgames/components/pieces'
import {setRoles} from '~/customgames/editor/operations'
import {lobbyEditorGameSettings} from '~/customgames/editor/state'
import type {Role} from '~/roles/records/role'
import {TransparentPressable} from '~/ui/buttons/Pressable'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import type {GlyphName} from '~assets/out/glyphs'

export function GameSettingsSortRoles() {
  const dispatch = useDispatch()
  const {roles} = useQuery(lobbyEditorGameSettings)
  const swapped = (index: number, other: number) =>
    other in roles ? roles.with(index, roles[other]!).with(other, roles[index]!) : undefined
  const button = (icon: GlyphName, label: TextKey, role: Role, next: readonly Role[] | undefined) => (
    <TransparentPressable
      disabled={!next}
      accessibilityLabel={strings.formatString(strings[label], role.name)}
      onPress={() => next && dispatch(setRoles(next))}
      style={styles.button}
    >
      {next && <ThemedIcon name={icon} size={18} />}
    </TransparentPressable>
  )
  return (
    <Dialog
      title={strings.custom_games_sort_roles}
      positiveBtnText={strings.common_done}
      handleNegativeOnBackgroundTouch
    >
      <ThemedText variant="small" secondary>
        {strings.custom_games_sort_roles_info}
      </ThemedText>
      {roles.map((role, index) => (
        <View key={index} style={styles.row}>
          {button('trash', 'custom_games_remove_role', role, roles.toSpliced(index, 1))}
          <RoleMedal role={role} size={32} />
          <ThemedText style={styles.name}>{role.name}</ThemedText>
          {button('chevron-down', 'custom_games_move_down', role, swapped(index, index + 1))}
          {button('chevron-up', 'custom_games_move_up', role, swapped(index, index - 1))}
        </View>
      ))}
    </Dialog>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 6},
  name: {flex: 1},
  button: {width: 40, height: 44, alignItems: 'center', justifyContent: 'center'},
})
