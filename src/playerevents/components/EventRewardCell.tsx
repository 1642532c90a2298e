/*
 * Shows one reward of an event as an inventory cell, dimmed until the player owns it. A query
 * chosen by the type of the reward looks for its id among the player's belongings. A press opens
 * the role's details if the reward is a known role, else the general preview.
 */
import {StyleSheet, View} from 'react-native'
import {showModal, showRewardPreviewModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RewardPicture, useShownReward} from '~/core/components/RewardPicture'
import {InventoryItemCell} from '~/inventory/components/InventoryItemCell'
import {ownedAvatarItemIds, ownedBackgroundIds, ownedEmojiIds, ownedLoadingScreenIds} from '~/inventory/state/inventory'
import {ownedRoleIconIds} from '~/inventory/state/roleIcons'
import type {EventReward} from '~/playerevents/records'
import {ownedRoleCards} from '~/rolecards/state/collection'
import {MODAL_ROLE_DETAILS} from '~/roles/dialogIds'
import {ALL_ROLES} from '~/roles/records/all'
import {Picture} from '~/ui/pictures/Picture'

const WIDTH = 92
const PICTURE = 56

/**
 * A reward carries its id in a field that depends on its type. The defaults give every set lookup
 * a string, even if that field is missing.
 */
const isOwned =
  ({type, avatarItemId = '', roleIconId = '', emojiId = '', ...ids}: EventReward): Query<boolean> =>
  state => {
    switch (type) {
      case 'AVATAR_ITEM':
        return ownedAvatarItemIds(state).has(avatarItemId)
      case 'ROLE_ICON':
        return ownedRoleIconIds(state).has(roleIconId)
      case 'EMOJI':
        return ownedEmojiIds(state).has(emojiId)
      case 'BACKGROUND':
        return ownedBackgroundIds(state).has(ids.backgroundId ?? '')
      case 'LOADING_SCREEN':
        return ownedLoadingScreenIds(state).has(ids.loadingScreenId ?? '')
      case 'ROLE':
        // A role counts as owned if one of the player's cards has it among its advanced roles.
        // While the cards are unknown the result is false.
        return !!ownedRoleCards(state)?.some(({advancedRoles}) => advancedRoles.some(({id}) => id === ids.roleId))
      default:
        // A type that is not listed here counts as not owned, so its cell stays dimmed.
        return false
    }
  }

export function EventRewardCell({reward}: {reward: EventReward}) {
  const dispatch = useDispatch()
  const owned = useQuery(isOwned(reward))
  // The same copy feeds the title, the picture and the preview dialog. Spreading takes over only
  // the reward's own fields, not the methods of a class.
  const preview = {...reward}
  const {title, rarity} = useShownReward(preview)
  // Stays undefined for a role id that `ALL_ROLES` does not have. Name, picture and press then
  // fall back to those of any other reward.
  const role = reward.type === 'ROLE' ? ALL_ROLES.find(({id}) => id === reward.roleId) : undefined
  const open = () => {
    if (role) dispatch(showModal(MODAL_ROLE_DETAILS, {role}))
    else dispatch(showRewardPreviewModal(preview))
  }
  const name = role?.name ?? title
  return (
    <InventoryItemCell
      rarity={rarity}
      itemWidthOverwrite={WIDTH}
      isSelected={owned || undefined}
      accessibilityLabel={listText([name, owned && strings.offer_owned])}
      handleClick={open}
    >
      <View style={!owned && styles.notOwned}>
        {role ? (
          <Picture source={role.pngIconFilledSource} size={PICTURE} />
        ) : (
          <RewardPicture reward={preview} size={PICTURE} />
        )}
      </View>
    </InventoryItemCell>
  )
}

const styles = StyleSheet.create({notOwned: {opacity: 0.5}})
