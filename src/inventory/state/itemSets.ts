/** The outfits that exist as sets, drawn by the server with the player's body paint. */
import {select, slice} from '~/base/store'
import type {AvatarItemsSetWithRenderedAvatarImages} from '~/shop/records/itemSets'

const sets = slice('item-sets')
export const KEY_ITEM_SETS = sets.key<readonly AvatarItemsSetWithRenderedAvatarImages[]>('sets')
/** What the list was loaded for. */
export const KEY_ITEM_SETS_CACHE_SETTINGS = sets.key<{
  readonly bodyPaintId: string
  readonly ownedAvatarItemsCount: number
}>('cache-settings')
export const itemSetsSet = sets.sets('SET_ITEM_SETS', {
  itemSets: KEY_ITEM_SETS,
  cacheSettings: KEY_ITEM_SETS_CACHE_SETTINGS,
})

export const itemSetsItems = select([KEY_ITEM_SETS], (all = []) => all.flatMap(({avatarItemIds}) => avatarItemIds))
