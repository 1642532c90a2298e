/** Test builds: the administrator chooses the own role, or all roles, of the coming game. */
import {useEffect, useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {showError} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {storedRoleRotation} from '~/game/admin/storage'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {rowNumber} from '~/game/screen/state'
import {send} from '~/game/send'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {ALL_ROLES, findRoleById} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {matchesSearch, NoResults, SearchField} from '~/ui/inputs/SearchField'
import {List} from '~/ui/layout/List'
import {breakableName} from '~/base/texts/breakableName'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

const COLUMNS = 4

/** Returns a function that closes the dialog once a command has gone out, and otherwise says why it has not. */
function useCloseIfSent() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  // Takes the result of `send`. On failure the dialog stays open, so the choice is still there for
  // another try.
  return (isSent: boolean) => {
    if (isSent) return close()
    dispatch(showError(strings.game_error_game_connection_lost))
  }
}

/**
 * The search term lives in here, so it survives a pick and several roles can be taken from one
 * search. Roles whose id starts with `random` are left out. The header goes into the list itself
 * and is not a fixed block above it.
 */
function RolePicker({onPick, header}: {readonly onPick: (role: Role) => void; readonly header?: ReactNode}) {
  const [term, setTerm] = useState('')
  return (
    <View style={styles.picker}>
      <SearchField value={term} onChangeText={setTerm} />
      <List
        items={ALL_ROLES.filter(({id, name}) => !id.startsWith('random') && matchesSearch(term, name))}
        keyOf={({id}) => id}
        columns={COLUMNS}
        gap={6}
        header={header}
        empty={<NoResults term={term} />}
        draw={role => (
          <Touchable role="button" onPress={() => onPick(role)} style={styles.cell}>
            <GameRoleIconImage role={role} style={styles.icon} />
            <ThemedText variant="caption" numberOfLines={3} style={styles.name}>
              {breakableName(role.name)}
            </ThemedText>
          </Touchable>
        )}
      />
    </View>
  )
}

/**
 * A tap sends the role at once; there is no separate step for saving as in the role rotation.
 */
export function AdminRoleSelectionModal() {
  const closeIfSent = useCloseIfSent()
  return (
    <Dialog title={strings.admin_roles} scrollDisabled>
      <RolePicker onPick={({id}) => closeIfSent(send('admin-set-role', {role: id}))} />
    </Dialog>
  )
}

export function AdminSetRoleRotationModal() {
  const {look} = useTheme()
  const close = useCloseDialog()
  const closeIfSent = useCloseIfSent()
  // The board is a square, so 4 rows make 16 seats.
  const seatCount = useQuery(rowNumber) ** 2
  const gameRoles = useQuery(KEY_GAME_SETTINGS)?.roles
  const [storedRoles, setStoredRoles] = useState<readonly Role[]>()
  // Undefined means that nothing has been changed yet, which differs from an empty list: whoever
  // removes all roles keeps an empty rotation and does not fall back to the stored one.
  const [edited, setEdited] = useState<readonly Role[]>()
  useEffect(() => {
    // Ids that no longer belong to a role are dropped, since `flatMap` removes the empty arrays.
    // If nothing was stored, `storedRoles` stays undefined and the roles of the game settings are
    // used.
    void storedRoleRotation.get().then(ids => setStoredRoles(ids?.flatMap(id => findRoleById(id) ?? [])))
  }, [])

  // Own changes come first, then the stored rotation, then the game's roles. The cut also handles
  // a full board: with 16 seats a 17th pick is sliced off again, and as later changes start from
  // `chosen`, it does not turn up when a place becomes free.
  const chosen = (edited ?? storedRoles ?? gameRoles ?? []).slice(0, seatCount)
  // Stores the rotation before sending and regardless of the outcome, so it is offered again the
  // next time even if the connection was lost.
  function save() {
    const roles = chosen.map(({id}) => id)
    void storedRoleRotation.set(roles)
    closeIfSent(send('admin-set-role-rotation', {roles}))
  }
  // The place serves as the key because the same role can occur several times and its id would not
  // be unique. `toSpliced` returns a copy and leaves the state's array alone: removing place 1
  // from seer, fool, seer gives seer, seer.
  const rotation = (
    <View style={[styles.rotation, {backgroundColor: look.well}]}>
      <ThemedText variant="small" secondary style={styles.hint}>
        {strings.admin_role_rotation_hint}
      </ThemedText>
      {chosen.map((role, place) => (
        <Touchable
          key={place}
          role="button"
          accessibilityLabel={strings.formatString(strings.admin_role_rotation_remove, place + 1, role.name)}
          onPress={() => setEdited(chosen.toSpliced(place, 1))}
        >
          <GameRoleIconImage role={role} style={styles.icon} />
          <ThemedText variant="heading" style={[styles.place, {backgroundColor: look.card}]}>
            {place + 1}
          </ThemedText>
        </Touchable>
      ))}
    </View>
  )
  // The buttons do not close this dialog by themselves. Saving closes it through `closeIfSent`,
  // which keeps it open after a failure, and cancelling calls `close`.
  return (
    <Dialog
      staysOpenOnTouchBeside
      title={strings.admin_role_rotation}
      scrollDisabled
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_save}
      handlePositive={save}
      negativeBtnText={strings.common_cancel}
      handleNegative={close}
    >
      <RolePicker header={rotation} onPick={role => setEdited([...chosen, role])} />
    </Dialog>
  )
}

/**
 * The picker may shrink below its 480 on low screens; `minHeight: 0` allows the list inside to
 * become smaller than its content.
 */
const styles = StyleSheet.create({
  picker: {height: 480, flexShrink: 1, minHeight: 0, gap: 10},
  cell: {alignItems: 'center'},
  name: {textAlign: 'center', fontSize: 11.5},
  icon: {width: 60, height: 60},
  rotation: {flexDirection: 'row', flexWrap: 'wrap', gap: 6, padding: 8, marginBottom: 10, borderRadius: 14},
  hint: {width: '100%'},
  place: {position: 'absolute', start: 0, bottom: 0, paddingHorizontal: 5, borderRadius: 8},
})
