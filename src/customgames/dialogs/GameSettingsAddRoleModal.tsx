/** Stays open while roles are added and removed; a replacement closes it. */
import {useState} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {select} from '~/base/store'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RoleMedal} from '~/customgames/components/pieces'
import * as ids from '~/customgames/dialogIds'
import {costOf} from '~/customgames/dialogs/ClaimRoleModal'
import {edit, putRole} from '~/customgames/editor/operations'
import * as editor from '~/customgames/editor/state'
import type {CustomGameRole} from '~/customgames/records'
import {allCustomGameRolesSortedByTeamAndOwning, customGameOwnedRoleIds} from '~/customgames/state'
import {ownsCustomPremium} from '~/inventory/state/inventory'
import {isWeb} from '~/platform/checks'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {featureFlag} from '~/settings/featureFlags/state'
import {Price} from '~/shop/purchase/Price'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {TabbedListDialog} from '~/ui/dialog/TabbedListDialog'
import {matchesSearch, NoResults, SearchField} from '~/ui/inputs/SearchField'
import {List} from '~/ui/layout/List'
import {breakableName} from '~/base/texts/breakableName'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * A row of the list: a catalogue role or one of the player's own random roles. Own random roles
 * never carry toClaim.
 */
interface Entry {
  readonly role: Role
  /** Set while the player does not own the role. */
  readonly toClaim?: CustomGameRole | undefined
}
const entries = select(
  [
    allCustomGameRolesSortedByTeamAndOwning,
    customGameOwnedRoleIds,
    ownsCustomPremium,
    featureFlag('customRandomRolesEnabled'),
    editor.customRandomRoles,
    state => editor.lobbyEditorGameSettings(state).customRandomRoles,
  ],
  (all, ownedIds, isPremium, hasRandomRoles, saved, inUse): Entry[] => {
    // Joins the random roles used in this game with the saved ones, one per id. For an id in both,
    // the saved version replaces the other but keeps its earlier place. Without premium or the
    // feature flag the list is empty.
    const own =
      isPremium && hasRandomRoles ? [...new Map([...inUse, ...saved].map(role => [role.id, role])).values()] : []
    // Premium makes every catalogue role free to add. Otherwise a role without a matching owned id
    // has to be claimed, and this holds for all of them while the owned ids are undefined.
    const catalogue = all.flatMap(each =>
      each.role ? {role: each.role, toClaim: isPremium || ownedIds?.includes(each.id!) ? undefined : each} : [],
    )
    // Own roles come first, and the tabs keep this order because they only filter.
    return [...own.map(role => ({role})), ...catalogue]
  },
)

/**
 * The random check comes before the team check, since a random role has a team as well: one with
 * team WEREWOLF belongs under random, not with the wolves.
 */
function sideOf(role: Role) {
  if (role instanceof CustomRandomRole || Roles.isRandomRole(role)) return 'random'
  return role.team === 'VILLAGER' || role.team === 'WEREWOLF' ? role.team : 'other'
}

interface RowProps {
  readonly entry: Entry
  readonly count: number
  /** Why it cannot be chosen. */
  readonly obstacle: string | undefined
  /**
   * Claims the role, adds it or replaces another; the row does not know which.
   */
  readonly onChoose: () => void
}
function RoleRow({entry: {role, toClaim}, count, obstacle, onChoose}: RowProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // Undefined for an owned role and also for one without a price. In the latter case the row shows
  // neither a price nor a plus, though it can still be tapped.
  const cost = toClaim && costOf(toClaim)
  const isOwnRandom = role instanceof CustomRandomRole
  return (
    <View style={[styles.row, count > 0 && styles.chosen]}>
      <Touchable onPress={onChoose} disabled={!!obstacle} testID={`add-${role.id}`} style={styles.choice}>
        <RoleMedal role={role} size={40} />
        <View style={[styles.words, {marginEnd: (count > 0 ? 72 : 0) + (isOwnRandom ? 36 : 0)}]}>
          <ThemedText secondary={!!toClaim || !!obstacle}>{breakableName(role.name)}</ThemedText>
          {!!obstacle && (
            <ThemedText variant="caption" secondary>
              {obstacle}
            </ThemedText>
          )}
        </View>
        {cost && <Price {...cost} />}
        {!toClaim && <ThemedIcon name="plus-circle" size={24} accent={!obstacle} disabled={!!obstacle} />}
      </Touchable>
      {/* Buttons cannot nest, so these lie over the row, just before its plus. */}
      <View style={styles.tools}>
        {isOwnRandom && (
          <ThemedIcon
            name="question-circle"
            size={24}
            onPress={() => dispatch(showModal(ids.MODAL_ADD_CUSTOM_RANDOM_ROLE, {customRole: role, readOnly: true}))}
            containerStyle={styles.tool}
          />
        )}
        {count > 0 && (
          <>
            <ThemedIcon
              name="minus-circle"
              size={24}
              accessibilityLabel={strings.formatString(strings.custom_games_remove_role, role.name)}
              onPress={() => dispatch(edit(settings => settings.withoutRole(role.id)))}
              containerStyle={styles.tool}
            />
            <ThemedText variant="heading" style={styles.count}>
              {amountText(count)}
            </ThemedText>
          </>
        )}
      </View>
    </View>
  )
}

