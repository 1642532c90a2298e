/** The sections of a profile that are made of pictures. */
import {useState} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems, type Query} from '~/base/store'
import {breakableName} from '~/base/texts/breakableName'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {lookUp} from '~/core/records/byId'
import {avatarItemsById, emojisById, roleIconsById} from '~/core/state/catalogue'
import {AvatarImage, Gravestone} from '~/inventory/components/AvatarImage'
import {AvatarItemImage} from '~/inventory/components/AvatarItemImage'
import {CornerButton} from '~/inventory/components/ItemMarks'
import {EquippedRoleIconImage, RoleIconImage} from '~/inventory/components/RoleIconImage'
import {MODAL_SHARE_AVATAR_CODE} from '~/inventory/dialogIds'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import {ownedBackgroundIds, ownedBadges} from '~/inventory/state/inventory'
import {AchievementLevelIcon} from '~/profile/components/AchievementLevelIcon'
import {MODAL_ACHIEVEMENTS, MODAL_SORT_AVATAR_SLOTS} from '~/profile/dialogIds'
import {updateAvatarSlotBackgrounds} from '~/profile/operations/edit'
import {loadPlayerAchievements} from '~/profile/operations/stats'
import {getBadgeInfo, withoutLowerVeteranBadges} from '~/profile/records/badges'
import type {ShownProfile} from '~/profile/sections/shownProfile'
import {avatarSlotsOfPlayer, badgeIdsOfPlayer, favoritesOfPlayer} from '~/profile/state/profile'
import {KEY_PLAYER_ACHIEVEMENTS} from '~/profile/state/stats'
import {findRoleById} from '~/roles/records/all'
import {featureFlag} from '~/settings/featureFlags/state'
import {VectorAnimation} from '~/ui/animation/VectorAnimation'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedBackground} from '~/ui/pictures/ThemedBackground'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Counts the player's slots: with 2 the checkbox for backgrounds stays away, with 3 it can appear.
 */
const MIN_SLOTS_FOR_BACKGROUNDS = 3

/**
 * Goes through the same favorites twice, first for roles and then for emojis, so the roles stand
 * in front whatever the saved order is. Within each group the saved order holds.
 */
export function Favorites({player, isSelf}: ShownProfile) {
  const styles = useStyles()
  const favorites = useQuery(favoritesOfPlayer(player.id)) ?? []
  const roleIcons = useQuery(roleIconsById)
  const emojis = useQuery(emojisById)
  return (
    <View style={styles.favorites}>
      {favorites.map(({roleId, roleIconId}) => {
        const role = findRoleById(roleId)
        // Skips a favorite without a known role. The emoji favorites rely on this, as they get
        // their turn in the second pass.
        if (!role) return null
        // The icon that the owner has equipped comes first. If it is not found or has no image,
        // the role's own filled icon stands in. This value is used only on the profiles of others,
        // since the own profile draws EquippedRoleIconImage from the role alone.
        const icon = lookUp(roleIcons, roleIconId)?.roleIconImage?.imageSrc ?? role.pngIconFilledSource
        return (
          <View key={role.id} style={styles.favorite}>
            {isSelf ? (
              <EquippedRoleIconImage role={role} style={styles.role} />
            ) : (
              <RoleIconImage imageSrc={icon} style={styles.role} />
            )}
            <ThemedText variant="caption" style={styles.centred}>
              {breakableName(role.name)}
            </ThemedText>
          </View>
        )
      })}
      {favorites.map(({emojiId}) => {
        const emoji = lookUp(emojis, emojiId)
        if (!emoji) return null
        return (
          <View key={emoji.id} style={styles.favorite}>
            <VectorAnimation source={emoji.animationSource} alt={emoji.spokenName} autoPlay loop style={styles.emoji} />
          </View>
        )
      })}
    </View>
  )
}

/**
 * Sits beside the touchable picture of the slot and not inside it, so that a press here does not
 * also turn the avatar into its gravestone.
 */
