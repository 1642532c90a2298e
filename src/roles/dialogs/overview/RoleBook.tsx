import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {modalActionCreators} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {oneOfText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {catalogueSelectors} from '~/core/state/catalogue'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {teamTone} from '~/roles/components/teamTone'
import {MODAL_ROLE_DETAILS} from '~/roles/dialogIds'
import {auraSeerUnknownTargets, getRandomRolesForRole} from '~/roles/records/possibleRoles'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {sortByTeam} from '~/roles/records/sorting'
import {matchesSearch, NoResults, SearchField} from '~/ui/inputs/SearchField'
import {List} from '~/ui/layout/List'
import {TransparentPressable} from '~/ui/buttons/Pressable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** By team; a role is found by what it is called here or in English. */
export function RoleBook({roles}: {readonly roles: readonly Role[]}) {
  const [wanted, setWanted] = useState('')
  const information = useQuery(catalogueSelectors.rolesMetaData)
  const found = sortByTeam(roles.filter(({name, nameEn}) => matchesSearch(wanted, name, nameEn)))
  const explained = (role: Role) =>
    strings.formatString(
      role.description ?? '',
      oneOfText(getRandomRolesForRole(role, {information}).map(({name}) => name)),
    ) + (role === Roles.AURA_SEER ? auraSeerUnknownTargets(roles, {information}) : '')
  return (
    <View style={styles.all}>
      <SearchField
        placeholder={strings.roles_search}
        value={wanted}
        onChangeText={setWanted}
        containerStyle={styles.field}
      />
      <List
        items={found}
        keyOf={role => role.id}
        draw={role => <Entry role={role} text={explained(role)} />}
        gap={6}
        empty={<NoResults term={wanted} text={strings.roles_none_found} />}
        accessibilityLabel={strings.common_roles}
      />
    </View>
  )
}

function Entry({role, text}: {readonly role: Role; readonly text: string}) {
  const themed = useStyles()
  const dispatch = useDispatch()
  return (
    <TransparentPressable
      onPress={() => dispatch(modalActionCreators.showModal(MODAL_ROLE_DETAILS, {role}))}
      style={[styles.entry, themed.entry, {borderLeftColor: teamTone(role).deep}]}
    >
      <EquippedRoleIconImage role={role} style={styles.icon} />
      <View style={styles.words}>
        <ThemedText variant="heading" numberOfLines={1}>
          {role.name}
        </ThemedText>
        <ThemedText variant="small" secondary style={styles.text}>
          {text}
        </ThemedText>
      </View>
    </TransparentPressable>
  )
}
const styles = StyleSheet.create({
  all: {flex: 1, minHeight: 0},
  field: {marginVertical: 10},
  entry: {flexDirection: 'row', gap: 12, padding: 10, borderRadius: 14, borderLeftWidth: 4},
  icon: {width: 48, height: 48},
  words: {flex: 1, minWidth: 0},
  text: {lineHeight: 18},
})
const useStyles = themedStyles(({look}) => ({entry: {backgroundColor: look.well}}))
