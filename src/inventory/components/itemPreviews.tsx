/** The preview pane for profile icon borders, emojis and role icons. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {succeeds} from '~/base/answers'
import {isAvailable} from '~/base/available'
import {modalActionCreators} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {lookUp} from '~/core/records/byId'
import type {Emoji} from '~/core/records/emoji'
import {catalogueSelectors} from '~/core/state/catalogue'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {EmojiView} from '~/inventory/components/EmojiView'
import {InventoryPreviewCard, PreviewCardText} from '~/inventory/components/InventoryPreviewCard'
import {MODAL_FAVOURITE_EMOJI} from '~/inventory/dialogIds'
import {enableDisableEquipMultipleIconsForRole, toggleRoleIconEquipped} from '~/inventory/operations/roleIcons'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {KEY_CHANGED_PROFILE_ICON_BORDER, KEY_SELECTED_EMOJI, KEY_SELECTED_ROLE_ICON} from '~/inventory/state/dressing'
import {emojiSelectors} from '~/inventory/state/emojis'
import {roleIconSelectors} from '~/inventory/state/roleIcons'
import type {Role} from '~/roles/records/role'
import {featureFlagSelectors} from '~/settings/featureFlags/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'

const {showAlert, showModalDeprecated} = modalActionCreators
/** With more than these, favourites are worth having. */
const FEW_EMOJIS = 15

/**
 * Shows the border that is being tried on, else the one the player has equipped, else the first of
 * the catalogue. While the catalogue is absent the result can be undefined, and the card then has
 * its text without a picture.
 */
export function ProfileIconBorderPreview() {
  const border = useQuery(state => {
    const borders = catalogueSelectors.profileIconBorders(state)
    return (
      KEY_CHANGED_PROFILE_ICON_BORDER(state) ??
      lookUp(borders, KEY_PLAYER(state)?.equippedProfileIconBorderId) ??
      borders?.all[0]
    )
  })
  return (
    <InventoryPreviewCard>
      {border?.imageLarge && <Picture source={border.imageLarge.imageSrc} size={100} />}
      <PreviewCardText title={strings.profile_icon_frame} text={strings.profile_icon_frame_description} />
    </InventoryPreviewCard>
  )
}

/**
 * Plays the selected emoji in a loop, or shows a hint when none is selected, and offers the
 * favourites dialog to those who have use for it.
 */
export function EmojiPreview() {
  const dispatch = useDispatch()
  const emoji = useQuery(KEY_SELECTED_EMOJI)
  // Existing favourites keep the button whatever the number of emojis. Without favourites it takes
  // more than 15: with 15 there is no button, with 16 there is.
  const offersFavourites = useQuery(
    state => emojiSelectors.emojiFavourites(state).length > 0 || emojiSelectors.playerEmojis(state).length > FEW_EMOJIS,
  )
  // Holds the emoji that was stopped, not a yes or no, so that selecting another one loops again
  // without a reset.
  const [stopped, setStopped] = useState<Emoji>()
  const showFavourites = () => {
    // Ends the looping of the current emoji as its dialog opens over it.
    setStopped(emoji)
    dispatch(showModalDeprecated({modalId: MODAL_FAVOURITE_EMOJI}))
  }
  // The key gives each emoji its own view, so playback starts from the beginning when the
  // selection changes. The button also depends on isAvailable, since it would otherwise lead to a
  // dialog that cannot be opened.
  return (
    <View style={styles.centre}>
      {emoji ? (
        <View style={styles.emoji}>
          <EmojiView key={emoji.id} emoji={emoji} autoPlay loop={stopped !== emoji} />
        </View>
      ) : (
        <InventoryPreviewCard>
          <PreviewCardText text={strings.emojis_inventory} />
        </InventoryPreviewCard>
      )}
      {offersFavourites && isAvailable(MODAL_FAVOURITE_EMOJI) && (
        <View style={styles.favourites}>
          <MainButton title={strings.common_favourites} onPress={showFavourites} />
        </View>
      )}
    </View>
  )
}

