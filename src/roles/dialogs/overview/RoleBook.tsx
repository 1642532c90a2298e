/*
 * Draws a searchable list of roles, sorted by team, in which a tap on a role opens its details.
 * The roles are filtered, sorted and cut into rows, and the list then draws each row either as one
 * compact entry or as a line of roomy cards, depending on the number of columns. The information
 * from the store fills in what random roles can become and whom the aura seer cannot read.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {oneOfText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {teamTone} from '~/roles/components/teamTone'
import {MODAL_ROLE_DETAILS} from '~/roles/dialogIds'
import {auraSeerUnknownTargets, getRandomRolesForRole} from '~/roles/records/possibleRoles'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {sortByTeam} from '~/roles/records/sorting'
import {matchesSearch, NoResults} from '~/ui/inputs/SearchField'
import {List} from '~/ui/layout/List'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface RoleBookProps {
  readonly roles: readonly Role[]
  /** What is searched for. */
  readonly wanted: string
  /**
   * With 1 the entries are compact and stand alone; with more they become cards side by side. It
   * divides the number of roles, so it must be a whole number of at least 1.
   */
  readonly columns: number
  readonly header: ReactNode
}
/** By team; a role is found by what it is called here or in English. */
export function RoleBook({roles, wanted, columns, header}: RoleBookProps) {
  const information = useQuery(KEY_ROLES_META_DATA)
  // The filter makes a new list, so sorting cannot disturb the one that was passed in.
  const found = sortByTeam(roles.filter(({name, nameEn}) => matchesSearch(wanted, name, nameEn)))
  // Puts the names of the possible roles into the placeholder of the description. A role without a
  // description gives an empty text.
  const explained = (role: Role) =>
    strings.formatString(
      role.description ?? '',
      oneOfText(getRandomRolesForRole(role, {information}).map(({name}) => name)),
    )
  // Reckoned from all roles handed in, not from those found, so a search does not change what the
  // aura seer's text says.
  const unknownTargets = auraSeerUnknownTargets(roles, {information})
  // Seven roles in three columns give Math.ceil(7 / 3) = 3 rows, of 3, 3 and 1. No row is ever
  // empty, which is why the first role can serve as the key below. drawRow fills the short last
  // row with empty cells, so its card stays as wide as the others.
  const rows = Array.from({length: Math.ceil(found.length / columns)}, (_, row) =>
    found.slice(row * columns, (row + 1) * columns),
  )
  // In one column the aura seer's list simply follows the description, with the line breaks it
  // begins with. As a note of its own it is trimmed instead.
  const drawAlone = (role: Role) => (
    <Entry role={role} text={explained(role) + (role === Roles.AURA_SEER ? unknownTargets : '')} isRoomy={false} />
  )
  // The aura seer's long list would stretch the whole row, so it stands below it.
  const drawRow = (row: readonly Role[]) => (
    <View style={styles.rowAndNote}>
      <View style={styles.row}>
        {Array.from({length: columns}, (_, column) => row[column]).map((role, column) => (
          <View key={role?.id ?? column} style={styles.cell}>
            {role && <Entry role={role} text={explained(role)} isRoomy />}
          </View>
        ))}
      </View>
      {row.includes(Roles.AURA_SEER) && !!unknownTargets && <AuraNote text={unknownTargets.trim()} />}
    </View>
  )
  return (
    <List
      items={rows}
      keyOf={row => row[0]!.id}
      draw={row => (columns > 1 ? drawRow(row) : drawAlone(row[0]!))}
      gap={columns > 1 ? 12 : 8}
      header={header}
      empty={<NoResults term={wanted} text={strings.roles_none_found} />}
      accessibilityLabel={strings.common_roles}
    />
  )
}

/**
 * Shares the themed background of the entries but cannot be tapped.
 */
function AuraNote({text}: {readonly text: string}) {
  return (
    <View style={[styles.note, useStyles().entry]}>
      <EquippedRoleIconImage role={Roles.AURA_SEER} style={styles.icon} />
      <View style={styles.cell}>
        <ThemedText variant="caption">{Roles.AURA_SEER.name}</ThemedText>
        <ThemedText style={styles.text}>{text}</ThemedText>
      </View>
    </View>
  )
}

/**
 * The text comes ready-made, because only RoleBook knows the information behind it; isRoomy
 * changes sizes and spacing, not the content.
 */
function Entry({role, text, isRoomy}: {readonly role: Role; readonly text: string; readonly isRoomy: boolean}) {
  const themed = useStyles()
  const dispatch = useDispatch()
  const {deep} = teamTone(role)
  return (
    <Touchable onPress={() => dispatch(showModal(MODAL_ROLE_DETAILS, {role}))} style={[styles.entry, themed.entry]}>
      <View style={[styles.band, {backgroundColor: deep}]}>
        <EquippedRoleIconImage role={role} style={isRoomy ? styles.largeIcon : styles.icon} />
      </View>
      <View style={[styles.words, isRoomy && styles.roomy]}>
        <ThemedText variant="heading" style={isRoomy && styles.largeName}>
          {role.name}
        </ThemedText>
        <ThemedText style={isRoomy ? styles.largeText : styles.text}>{text}</ThemedText>
      </View>
    </Touchable>
  )
}
/**
 * The minimum width of 0 lets cells and words shrink below the width of their content, so long
 * texts wrap instead of pushing the columns apart.
 */
const styles = StyleSheet.create({
  rowAndNote: {gap: 12},
  row: {flexDirection: 'row', gap: 12},
  cell: {flex: 1, minWidth: 0},
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 10,
    paddingHorizontal: 24,
    borderRadius: 16,
  },
  entry: {flexGrow: 1, flexDirection: 'row', borderRadius: 16, overflow: 'hidden'},
  band: {paddingHorizontal: 8, paddingVertical: 12},
  icon: {width: 48, height: 48},
  largeIcon: {width: 80, height: 80},
  words: {flex: 1, minWidth: 0, gap: 2, paddingVertical: 9, paddingHorizontal: 12},
  roomy: {minHeight: 128, gap: 4, paddingVertical: 14, paddingHorizontal: 16},
  largeName: {fontSize: 20, lineHeight: 26},
  text: {fontSize: 14, lineHeight: 19},
  largeText: {lineHeight: 21},
})
const useStyles = themedStyles(({look}) => ({entry: {backgroundColor: look.well}}))
