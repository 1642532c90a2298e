/** Makes, edits or only shows a random role of a player's own. */
import {useState} from 'react'
import {View} from 'react-native'
import {toggled} from '~/base/lists'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RoleMedal, RoleTile, Wrap} from '~/customgames/components/pieces'
import {MODAL_ADD_CUSTOM_RANDOM_ROLE} from '~/customgames/dialogIds'
import {deleteCustomRandomRole, setCustomRandomRole} from '~/customgames/editor/operations'
import {customRandomRoleIcons} from '~/customgames/editor/state'
import {allCustomGameRoles} from '~/customgames/state'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {Team} from '~/roles/records/team'
import {Touchable} from '~/ui/buttons/Touchable'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {TextField} from '~/ui/inputs/Fields'
import {matchesSearch, SearchField} from '~/ui/inputs/SearchField'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Puts teams into groups for the same-type rule. All solo teams count as one type and all voting
 * teams as another; any other team is a type of its own. Solo is tested first, so it wins for a
 * team that is in both lists.
 */
function typeOf({team}: Role) {
  if (Team.SOLO_TEAMS.includes(team)) return 'solo'
  return Team.VOTING_TEAMS.includes(team) ? 'voting' : team
}
/**
 * An empty selection has no types and passes too, so the first role can be of any kind.
 */
const areOfOneType = (roles: readonly Role[]) => new Set(roles.map(typeOf)).size <= 1
/**
 * Gives 15 random hex digits in four groups. A draw of 0.7 becomes 11 and is written as b. Nothing
 * checks for an id already in use; uniqueness rests on chance alone.
 */
const generateId = () => 'xxxx-xxxx-xxx-xxxx'.replace(/x/g, () => Math.floor(Math.random() * 16).toString(16))

/**
 * Filters the full role list instead of mapping the role's own, so the tiles come in the order of
 * ALL_ROLES.
 */
function ReadOnly({role}: {readonly role: CustomRandomRole}) {
  const styles = useStyles()
  return (
    <Dialog title={role.name} positiveBtnText={strings.common_ok}>
      <View style={styles.medal}>
        <RoleMedal role={role} size={72} />
      </View>
      <Wrap>
        {Roles.ALL_ROLES.filter(each => role.roles.includes(each)).map(each => (
          <RoleTile key={each.id} role={each} isInGrid />
        ))}
      </Wrap>
    </Dialog>
  )
}

/**
 * Works on local copies of the name, icon and roles; the store changes only on saving or on a
 * confirmed deletion. Without a saved role it starts blank and offers no delete button.
 */
