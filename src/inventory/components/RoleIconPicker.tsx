/** The icons of one role: its own, those that the player owns, and those that role cards unlock. */
import {StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {ItemRarity} from '~/core/records/rarity'
import {InventoryItemCell} from '~/inventory/components/InventoryItemCell'
import {Coin} from '~/inventory/components/ItemMarks'
import {RoleIconImage} from '~/inventory/components/RoleIconImage'
import {showHowToUnlock} from '~/inventory/operations/notices'
import {switchRoleIcon, switchSeveralRoleIcons} from '~/inventory/operations/roleIcons'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {allowsSeveralIcons, equippedRoleIconIds, lockedIconsOf, ownedIconsOf} from '~/inventory/state/roleIcons'
import type {Role} from '~/roles/records/role'
import {featureFlag} from '~/settings/featureFlags/state'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {ThemedIcon} from '~/ui/pictures/Icon'

/**
 * Takes text keys rather than texts, so the strings are looked up at the moment of the tap.
 */
const explain = (title: TextKey, msg: TextKey) => showAlert({title: strings[title], msg: strings[msg]})

/**
 * Offers the choice only while the feature flag is on and the player owns at least two icons for
 * the role; with one icon or none it draws nothing. The box shows the stored state, and a tap asks
 * for its opposite.
 */
export function EquipSeveralIcons({role}: {role: Role}) {
  const dispatch = useDispatch()
  const isOn = useQuery(allowsSeveralIcons(role))
  const isOffered = useQuery(
    state => featureFlag('equipMultipleRoleIconsActive')(state) && ownedIconsOf(role)(state).length > 1,
  )
  if (!isOffered) return null
  return (
    <View style={styles.several}>
      <ThemedCheckBox
        title={strings.role_cards_equip_multiple}
        checked={isOn}
        onPress={() => dispatch(switchSeveralRoleIcons(role, !isOn))}
        containerStyle={styles.shrinks}
      />
      <ThemedIcon
        name="question-circle"
        size={22}
        onPress={() => dispatch(explain('role_cards_equip_multiple', 'role_cards_equip_multiple_icons_info'))}
      />
    </View>
  )
}

/**
 * Lays out the role's own picture first, then the owned icons, then the locked ones. Equipping
 * goes through the store: a tap dispatches, and the new set of equipped ids marks the cells.
 */
export function RoleIconPicker({role, small}: {role: Role; small?: boolean}) {
  const dispatch = useDispatch()
  const owned = useQuery(ownedIconsOf(role))
  // Compared by sameItems instead of by identity, unlike the owned icons above.
  const locked = useQuery(lockedIconsOf(role), sameItems)
  const equippedIds = useQuery(equippedRoleIconIds)
  const allowsSeveral = useQuery(allowsSeveralIcons(role))
  // The equipped ids are not asked for by role, so the search runs through this role's owned
  // icons. It is undefined when none of them is equipped, and it finds only the first when several
  // are.
  const worn = owned.find(({id}) => equippedIds.has(id))
  // Shared by the default cell and the icon cells, so that all of them keep one size.
  const cell = {small, itemWidthOverwrite: small ? 70 : 94}

  // Owned and locked icons share this cell. A tap on an owned icon switches it, while a locked one
  // is drawn faint with a lock and its tap leads to the notice on how to unlock it.
  const iconCell = (icon: RoleIcon, isLocked: boolean) => (
    <InventoryItemCell
      key={icon.id}
      {...cell}
      rarity={icon.rarity}
      equipped={equippedIds.has(icon.id)}
      containerInner={styles.inner}
      accessibilityLabel={listText([
        strings.formatString(strings.reward_role_icon, role.name),
        ItemRarity.getStringForRarity(icon.rarity),
        ...(equippedIds.has(icon.id) ? [strings.item_equipped] : []),
      ])}
      handleClick={() => dispatch(isLocked ? showHowToUnlock(icon) : switchRoleIcon(icon))}
    >
      <RoleIconImage imageSrc={icon.roleIconImage?.imageSrc} style={[styles.picture, isLocked && styles.faint]} />
      {isLocked && <Coin glyph="lock" at="bottomRight" faint compact={!!small} />}
    </InventoryItemCell>
  )
  // The default picture has no RoleIcon to switch to, so its tap passes the worn icon to
  // switchRoleIcon, the same call that a tap on that icon makes. With nothing worn the tap does
  // nothing. While several icons are allowed it has no handler at all and is faint.
  return (
    <View style={styles.picker}>
      <EquipSeveralIcons role={role} />
      <View style={[styles.cells, !small && styles.centred]}>
        <InventoryItemCell
          {...cell}
          rarity="COMMON"
          containerInner={styles.inner}
          accessibilityLabel={strings.role_icon_default}
          handleClick={allowsSeveral ? undefined : () => worn && dispatch(switchRoleIcon(worn))}
        >
          <RoleIconImage imageSrc={role.pngIconFilledSource} style={[styles.picture, allowsSeveral && styles.faint]} />
        </InventoryItemCell>
        {owned.map(icon => iconCell(icon, false))}
        {locked.map(icon => iconCell(icon, true))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  picker: {gap: 4},
  several: {flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '100%'},
  shrinks: {flexShrink: 1},
  cells: {flexDirection: 'row', flexWrap: 'wrap'},
  centred: {justifyContent: 'center'},
  inner: {flex: 1, padding: 5},
  picture: {width: '100%', height: '100%'},
  faint: {opacity: 0.45},
})