function ShareCodeButton({playerId, slot}: {playerId: string; slot: AvatarSlot}) {
  const dispatch = useDispatch()
  // Both flags must be on. The button does not ask whose profile it is on, so the flags decide for
  // the own profile and for others alike.
  const isOffered = useQuery(
    state => featureFlag('shareAvatarActive')(state) && featureFlag('generateShareAvatarOthers')(state),
  )
  if (!isOffered) return null
  // Only prepares what the press will dispatch; rendering opens nothing. The slot numbers start at
  // 0, so the label adds 1 and slot 0 is read out as 1.
  const show = showModal(MODAL_SHARE_AVATAR_CODE, {playerId, avatarSlot: slot})
  return (
    <CornerButton
      glyph="share-alt"
      faint
      label={strings.formatString(strings.share_avatar_code_of_slot, slot.slot + 1)}
      onPress={() => dispatch(show)}
    />
  )
}

/**
 * One avatar, which a press swaps for its gravestone and back. The background is drawn only while
 * the flag is on and the slot has one. The player's own setting is not checked here, because
 * Avatars has already applied it to the slots.
 */
function AvatarCell({slot, position}: {slot: AvatarSlot; position: number}) {
  const styles = useStyles()
  const hasBackgrounds = useQuery(featureFlag('avatarBackgroundsEnabled'))
  // Each cell keeps this for itself. Avatars keys the cells by position, so after a reordering the
  // gravestone stays at the place and does not follow the slot.
  const [showsGravestone, setShowsGravestone] = useState(false)
  const avatar = slot.asSmallAvatar()
  return (
    <Touchable
      accessibilityLabel={strings.formatString(strings.profile_show_gravestone, position + 1)}
      aria-pressed={showsGravestone}
      onPress={() => setShowsGravestone(!showsGravestone)}
      style={styles.avatar}
    >
      {hasBackgrounds && slot.background && <ThemedBackground small background={slot.background} />}
      {showsGravestone ? (
        <Gravestone gravestone={avatar.gravestone} isLarge={false} width="100%" height="90%" />
      ) : (
        <AvatarImage avatar={avatar} isLarge={false} width="100%" height="90%" />
      )}
    </Touchable>
  )
}

export function Avatars({player, isSelf}: ShownProfile) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const slots = useQuery(avatarSlotsOfPlayer(player.id)) ?? []
  const hasEditDialog = useQuery(featureFlag('profileCustomizationEnabled'))
  const hasBackgrounds = useQuery(featureFlag('avatarBackgroundsEnabled'))
  // A single owned background is not enough to offer the checkbox; it takes at least two.
  const ownsBackgrounds = useQuery(ownedBackgroundIds).size > 1
  // The own slots come with their backgrounds even while these are switched off.
  const hidesBackgrounds = isSelf && !player.avatarSlotBackgroundEnabled
  // Only what is drawn loses its background. The slots from the query are kept as the source, so
  // the backgrounds are back once the setting is on. A setting that is still undefined counts as
  // off, and the slots of other players pass through as they are.
  const shownSlots = hidesBackgrounds ? slots.map(slot => slot.copy({background: undefined})) : slots
  // The button for this shows only on the own profile, with the dashboard in front, and while
  // profileCustomizationEnabled is off.
  const sort = () => dispatch(showModal(MODAL_SORT_AVATAR_SLOTS))
  return (
    <>
      <View style={styles.cells}>
        {shownSlots.map((slot, position) => (
          <View key={position}>
            <AvatarCell slot={slot} position={position} />
            <ShareCodeButton playerId={player.id ?? ''} slot={slot} />
          </View>
        ))}
      </View>
      {isSelf && !hasEditDialog && NavigationService.isDashboardInForeground() && (
        <MainButton medium icon={{name: 'pencil'}} title={strings.common_edit_avatars} onPress={sort} />
      )}
      {isSelf && hasBackgrounds && ownsBackgrounds && slots.length >= MIN_SLOTS_FOR_BACKGROUNDS && (
        <ThemedCheckBox
          title={strings.profile_avatar_slot_background}
          checked={!!player.avatarSlotBackgroundEnabled}
          onPress={() => void dispatch(updateAvatarSlotBackgrounds(!player.avatarSlotBackgroundEnabled))}
        />
      )}
    </>
  )
}

/**
 * The badges to show for a profile, as a query, so that they can be read outside a component too.
 */
