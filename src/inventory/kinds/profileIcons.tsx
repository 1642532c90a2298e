/** The icon beside the player's name, and the frame around it. */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ProfileIconBorder, type ProfileIcon} from '~/core/records/profileIcons'
import {InventoryPreviewCard, PreviewCardText, usePreviewPictureSize} from '~/inventory/components/InventoryPreviewCard'
import {MODAL_PROFILE_ICON_COLOR_PICKER} from '~/inventory/dialogIds'
import type {ItemKind, Marks} from '~/inventory/kinds/kind'
import {handleClaimItem} from '~/inventory/operations/claiming'
import {handleShop} from '~/inventory/operations/shopRoutes'
import {setChangedProfileIcon, setChangedProfileIconBorder} from '~/inventory/state/dressing'
import {profileIconFrameName, profileIconName} from '~/inventory/state/itemNames'
import {
  ownedProfileIconBorderIds,
  ownedProfileIconIds,
  visibleProfileIconBorderAsArray,
  visibleProfileIconsAsArray,
} from '~/inventory/state/lists'
import {activeProfileIconInfo} from '~/inventory/state/outfit'
import {MainButton} from '~/ui/buttons/MainButton'
import {useIsLargeWindow} from '~/ui/layout/window'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'

/** Chosen, it takes the border off. */
const NO_BORDER = new ProfileIconBorder({})

/**
 * With a preview size of 100 the icon is drawn at 80 with 20 of padding on each side, so the whole
 * takes up 120.
 */
function OwnIcon() {
  const size = usePreviewPictureSize()
  // The border reaches beyond the icon.
  return (
    <View style={{padding: 0.2 * size}}>
      <ProfileIconImage profileIconInfo={useQuery(activeProfileIconInfo)} size={0.8 * size} />
    </View>
  )
}

/**
 * Only this preview has the button for the colours; the one for borders shows the same icon with
 * text alone.
 */
function ProfileIconPreview() {
  const dispatch = useDispatch()
  return (
    <InventoryPreviewCard>
      <OwnIcon />
      <PreviewCardText title={strings.reward_profile_icon} text={strings.profile_icon_description}>
        <MainButton
          medium
          icon={{name: 'palette'}}
          title={strings.profile_icon_colors}
          onPress={() => dispatch(showModal(MODAL_PROFILE_ICON_COLOR_PICKER))}
        />
      </PreviewCardText>
    </InventoryPreviewCard>
  )
}

const ProfileIconBorderPreview = () => (
  <InventoryPreviewCard>
    <OwnIcon />
    <PreviewCardText title={strings.profile_icon_frame} text={strings.profile_icon_frame_description} />
  </InventoryPreviewCard>
)

/** Owned icons are shown in the player's colours. */
function IconPicture({item, marks}: {item: ProfileIcon; marks: Marks}) {
  // The look of every owned cell comes from what the player wears now, so a change of colours
  // redraws them all.
  const own = useQuery(activeProfileIconInfo)
  const size = useIsLargeWindow() ? 84 : 54
  // The player's own border is dropped, or it would be drawn round each owned icon in the list.
  // Icons that are not owned get a plain gray background instead of the player's colours.
  const look = marks.playerOwnsItem ? {...own, borderId: undefined} : {backgroundColor: colors.gray}
  // `iconId` is set after the spread because `own` brings the id of the worn icon, which would
  // otherwise appear in each owned cell.
  return <ProfileIconImage profileIconInfo={{...look, iconId: item.id}} size={size} />
}

export const profileIcons: ItemKind<ProfileIcon> = {
  title: () => strings.inventory_profile_icons,
  items: visibleProfileIconsAsArray,
  keyOf: ({id}) => id,
  label: (icon, state) => profileIconName(icon)(state),
  marks:
    ({id, rarity, event, costInSilver, costInRoses}) =>
    state => {
      // An owned icon returns early and so carries no price or info button. Only this branch sets
      // `playerOwnsItem`, on which `IconPicture` bases its colours.
      if (ownedProfileIconIds(state).has(id))
        return {rarity, playerOwnsItem: true, isSelected: activeProfileIconInfo(state).iconId === id}
      // Neither `playerOwnsItem` nor `isSelected` is set here, and an icon without a cost simply
      // has an undefined price.
      return {
        rarity,
        silverPrice: costInSilver,
        rosePrice: costInRoses,
        showInfoButton: event === 'BATTLE_PASS' || config.avatarItemIds.introOffer3ItemIds.has(id),
      }
    },
  Picture: IconPicture,
  // An owned icon is put on. Otherwise `isPurchasable` decides between claiming it directly and
  // asking the shop where it can be had.
  tap: icon => (dispatch, getState) => {
    if (ownedProfileIconIds(getState()).has(icon.id)) dispatch(setChangedProfileIcon(icon))
    else dispatch(icon.isPurchasable ? handleClaimItem(icon) : handleShop('profileIcons', icon.id))
  },
  Preview: ProfileIconPreview,
}

export const profileIconBorders: ItemKind<ProfileIconBorder> = {
  title: () => strings.inventory_profile_icon_borders,
  // The whole category stays away until the player owns at least one border.
  isOffered: state => ownedProfileIconBorderIds(state).size > 0,
  items: visibleProfileIconBorderAsArray,
  keyOf: ({id}) => id,
  label: (border, state) => profileIconFrameName(border)(state),
  marks:
    ({id, rarity}) =>
    state => ({rarity, isSelected: activeProfileIconInfo(state).borderId === id}),
  Picture: ({item}) => <Picture source={item.imageLarge?.imageSrc} style={styles.picture} />,
  // A tap works as a switch: the first puts the border on, and a tap on the worn one replaces it
  // with `NO_BORDER`.
  tap: border => (dispatch, getState) => {
    // Read at the time of the tap, so a second quick tap sees the result of the first.
    const isWorn = activeProfileIconInfo(getState()).borderId === border.id
    dispatch(setChangedProfileIconBorder(isWorn ? NO_BORDER : border))
  },
  Preview: ProfileIconBorderPreview,
}

const styles = StyleSheet.create({
  picture: {width: '100%', height: '100%'},
})
