/** What the inventory's preview shows. */
import {select, type Query} from '~/base/store'
import {ProfileIconInfo} from '~/core/records/profileIcons'
import {DEFAULT_LOADING_SCREEN, type Background, type LoadingScreen} from '~/core/records/scenery'
import {allTalismans} from '~/core/state/catalogue'
import {KEY_PLAYER, playerFlag} from '~/core/state/ownPlayer'
import type {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import {
  KEY_CHANGED_BACKGROUND,
  KEY_CHANGED_LOADING_SCREEN,
  KEY_CHANGED_PROFILE_ICON,
  KEY_CHANGED_PROFILE_ICON_BORDER,
  KEY_CHANGED_PROFILE_ICON_COLOR,
  KEY_FASHIONED_AVATAR,
  KEY_PREVIEW_AVATAR,
  KEY_PREVIEW_BACKGROUND,
  KEY_PREVIEW_LOADING_SCREEN,
  KEY_PREVIEW_MODE,
  KEY_SELECTED_TALISMAN,
} from '~/inventory/state/dressing'
import {equippedBackground, equippedLoadingScreen, ownedTalismansById} from '~/inventory/state/inventory'

/**
 * Decides what the preview of the inventory draws. Scenery is found by falling through a chain:
 * what is tried on while preview mode is on, then changes not yet saved, then what the player has
 * equipped. The profile icon instead merges its changes field by field, and talismans are read
 * from what is owned. Nothing here writes to the store.
 */
export const activeFashionedAvatar: Query<FashionedAvatar | undefined> = state =>
  KEY_PREVIEW_MODE(state) ? KEY_PREVIEW_AVATAR(state) : KEY_FASHIONED_AVATAR(state)
export const activeAvatar = select([activeFashionedAvatar], outfit => outfit?.asAvatar())

/** Otherwise each outfit keeps its background unseen, for when it is switched on again. */
export const outfitsShowBackgrounds = playerFlag('avatarSlotBackgroundEnabled')

/**
 * The outfit's own background wins, so a changed one shows only if the outfit has none or outfits
 * do not show theirs.
 */
export const wornBackground: Query<Background | undefined> = state => {
  const ofOutfit = outfitsShowBackgrounds(state) ? KEY_FASHIONED_AVATAR(state)?.background : undefined
  return ofOutfit ?? KEY_CHANGED_BACKGROUND(state) ?? equippedBackground(state)
}
/**
 * The mode is asked first, so a background left over from an earlier preview has no effect once
 * the mode is off.
 */
export const activeBackground: Query<Background | undefined> = state =>
  (KEY_PREVIEW_MODE(state) ? KEY_PREVIEW_BACKGROUND(state) : undefined) ?? wornBackground(state)

/**
 * The default closes the chain, so unlike the background this is never undefined.
 */
export const activeLoadingScreen: Query<LoadingScreen> = state =>
  (KEY_PREVIEW_MODE(state) ? KEY_PREVIEW_LOADING_SCREEN(state) : undefined) ??
  KEY_CHANGED_LOADING_SCREEN(state) ??
  equippedLoadingScreen(state) ??
  DEFAULT_LOADING_SCREEN

/** The player's icon with the changes that are not saved yet. */
export const activeProfileIconInfo = select(
  [KEY_PLAYER, KEY_CHANGED_PROFILE_ICON, KEY_CHANGED_PROFILE_ICON_COLOR, KEY_CHANGED_PROFILE_ICON_BORDER],
  (player, icon, colors, border) => {
    const worn = player?.profileIconInfo
    // Each field falls back by itself: a new icon keeps the worn colours, and a colour choice
    // without a gradient keeps the worn gradient. The worn border is the exception in its source,
    // as its id sits on the player and not in `profileIconInfo`.
    return new ProfileIconInfo({
      iconId: icon?.id ?? worn?.iconId,
      backgroundColor: colors?.color ?? worn?.backgroundColor,
      foregroundColor: colors?.foregroundColor ?? worn?.foregroundColor,
      mode: colors?.colorMode ?? worn?.mode,
      gradientPrimary: colors?.primary ?? worn?.gradientPrimary,
      gradientAccent: colors?.accent ?? worn?.gradientAccent,
      gradientDirection: colors?.direction ?? worn?.gradientDirection,
      borderId: border?.id ?? player?.equippedProfileIconBorderId,
    })
  },
)

/**
 * Holds catalogue entries in the catalogue's order; only the equipped flag comes from the owned
 * record.
 */
export const equippedTalismans = select([allTalismans, ownedTalismansById], (talismans, owned) =>
  talismans.filter(({id}) => owned.get(id)?.equipped),
)
/**
 * Gives the owned record, not the catalogue's entry, and undefined if nothing is selected or the
 * talisman is not owned.
 */
export const selectedOwnedTalisman = select(
  [KEY_SELECTED_TALISMAN, ownedTalismansById],
  (talisman, owned) => talisman && owned.get(talisman.id),
)
