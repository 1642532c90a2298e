/** The table of item kinds: a row for each category of the inventory. A category without a row is not offered. */
import {avatarItemKind} from '~/inventory/kinds/avatarItems'
import {backgrounds} from '~/inventory/kinds/backgrounds'
import {bodyPaints} from '~/inventory/kinds/bodyPaints'
import {emojis} from '~/inventory/kinds/emojis'
import {itemSets} from '~/inventory/kinds/itemSets'
import type {ItemKind} from '~/inventory/kinds/kind'
import {loadingScreens} from '~/inventory/kinds/loadingScreens'
import {profileIconBorders, profileIcons} from '~/inventory/kinds/profileIcons'
import {roleIcons} from '~/inventory/kinds/roleIcons'
import {roses} from '~/inventory/kinds/roses'
import {talismans} from '~/inventory/kinds/talismans'
import {xpBoosters} from '~/inventory/kinds/xpBoosters'
import {CLOTHING_SLOTS, type SubCategory} from '~/inventory/records/categories'

/**
 * The slot rows are built from `CLOTHING_SLOTS`, one call of `avatarItemKind` for each, and the
 * written rows follow them; with equal keys the later row would win. `Object.fromEntries` gives
 * plain string keys, so the compiler does not check that half against `SubCategory`. Every row is
 * optional in the type, so a lookup can give undefined, which `hasList` in `categories.ts` reads
 * as a category without a list.
 */
export const itemKinds: {readonly [C in SubCategory]?: ItemKind} = {
  ...Object.fromEntries(CLOTHING_SLOTS.map(slot => [slot, avatarItemKind(slot)])),
  ITEM_SET: itemSets,
  BODY_PAINT: bodyPaints,
  SUB_TALISMANS: talismans,
  SUB_ROSES: roses,
  SUB_PROFILE_ICONS: profileIcons,
  SUB_PROFILE_ICON_BORDERS: profileIconBorders,
  SUB_LOADING_SCREENS: loadingScreens,
  SUB_BACKGROUNDS: backgrounds,
  SUB_ROLE_ICONS: roleIcons,
  SUB_EMOJIS: emojis,
  SUB_XP_BOOSTERS: xpBoosters,
}