/** Sends a change of the role icons, and says so when that fails. */
export const changeRoleIcons =
  (change: Operation<Promise<void>>): Operation<Promise<void>> =>
  async dispatch => {
    // The change is dispatched inside the function given to succeeds, whose answer decides about
    // the alert. Callers get a promise without a result and cannot tell from it whether the change
    // was saved.
    if (!(await succeeds(() => dispatch(change))))
      dispatch(showAlert({title: strings.inventory_save_failed_title, msg: strings.inventory_no_connection}))
  }

/**
 * Two independent controls for one role: the button needs the icon to be owned, the check box
 * needs several owned icons for the role. Either can be there without the other.
 */
function RoleIconControls({icon, role}: {icon: RoleIcon; role: Role}) {
  const dispatch = useDispatch()
  const isOwned = useQuery(state => roleIconSelectors.inventoryOwnedRoleIconsAsSet(state).has(icon.id))
  const isEquipped = useQuery(state => roleIconSelectors.inventoryOwnedAndEquippedRoleIconIdsAsSet(state).has(icon.id))
  // A role without an entry, or a state without the whole object, counts as not allowing several.
  const allowsSeveral = useQuery(state => !!roleIconSelectors.equipMultipleIconsForRoleObject(state)?.[role.id])
  // Needs the feature flag and at least two owned icons for this role: one icon, or no entry in
  // the map, gives false.
  const offersSeveral = useQuery(
    state =>
      featureFlagSelectors.equipMultipleRoleIconsActive(state) &&
      (roleIconSelectors.roleIdToAllOwnedRoleIconsMap(state).get(role.id)?.length ?? 0) > 1,
  )
  const explain = () =>
    dispatch(
      showAlert({
        title: strings.role_cards_equip_multiple,
        msg: strings.role_cards_equip_multiple_icons_info,
        positiveBtnText: strings.common_ok,
        handleNegativeOnBackgroundTouch: true,
      }),
    )
  // toggleRoleIconEquipped is told whether several icons are allowed, so the press depends on the
  // check box's stored value. Both controls go through changeRoleIcons, which reports a failed
  // save.
  return (
    <PreviewCardText title={role.name}>
      {isOwned && (
        <MainButton
          isFilled
          title={isEquipped ? strings.common_disable : strings.common_activate}
          onPress={() => dispatch(changeRoleIcons(toggleRoleIconEquipped(icon, allowsSeveral)))}
        />
      )}
      {offersSeveral && (
        <View style={styles.several}>
          <ThemedCheckBox
            title={strings.role_cards_equip_multiple}
            checked={allowsSeveral}
            onPress={() => void dispatch(changeRoleIcons(enableDisableEquipMultipleIconsForRole(role, !allowsSeveral)))}
          />
          <ThemedIcon name="question-circle" size={22} onPress={explain} />
        </View>
      )}
    </PreviewCardText>
  )
}

/**
 * The controls are a component of their own because their queries need an icon with a role. An
 * icon without a role still has its picture drawn, with the general text in place of the controls.
 */
export function RoleIconPreview() {
  const icon = useQuery(KEY_SELECTED_ROLE_ICON)
  return (
    <InventoryPreviewCard>
      {icon && <Picture source={icon.roleIconImage?.imageSrc} size={100} />}
      {icon?.role ? (
        <RoleIconControls icon={icon} role={icon.role} />
      ) : (
        <PreviewCardText text={strings.role_icons_inventory} />
      )}
    </InventoryPreviewCard>
  )
}

/**
 * The centred layer fills its parent, so the favourites button can be placed against the corner.
 * `end` instead of `right` follows the reading direction.
 */
const styles = StyleSheet.create({
  centre: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center'},
  emoji: {height: '70%', aspectRatio: 1, justifyContent: 'center'},
  favourites: {position: 'absolute', end: 10, bottom: 10},
  several: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8},
})
