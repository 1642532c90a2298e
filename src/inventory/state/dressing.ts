/** The avatar while it is dressed, and everything that the player tries on, looks at or has changed but not saved yet. */
import {screensChanged} from '~/base/routes'
import {SCREEN_INVENTORY} from '~/base/screenIds'
import {set, slice, type Action, type Key} from '~/base/store'
import type {Emoji} from '~/core/records/emoji'
import type {ProfileIcon, ProfileIconBorder} from '~/core/records/profileIcons'
import type {Background, LoadingScreen} from '~/core/records/scenery'
import type {Talisman} from '~/core/records/talisman'
import type {AvatarItem, BodyPaint} from '~/inventory/records/avatarItem'
import type {SubCategory} from '~/inventory/records/categories'
import type {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {randomItemsFilterIds} from '~/inventory/records/specialIds'
import type {XpBooster} from '~/shop/records/xpBooster'

const inventory = slice('inventory', {notifiesByKey: true})

export const KEY_FASHIONED_AVATAR = inventory.key<FashionedAvatar>('fashioned-avatar')
/** Tried on, with things that the player may not own. It is never saved. */
export const KEY_PREVIEW_AVATAR = inventory.key<FashionedAvatar>('preview-avatar')
/** What is worn must be saved when the inventory is left. */
export const KEY_AVATAR_OR_SLOTS_CHANGED = inventory.key('avatar-or-slots-changed', false)

export const setFashionedAvatar = inventory.on<{fashionedAvatar: FashionedAvatar; needsSave?: boolean}>(
  'SET_FASHIONED_AVATAR',
  (state, {fashionedAvatar, needsSave}) => {
    const worn = set(state, KEY_FASHIONED_AVATAR, fashionedAvatar)
    return needsSave ? set(worn, KEY_AVATAR_OR_SLOTS_CHANGED, true) : worn
  },
)
export const resetAvatarOrSlotsChanged = inventory.on('RESET_AVATAR_OR_SLOTS_CHANGED', state =>
  set(state, KEY_AVATAR_OR_SLOTS_CHANGED, false),
)
export const setPreviewAvatar = inventory.sets('SET_PREVIEW_AVATAR', {previewAvatar: KEY_PREVIEW_AVATAR})

type Value<T> = readonly [key: Key<T>, set: (now?: T) => Action]
/** A value, and what sets it: `dispatch(setPreviewMode(true))`. Set to nothing, it is as it was at the beginning. */
function value<T>(name: string): Value<T | undefined>
function value<T>(name: string, initial: T): Value<T>
function value(name: string, initial?: unknown): Value<unknown> {
  const key = inventory.key(name, initial)
  const sets = inventory.sets(`INVENTORY_SET_${name.toUpperCase().replaceAll('-', '_')}`, {now: key})
  return [key, now => sets({now})]
}

/** Everything that is shown may be tried on first. */
export const [KEY_PREVIEW_MODE, setPreviewMode] = value('preview-mode', false)
export const [KEY_PREVIEW_LOADING_SCREEN, setPreviewLoadingScreen] = value<LoadingScreen>('preview-loading-screen')
export const [KEY_PREVIEW_BACKGROUND, setPreviewBackground] = value<Background>('preview-background')
export const [KEY_PREVIEW_HAS_CHANGES, setPreviewHasChanges] = value('preview-has-changes', false)
/** What the preview was built from, so that it can be built again for the other gender. */
export const [KEY_PREVIEW_GENDER_SELECTION, setPreviewGenderSelection] = value<{
  readonly avatarItems: readonly AvatarItem[]
  readonly bodyPaint: BodyPaint | undefined
}>('preview-gender-selection')

/** Chosen, and saved when the inventory is left. */
export const [KEY_CHANGED_BACKGROUND, backgroundChanged] = value<Background>('changed-background')
export const [KEY_CHANGED_LOADING_SCREEN, setChangedLoadingScreen] = value<LoadingScreen>('changed-loading-screen')
export const [KEY_CHANGED_PROFILE_ICON, setChangedProfileIcon] = value<ProfileIcon>('changed-profile-icon')
export const [KEY_CHANGED_PROFILE_ICON_BORDER, setChangedProfileIconBorder] =
  value<ProfileIconBorder>('changed-profile-icon-border')
/** A change of the border was sent, and its answer lost. */
export const [KEY_IS_WORN_BORDER_UNCLEAR, setIsWornBorderUnclear] = value('is-worn-border-unclear', false)
export interface ProfileIconColors {
  readonly color?: string
  readonly foregroundColor?: string
  readonly colorMode?: string
  readonly primary?: string
  readonly accent?: string
  readonly direction?: string
}
export const [KEY_CHANGED_PROFILE_ICON_COLOR, setChangedProfileIconColor] =
  value<ProfileIconColors>('changed-profile-icon-color')

/** Absent until loaded: a list that was never loaded must not be sent. */
export const [KEY_HIDDEN_ITEM_IDS, updateHiddenItemIds] = value<readonly string[]>('hidden-avatar-item-ids')
export const [KEY_FAVORITE_ITEM_IDS, updateFavoriteItemIds] = value<readonly string[]>('favorite-avatar-item-ids')
export const [KEY_CHANGED_HIDDEN_ITEMS, setHiddenItemIdsChanged] = value('changed-hidden-items', false)
export const [KEY_CHANGED_FAVORITE_ITEMS, setFavoriteItemIdsChanged] = value('changed-favorite-items', false)
const NO_IDS: readonly string[] = []
/** What has just come: it stands first in the lists, and is marked. */
export const [KEY_RECEIVED_ITEM_IDS, setReceivedItemIds] = value('received-item-ids', NO_IDS)
/** Taps mark items in place of wearing them. */
export const [KEY_HIDE_ITEM_MODE, setHideItemModeActive] = value('hide-item-mode', false)
export const [KEY_FAVORITE_ITEM_MODE, setFavoriteItemModeActive] = value('favorite-item-mode', false)

/** What the lists show, and how. */
export const [KEY_SHOW_NEW_ONLY, setShowNewOnly] = value('show-new-only', false)
export const [KEY_SHOW_ONLY_EQUIPPED, setShowOnlyEquippedItems] = value('show-only-equipped', false)
export const [KEY_AUTOPLAY_BACKGROUNDS, setAutoplayBackgrounds] = value('autoplay-backgrounds', false)
export const [KEY_BACKGROUND_SHOW_AVATAR, setBackgroundShowAvatar] = value('background-show-avatar', false)
/** Mirrors what the device has stored. */
export const [KEY_SHUFFLE_LOADING_SCREENS, setShuffleLoadingScreens] = value('shuffle-loading-screens', false)
/** Absent while the window decides. */
export const [KEY_COLUMNS_COUNT, setColumnsCount] = value<number>('columns-count')
/** The list that is shown, or that the inventory opens with. */
export const [KEY_CATEGORY, setCategory] = value<SubCategory>('category', 'HAT')
// Whoever goes back at once leaves before the inventory has been drawn, which cannot end its visit then.
inventory.also(screensChanged, (state, {open}) =>
  open.some(({name}) => name === SCREEN_INVENTORY)
    ? state
    : set(set(state, KEY_PREVIEW_MODE, false), KEY_CATEGORY, 'HAT'),
)
/** The avatar items that carry the chosen tag; absent while no tag is chosen. */
export const [KEY_TAG_FILTER_ITEM_IDS, setTagFilterItemIds] = value<readonly string[]>('tag-filter-item-ids')

/** Item types and `randomItemsFilterIds` that a random outfit leaves alone, and what it draws from in preview mode. */
export const [KEY_RANDOM_ITEMS_EXCLUDED_TYPES, setRandomItemsExcludedTypes] = value<readonly string[]>(
  'random-items-excluded-types',
  [],
)
export const [KEY_RANDOM_ITEMS_FILTER_PREVIEW, setRandomItemsPreviewFilter] = value<string>(
  'random-items-filter-preview',
  randomItemsFilterIds.OWNED,
)

/** Looked at. */
export const [KEY_SELECTED_TALISMAN, setSelectedTalisman] = value<Talisman>('selected-talisman')
export const [KEY_SELECTED_XP_BOOSTER, setSelectedXpBooster] = value<XpBooster>('selected-xp-booster')
export const [KEY_SELECTED_EMOJI, setSelectedEmoji] = value<Emoji>('selected-emoji')
export const [KEY_SELECTED_ROLE_ICON, setSelectedRoleIcon] = value<RoleIcon>('selected-role-icon')
