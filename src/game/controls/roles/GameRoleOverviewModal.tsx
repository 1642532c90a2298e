/*
 * Serves two views under one dialog id, and the dialog's data decides between them: with
 * `detailsForRoleOnly` it is that role alone, without it the whole list. The single role can lead
 * to the list through `showParticipatingRolesModal`, while the list unfolds its rows in place and
 * opens no second dialog.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RoleDetails, RoleRow} from '~/game/controls/roles/RoleRow'
import {roleRows, rolesAreSecret} from '~/game/controls/roles/state'
import {showParticipatingRolesModal} from '~/game/operations/rolesOverview'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {gameSettingsRandomRolesExcludedRoles} from '~/game/state/queries/roles'
import type {Role} from '~/roles/records/role'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {useIsLargeWindow} from '~/ui/layout/window'
import {useDialogData} from '~/ui/dialog/context'
import {MODAL_GAME_ROLES_OVERVIEW} from '~/game/dialogIds'

/** The roles of the game, or one of them. */
export function GameRoleOverviewModal() {
  const {detailsForRoleOnly: role} = useDialogData(MODAL_GAME_ROLES_OVERVIEW)
  return role ? <OneRole role={role} /> : <AllRoles />
}

function OneRole({role}: {readonly role: Role}) {
  const dispatch = useDispatch()
  // In a large window the button to the whole list is left out.
  const isLarge = useIsLargeWindow()
  return (
    <Dialog
      maxWidth={440}
      buttons={[!isLarge && {title: strings.common_roles, onPress: () => dispatch(showParticipatingRolesModal())}]}
    >
      <View style={styles.one}>
        <GameRoleIconImage role={role} style={styles.icon} />
        <ThemedText variant="title">{role.name}</ThemedText>
        <RoleDetails role={role} isCentred />
      </View>
    </Dialog>
  )
}

function AllRoles() {
  const roles = useQuery(roleRows)
  // A text key rather than a flag: it decides whether the list is hidden and also names the
  // sentence shown instead. The excluded roles are hidden along with the list.
  const secret = useQuery(rolesAreSecret)
  const excluded = useQuery(gameSettingsRandomRolesExcludedRoles)
  // Holds one id, so opening a row folds the one before, and pressing the open row clears it. An
  // id still points to the same role when the rows change their order, which an index would not.
  const [open, setOpen] = useState<string>()
  return (
    <Dialog title={strings.roles_in_game}>
      {secret ? (
        <ThemedText secondary style={styles.secret}>
          {strings[secret]}
        </ThemedText>
      ) : (
        <View style={styles.list}>
          {roles.map(entry => {
            // `isOpen` is a boolean for every row here, never undefined, and that is what makes
            // `RoleRow` draw its arrow.
            const {id} = entry.role
            return (
              <RoleRow
                key={id}
                entry={entry}
                isOpen={id === open}
                onPress={() => setOpen(id === open ? undefined : id)}
              />
            )
          })}
          {excluded.length > 0 && (
            <ThemedText variant="small" secondary style={styles.excluded}>
              {strings.formatString(strings.ranked_excluded_roles, listText(excluded.map(({name}) => name)))}
            </ThemedText>
          )}
        </View>
      )}
    </Dialog>
  )
}

/**
 * The list's negative margin cancels the 10 of padding inside each row, so the icons line up with
 * the rest of the dialog. `excluded` adds the 10 back for its text.
 */
const styles = StyleSheet.create({
  one: {alignItems: 'center', gap: 8, paddingBottom: 8},
  icon: {width: 96, height: 96},
  secret: {textAlign: 'center', paddingVertical: 24},
  list: {gap: 2, marginHorizontal: -10},
  excluded: {padding: 10},
})
