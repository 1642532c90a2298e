/** How roles look when the player plays them. A change is sent at once. */
import {StyleSheet} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {
  InventoryPreviewCard,
  PreviewButtons,
  PreviewCardText,
  usePreviewPictureSize,
} from '~/inventory/components/InventoryPreviewCard'
import {RoleIconImage} from '~/inventory/components/RoleIconImage'
import {EquipSeveralIcons} from '~/inventory/components/RoleIconPicker'
import {MODAL_ROLE_ICON_INFO} from '~/inventory/dialogIds'
import type {ItemKind} from '~/inventory/kinds/kind'
import {showHowToUnlock} from '~/inventory/operations/notices'
import {switchRoleIcon} from '~/inventory/operations/roleIcons'
import {handleShop} from '~/inventory/operations/shopRoutes'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {KEY_SELECTED_ROLE_ICON, setSelectedRoleIcon} from '~/inventory/state/dressing'
import {visibleRoleIconsForInventoryList} from '~/inventory/state/lists'
import {equippedRoleIconIds, ownedRoleIconIds} from '~/inventory/state/roleIcons'
import {itemSources} from '~/inventory/state/sources'
import {featureFlag} from '~/settings/featureFlags/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Picture} from '~/ui/pictures/Picture'

/**
 * Shared by the long press on a cell and the button in the preview, so both open the same dialog
 * for the icon.
 */
const showIconsOfRole = (roleIcon: RoleIcon) => showModal(MODAL_ROLE_ICON_INFO, {roleIcon})

/**
 * The first button appears for owned icons only, while the one that lists all icons is there for
 * any. Equipping and unequipping dispatch the same `switchRoleIcon`; only the title follows the
 * state.
 */
function RoleIconButtons({icon}: {icon: RoleIcon}) {
  const dispatch = useDispatch()
  const isOwned = useQuery(state => ownedRoleIconIds(state).has(icon.id))
  const isEquipped = useQuery(state => equippedRoleIconIds(state).has(icon.id))
  return (
    <PreviewButtons>
      {isOwned && (
        <MainButton
          medium
          isFilled
          title={isEquipped ? strings.role_card_unequip : strings.role_card_equip}
          onPress={() => dispatch(switchRoleIcon(icon))}
        />
      )}
      <MainButton medium title={strings.role_icons_all} onPress={() => dispatch(showIconsOfRole(icon))} />
    </PreviewButtons>
  )
}

/**
 * Without a selected icon the card explains role icons in general. An icon without a role adds its
 * picture to that text, and one with a role gets the name, the buttons and the footer for
 * equipping several.
 */
function RoleIconPreview() {
  const size = usePreviewPictureSize()
  const icon = useQuery(KEY_SELECTED_ROLE_ICON)
  return (
    <InventoryPreviewCard besideTools footer={icon?.role && <EquipSeveralIcons role={icon.role} />}>
      {icon && <Picture source={icon.roleIconImage?.imageSrc} size={size} />}
      {icon?.role ? (
        <PreviewCardText title={icon.role.name}>
          <RoleIconButtons icon={icon} />
        </PreviewCardText>
      ) : (
        <PreviewCardText title={strings.inventory_role_icons} text={strings.role_icons_inventory} />
      )}
    </InventoryPreviewCard>
  )
}

export const roleIcons: ItemKind<RoleIcon> = {
  title: () => strings.inventory_role_icons,
  // The category is offered once the player owns at least one role icon.
  isOffered: state => ownedRoleIconIds(state).size > 0,
  canBeTriedOn: true,
  items: visibleRoleIconsForInventoryList,
  keyOf: ({id}) => id,
  // `role` may be missing, in which case the title is formatted with an undefined name.
  label: ({role}) => strings.formatString(strings.reward_role_icon, role?.name),
  marks:
    ({id, rarity}) =>
    state => {
      const isOwned = ownedRoleIconIds(state).has(id)
      const isOnOffer = itemSources(state).has('roleIcons', id)
      // An icon that is not owned gets exactly one of the two buttons: buy if some source offers
      // it, info if none does. An owned one gets neither. Being equipped and being selected are
      // separate, so a cell can show both.
      return {
        rarity,
        playerOwnsItem: isOwned,
        showBuyButton: !isOwned && isOnOffer,
        showInfoButton: !isOwned && !isOnOffer,
        equipped: equippedRoleIconIds(state).has(id),
        isSelected: KEY_SELECTED_ROLE_ICON(state)?.id === id,
      }
    },
  Picture: ({item, marks}) => (
    <RoleIconImage
      imageSrc={item.roleIconImage?.imageSrc}
      style={[styles.picture, !marks.playerOwnsItem && styles.notOwned]}
    />
  ),
  // Icons that are not owned lead to the shop or to an explanation. For owned ones the first tap
  // selects, and a second tap on the same icon acts on it.
  tap: icon => (dispatch, getState) => {
    const state = getState()
    if (!ownedRoleIconIds(state).has(icon.id)) {
      const comesWithCard = icon.unlocksWithLegendaryRoleCard === true || icon.unlocksWithMythicalRoleCard === true
      const isOnOffer = itemSources(state).has('roleIcons', icon.id)
      // An icon that comes with a role card and has no other source would find nothing in the
      // shop, so the player is told how to unlock it. If it is also on offer, the shop goes first.
      if (comesWithCard && !isOnOffer) return dispatch(showHowToUnlock(icon))
      return dispatch(handleShop('roleIcons', icon.id))
    }
    // Selecting must come before the steps below, which take for granted that the preview already
    // shows this icon.
    if (KEY_SELECTED_ROLE_ICON(state)?.id !== icon.id) return dispatch(setSelectedRoleIcon(icon))
    // With the flag on, the second tap equips or unequips and the selection stays. With it off,
    // the tap clears the selection and the preview returns to its general text.
    if (featureFlag('season33QOLEnabled')(state)) return dispatch(switchRoleIcon(icon))
    return dispatch(setSelectedRoleIcon())
  },
  longPress: showIconsOfRole,
  Preview: RoleIconPreview,
  tools: ['sortRoleIcons', 'onlyEquipped'],
}

const styles = StyleSheet.create({picture: {width: '100%', height: '100%'}, notOwned: {opacity: 0.6}})
