/** The avatar while it is dressed, and what else the player has changed in the inventory but not saved yet. */
import {slice} from '~/base/store'
import type {FashionedAvatar} from '~/inventory/records/fashionedAvatar'

const inventory = slice('inventory')
export const KEY_FASHIONED_AVATAR = inventory.key<FashionedAvatar>('fashioned-avatar')
export const KEY_PREVIEW_AVATAR = inventory.key<FashionedAvatar>('preview-avatar')
/** Absent until loaded: a list that was never loaded must not be sent. */
export const KEY_HIDDEN_ITEM_IDS = inventory.key<readonly string[]>('hidden-avatar-item-ids')
export const KEY_FAVORITE_ITEM_IDS = inventory.key<readonly string[]>('favorite-avatar-item-ids')

export const previewAvatarSet = inventory.sets('SET_PREVIEW_AVATAR', {previewAvatar: KEY_PREVIEW_AVATAR})
export const fashionedAvatarSet = inventory.sets('SET_FASHIONED_AVATAR', {fashionedAvatar: KEY_FASHIONED_AVATAR})
export const markedItemIdsSet = inventory.sets('SET_MARKED_ITEM_IDS', {hidden: KEY_HIDDEN_ITEM_IDS, favorite: KEY_FAVORITE_ITEM_IDS})
