/*
 * Lets the player compose an obituary from a cause of death and a role, then sends it on
 * confirmation. The choices on offer come from the store, while the two selections and the search
 * text live in the dialog and are lost when it closes. Choosing a cause looks up its limit, which
 * adjusts the chosen role, dims roles that do not fit and decides whether confirming is possible.
 * The dialog also watches whether writing is still allowed and closes itself when it is not.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {MODAL_WOLF_SCRIBE_ABOTUARY} from '~/game/dialogIds'
import {CAUSE_SELECTION_LIMITS, EXTRA_HINT_ROLES, isAllowed, roleAfterCause} from '~/game/roles/wolfScribe/limits'
import {
  canWriteAbout,
  KEY_POSSIBLE_CAUSES,
  KEY_POSSIBLE_ROLES,
  setWolfScribeTarget,
} from '~/game/roles/wolfScribe/state'
import type {Role} from '~/roles/records/role'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {matchesSearch, SearchField} from '~/ui/inputs/SearchField'
import {Picture} from '~/ui/pictures/Picture'
import {breakableName} from '~/base/texts/breakableName'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

interface RoleChoicesProps {
  readonly roles: readonly Role[]
  /**
   * Compared by identity, so it must be the very object found in the list.
   */
  readonly selected: Role | undefined
  /** Put before a role's accessible name, since both lists can hold the same role. */
  readonly labelPrefix?: string
  /**
   * Left out for the causes, which can then all be pressed.
   */
  readonly isDisabled?: (role: Role) => boolean
  readonly onPress: (role: Role) => void
}

/**
 * Used for causes and roles alike. It keeps no selection: a press only reports the role, and the
 * parent decides whether that selects, clears or does nothing.
 */
function RoleChoices({roles, selected, labelPrefix, isDisabled, onPress}: RoleChoicesProps) {
  const {look} = useTheme()
  return (
    <View style={styles.choices}>
      {roles.map(role => (
        <Touchable
          key={role.id}
          accessibilityLabel={labelPrefix ? labelled(labelPrefix, role.name) : role.name}
          aria-pressed={role === selected}
          disabled={isDisabled?.(role)}
          onPress={() => onPress(role)}
          style={[
            styles.choice,
            {backgroundColor: look.well, borderColor: role === selected ? look.accent : look.well},
            isDisabled?.(role) && styles.dimmed,
          ]}
        >
          <Picture source={role.pngIconFilledSource} size={34} />
          <ThemedText variant="caption" numberOfLines={3} style={styles.name}>
            {breakableName(role.name)}
          </ThemedText>
        </Touchable>
      ))}
    </View>
  )
}

export function ObituaryModal() {
  const {playerId, playerUsername} = useDialogData(MODAL_WOLF_SCRIBE_ABOTUARY)
  const close = useCloseDialog()
  const {look} = useTheme()
  const roles = useQuery(KEY_POSSIBLE_ROLES)
  const causes = useQuery(KEY_POSSIBLE_CAUSES)
  const canWrite = useQuery(canWriteAbout(playerId))
  const [selectedRole, setSelectedRole] = useState<Role>()
  const [selectedCause, setSelectedCause] = useState<Role>()
  const [roleSearch, setRoleSearch] = useState('')
  // The day may end or the player may die while the dialog is open, so the permission is followed
  // for as long as it is shown.
  useEffect(() => {
    if (!canWrite) close()
  }, [canWrite, close])

  // Undefined both for a cause without a limit and while no cause is chosen. In either case every
  // role is allowed.
  const limit = CAUSE_SELECTION_LIMITS.get(selectedCause)
  // A limited cause needs a role beside it: the trapper alone cannot be confirmed, while the
  // serial killer, which has no limit, can.
  const needsRole = !!limit && !selectedRole
  // A role without a cause is enough, since no limit applies then.
  const canConfirm = !needsRole && !!(selectedRole ?? selectedCause)

  function pressCause(cause: Role) {
    // A second press clears the cause but keeps the role, even one that the cause had put in
    // place.
    if (cause === selectedCause) return setSelectedCause(undefined)
    setSelectedCause(cause)
    // Keeps the pair believable. With the seer chosen, the trapper as cause clears the role, and
    // the zombie as cause replaces it with the zombie.
    setSelectedRole(roleAfterCause(selectedRole, cause))
  }
  function pressRole(role: Role) {
    // Causes that fix the role list that role as allowed, so its button stays enabled. Without
    // this check a press would clear it and leave the cause without its role.
    if (limit?.disableRoleSelection) return
    setSelectedRole(role === selectedRole ? undefined : role)
    // Brings the full list back after a choice. The search narrows what is shown and does not
    // touch the selection.
    setRoleSearch('')
  }

  return (
    <Dialog
      title={strings.formatString(strings.wolf_scribe_abotuary_title, playerUsername)}
      positiveBtnText={canConfirm ? strings.common_ok : undefined}
      handlePositive={() => setWolfScribeTarget(playerId, selectedRole, selectedCause)}
      negativeBtnText={strings.common_cancel}
    >
      <View style={styles.body}>
        <ThemedText variant="heading">{strings.wolf_scribe_abotuary_cause}</ThemedText>
        <RoleChoices
          roles={causes}
          labelPrefix={strings.wolf_scribe_abotuary_cause}
          selected={selectedCause}
          onPress={pressCause}
        />
        <View style={styles.searchRow}>
          <ThemedText variant="heading">{strings.common_role}</ThemedText>
          <View style={styles.search}>
            <SearchField value={roleSearch} onChangeText={setRoleSearch} />
          </View>
        </View>
        <RoleChoices
          roles={roles.filter(({name}) => matchesSearch(roleSearch, name))}
          selected={selectedRole}
          isDisabled={role => !isAllowed(role, limit)}
          onPress={pressRole}
        />
        {needsRole ? (
          <ThemedText variant="small" style={[styles.hint, {color: look.danger}]}>
            {strings.wolf_scribe_abotuary_hint_3}
          </ThemedText>
        ) : (
          <ThemedText variant="small" style={styles.hint}>
            {strings.wolf_scribe_abotuary_hint}
            {roles.some(role => EXTRA_HINT_ROLES.includes(role)) && `\n${strings.wolf_scribe_abotuary_hint_2}`}
          </ThemedText>
        )}
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  body: {gap: 8},
  choices: {flexDirection: 'row', flexWrap: 'wrap', gap: 6},
  choice: {width: '23%', alignItems: 'center', paddingVertical: 4, borderRadius: 10, borderWidth: 2},
  dimmed: {opacity: 0.3},
  name: {textAlign: 'center', fontSize: 11, lineHeight: 13},
  searchRow: {flexDirection: 'row', alignItems: 'center', gap: 16},
  search: {flex: 1},
  hint: {fontStyle: 'italic'},
})