function Editable({saved}: {readonly saved: CustomRandomRole | undefined}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const icons = useQuery(customRandomRoleIcons)
  // Random roles are left out, so a random role cannot contain another one.
  const candidates = (useQuery(allCustomGameRoles) ?? []).flatMap(({role}) =>
    role && !Roles.isRandomRole(role) ? role : [],
  )
  const [name, setName] = useState(saved?.name ?? '')
  const [icon, setIcon] = useState(saved?.icon)
  const [roles, setRoles] = useState(saved?.roles ?? [])
  const [search, setSearch] = useState('')
  // Ticked for a new role, and unticked when the saved one already mixes types.
  const [sameTypeOnly, setSameTypeOnly] = useState(areOfOneType(roles))

  // Each role is tested together with those already chosen. While the box is ticked the chosen
  // ones share a type, so they stay listed and can be taken out again. Mixing needs the box
  // unticked, and it then stays disabled until a single type is left.
  const listed = Roles.sortByTeam(candidates, 'VILLAGER').filter(
    role => matchesSearch(search, role.name) && (!sameTypeOnly || areOfOneType([...roles, role])),
  )
  // As long as anything is in this list the dialog gets no positive button. That is what makes the
  // non-null assertions on the icon and the first role in save hold.
  const missing = [
    !name && strings.custom_games_name,
    !icon && strings.custom_random_pick_icon,
    roles.length < 2 && strings.custom_random_pick_roles,
  ].filter(Boolean)
  const toggle = (role: Role) => {
    setRoles(toggled(roles, role))
    setSearch('')
  }
  // A new role always counts as changed, because its name is a string and saved?.name is
  // undefined. That also ends the expression before saved.icon could be read from nothing. Icon
  // and roles are compared by reference, not by content.
  const hasChanged = name !== saved?.name || icon !== saved.icon || roles !== saved.roles
  // A saved role keeps its id and a new one gets a fresh id. The team is that of the role chosen
  // first, even when types are mixed.
  const save = () =>
    hasChanged &&
    dispatch(
      setCustomRandomRole(
        new CustomRandomRole({id: saved?.id ?? generateId(), name, icon: icon!, roles, team: roles[0]!.team}),
      ),
    )
  // Takes the role as an argument so that the handler, which runs later, holds a value known to
  // exist.
  const askToDelete = (role: CustomRandomRole) => () =>
    dispatch(
      showAlert({
        title: strings.common_delete,
        msg: strings.formatString(strings.custom_game_role_delete, role.name),
        positiveBtnText: strings.common_delete,
        handlePositive: () => dispatch(deleteCustomRandomRole(role.id)),
        negativeBtnText: strings.common_cancel,
      }),
    )
  return (
    <Dialog
      title={strings.custom_random_roles}
      {...(!missing.length && {
        positiveBtnText: hasChanged ? strings.common_save : strings.common_ok,
        handlePositive: save,
      })}
      buttons={[saved && {title: strings.common_delete, onPress: askToDelete(saved)}]}
      negativeBtnText={strings.common_cancel}
      staysOpenOnTouchBeside={!!(name || icon || roles.length)}
    >
      <View style={styles.body}>
        {missing.length > 0 && (
          <ThemedText variant="small" role="status">
            {sentences(strings.custom_random_requirements, missing.join(' · '))}
          </ThemedText>
        )}
        <TextField label={strings.custom_game_role_name} value={name} onChangeText={setName} />
        <ThemedText variant="heading">{strings.custom_random_icon}</ThemedText>
        <Wrap>
          {icons.map((each, index) => (
            <Touchable
              key={each.id}
              role="radio"
              aria-checked={each.id === icon?.id}
              accessibilityLabel={strings.formatString(strings.custom_random_icon_numbered, index + 1)}
              onPress={() => setIcon(each)}
              style={[styles.icon, each.id === icon?.id && styles.chosen]}
            >
              <Picture source={each.roleIconImage?.imageSrc} size={38} />
            </Touchable>
          ))}
        </Wrap>
        <ThemedText variant="heading">{`${strings.common_roles} (${roles.length})`}</ThemedText>
        <SearchField value={search} onChangeText={setSearch} />
        <ThemedCheckBox
          title={strings.custom_games_same_type_only}
          checked={sameTypeOnly}
          disabled={!areOfOneType(roles)}
          onPress={() => setSameTypeOnly(!sameTypeOnly)}
        />
        <Wrap>
          {listed.map(role => (
            <RoleTile key={role.id} role={role} isChosen={roles.includes(role)} isInGrid onPress={() => toggle(role)} />
          ))}
        </Wrap>
      </View>
    </Dialog>
  )
}

/**
 * Viewing needs both a role and the readOnly flag. The flag without a role still opens the blank
 * editor.
 */
export function GameSettingsAddCustomRandomRoleModal() {
  const {customRole, readOnly} = useDialogData(MODAL_ADD_CUSTOM_RANDOM_ROLE)
  return customRole && readOnly ? <ReadOnly role={customRole} /> : <Editable saved={customRole} />
}

const useStyles = themedStyles(({look}) => ({
  body: {gap: 10},
  medal: {alignItems: 'center', marginBottom: 10},
  icon: {padding: 1, borderRadius: 24, borderWidth: 3, borderColor: 'transparent'},
  chosen: {borderColor: look.success},
}))