export function GameSettingsAddRoleModal() {
  const {replaceIndex} = useDialogData(ids.MODAL_ADD_ROLE_TO_CUSTOM_GAME)
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const [term, setTerm] = useState('')
  const all = useQuery(entries)
  const {roles} = useQuery(editor.lobbyEditorGameSettings)
  const isFull = !useQuery(editor.missingRoleCount)
  const claimsLeft = useQuery(editor.claimsUntilRandomRoles)
  const hasSearch = useQuery(featureFlag('season43QolEnabled'))
  // No index means -1, which an array does not have, so replaced is undefined and the dialog adds
  // roles. Index 0 is a valid replacement, hence ?? and not ||.
  const replaced = roles[replaceIndex ?? -1]

  // Returns the text that explains why a role cannot be chosen, or a falsy value if it can. The
  // row shows it and is disabled by it.
  const obstacleOf = ({role, toClaim}: Entry) => {
    // Comes first because it concerns claiming, not the table: an unowned random role stays closed
    // until enough other claims have been made.
    if (toClaim && Roles.isRandomRole(role) && claimsLeft > 0)
      return strings.formatString(strings.custom_games_random_role_info, claimsLeft)
    // The role about to be replaced is left out, so it cannot stand in the way of its successor.
    // When adding, no index matches and the whole table counts.
    const block = editor.blockOf(
      role,
      roles.filter((_, index) => index !== replaceIndex),
    )
    return block && strings[block]
  }
  // Choosing an unowned role only opens the claim dialog; it has to be chosen again, once owned,
  // to be put into the game. Otherwise putRole gets the role, and the dialog closes only if that
  // reports success and a role was being replaced.
  const choose = (entry: Entry) => {
    // Submitting the search gets here without passing through the row's disabled button, so the
    // obstacle is tested again.
    if (obstacleOf(entry)) return
    if (entry.toClaim) dispatch(showModal(ids.MODAL_CLAIM_CUSTOM_GAME_ROLE, {customGameRole: entry.toClaim}))
    else if (dispatch(putRole(entry.role, replaceIndex)) && replaced) close()
  }
  // A search looks through all sides.
  const found = all.filter(({role}) => matchesSearch(term, role.name))
  // The key's type comes from sideOf, so a tab cannot be given a side that sideOf never returns.
  // While a term is set, every tab shows the same results. During a replacement the count is
  // passed as 0, which hides the minus button and the highlight.
  const tab = (key: ReturnType<typeof sideOf>, title: string) => ({
    key,
    title,
    content: (
      <List
        items={term ? found : all.filter(({role}) => sideOf(role) === key)}
        keyOf={({role}) => role.id}
        empty={<NoResults term={term} />}
        draw={entry => (
          <RoleRow
            entry={entry}
            count={replaced ? 0 : roles.filter(({id}) => id === entry.role.id).length}
            obstacle={obstacleOf(entry)}
            onChoose={() => choose(entry)}
          />
        )}
      />
    ),
  })
  return (
    <TabbedListDialog
      title={
        replaced
          ? strings.formatString(strings.custom_games_replace_role, replaced.name)
          : strings.formatString(strings.custom_games_x_roles_selected, roles.length)
      }
      onTabChange={() => setTerm('')}
      tabs={[
        tab('VILLAGER', strings.custom_games_side_village),
        tab('WEREWOLF', strings.custom_games_side_wolves),
        tab('other', strings.custom_games_side_solo),
        tab('random', strings.custom_games_side_random),
      ]}
    >
      {hasSearch && (
        <SearchField
          autoFocus={isWeb()}
          value={term}
          onChangeText={setTerm}
          onSubmit={() => found.length === 1 && choose(found[0]!)}
        />
      )}
      {isFull && !replaced && (
        <ThemedText variant="small" role="status">
          {strings.custom_games_table_full}
        </ThemedText>
      )}
    </TabbedListDialog>
  )
}

/**
 * The tools are positioned over the row and take no room in its layout, so RoleRow reserves it
 * with a margin after the words: 72 for the minus and the count, 36 for the question mark, 108
 * when an own random role is already in the game.
 */
const useStyles = themedStyles(({look}) => ({
  row: {marginBottom: 3, borderRadius: 14},
  chosen: {backgroundColor: look.well},
  choice: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingStart: 6,
    paddingEnd: 10,
    borderRadius: 14,
  },
  words: {flex: 1, minWidth: 0},
  tools: {position: 'absolute', top: 0, bottom: 0, end: 42, flexDirection: 'row', alignItems: 'center'},
  tool: {width: 36, height: 44, alignItems: 'center', justifyContent: 'center'},
  count: {minWidth: 32, textAlign: 'center'},
}))