export const badgesOf =
  ({player, isSelf}: ShownProfile): Query<readonly AvatarItem[]> =>
  state => {
    const items = avatarItemsById(state)
    const ids = badgeIdsOfPlayer(player.id)(state) ?? []
    // The own badges come from the inventory, those of others from their list of ids, in its
    // order. Ids that the catalogue does not have are dropped, so without a catalogue the list is
    // empty and not an error.
    const badges = isSelf ? ownedBadges(state) : ids.map(id => items?.get(id)).filter(item => item !== undefined)
    // Comes last so that it covers both sources: the own profile also shows just the highest
    // veteran badge while the flag is on.
    return featureFlag('season36QOLEnabled')(state) ? withoutLowerVeteranBadges(badges) : badges
  }

export function Badges(profile: ShownProfile) {
  const styles = useStyles()
  // For other players the query builds a new array on each run, so the comparison has to go by the
  // items and not by the array.
  const badges = useQuery(badgesOf(profile), sameItems)
  // At most one badge is selected, and pressing it again clears the selection.
  const [selectedId, setSelectedId] = useState<string>()
  // Undefined while nothing is selected and also for a badge without texts. Such a badge still
  // gets its border, but no text appears below, and its label falls back to the general word for a
  // badge.
  const info = selectedId && getBadgeInfo(selectedId)
  return (
    <>
      <View style={styles.cells}>
        {badges.map(({id, storeImage}) => (
          <Touchable
            key={id}
            accessibilityLabel={getBadgeInfo(id)?.title ?? strings.common_avatar_item_badge}
            aria-pressed={id === selectedId}
            onPress={() => setSelectedId(id === selectedId ? undefined : id)}
            style={[styles.badge, id === selectedId && styles.selected]}
          >
            {storeImage && <AvatarItemImage imageInfo={storeImage} style={styles.badgePicture} />}
          </Touchable>
        ))}
      </View>
      {!!info && (
        <View role="status">
          <ThemedText variant="heading">{info.title}</ThemedText>
          <ThemedText secondary>{info.description}</ThemedText>
        </View>
      )}
    </>
  )
}

/**
 * The whole block is one button that opens the full list. The icons are hidden from screen
 * readers, which leaves the caption to name it. A missing id or name becomes an empty string.
 */
export function Achievements({player: {id: playerId = '', username = ''}}: ShownProfile) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const load = useLoad(loadPlayerAchievements(playerId), playerId)
  // The list is read from the store by player id and not from the load, which only goes to
  // LoadState. No entry yet counts as an empty list. The titles serve as keys below, so they must
  // differ within one list.
  const achievements = useQuery(KEY_PLAYER_ACHIEVEMENTS).get(playerId) ?? []
  const showAll = () => dispatch(showModal(MODAL_ACHIEVEMENTS, {playerId, username}))
  return (
    <LoadState
      load={load}
      isEmpty={!achievements.length}
      empty={<ThemedText secondary>{strings.profile_no_achievements}</ThemedText>}
    >
      <Touchable testID="all-achievements" onPress={showAll} style={styles.achievements}>
        <View aria-hidden style={styles.cells}>
          {achievements.map(({title, level, imgSrc}) => (
            <AchievementLevelIcon key={title} level={level} imgSrc={imgSrc} />
          ))}
        </View>
        <ThemedText accent variant="caption" style={styles.centred}>
          {strings.profile_all_achievements}
        </ThemedText>
      </Touchable>
    </LoadState>
  )
}

/**
 * The badge border is there from the start, only transparent, so selecting a badge changes a
 * colour and moves nothing. A picture of 52 with a border of 2 on both sides makes 56, and the
 * radius of 28 turns that into a circle. An avatar picture takes 90% of the cell's 88, about 79,
 * and stands on the bottom edge.
 */
const useStyles = themedStyles(({look}) => ({
  cells: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  centred: {textAlign: 'center'},
  favorites: {flexDirection: 'row', justifyContent: 'center', gap: 8},
  favorite: {
    flex: 1,
    maxWidth: 150,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    padding: 6,
    borderRadius: 14,
    backgroundColor: look.well,
  },
  role: {width: 62, height: 62},
  emoji: {width: 75, height: 75},
  avatar: {
    width: 68,
    height: 88,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    borderRadius: 12,
    backgroundColor: look.well,
  },
  badge: {overflow: 'hidden', borderRadius: 28, borderWidth: 2, borderColor: 'transparent', backgroundColor: look.well},
  badgePicture: {width: 52, height: 52},
  selected: {borderColor: look.accent},
  achievements: {gap: 8, borderRadius: 12},
}))
