/** The emojis that the player can send, and those sold in packs. */
import {config} from '~/base/config'
import {select, type Query} from '~/base/store'
import {emojisById} from '~/core/state/catalogue'
import {allGemOffers} from '~/shop/state/gemOffers'
import {optimisticFavourites, KEY_INVENTORY, ownedEmojiIds} from '~/inventory/state/inventory'
import type {ById} from '~/core/records/byId'
import type {Emoji} from '~/core/records/emoji'

/**
 * Turns lists of emoji ids into catalogue entries: the emojis owned, the favourites and the packs
 * on sale. One lookup serves them all; it keeps the order of the ids and drops those the catalogue
 * lacks, so an unloaded catalogue gives an empty list. Packs must also pass a check of offer and
 * ownership before they are joined.
 */
const known = (catalogue: ById<Emoji> | undefined, ids: readonly string[]) =>
  ids.map(id => catalogue?.get(id)).filter(emoji => emoji !== undefined)

type Pack = keyof typeof config.emojiPacks
const pack = (id: Pack) => select([emojisById], catalogue => known(catalogue, config.emojiPacks[id]))
/** While it is sold and the player lacks something of it. */
const isPurchasable =
  (id: Pack): Query<boolean> =>
  state => {
    const owned = ownedEmojiIds(state)
    // The inventory itself is tested because the owned set is empty before it loads, which would
    // make a pack look incomplete.
    return (
      !!KEY_INVENTORY(state) && id in allGemOffers(state) && config.emojiPacks[id].some(emojiId => !owned.has(emojiId))
    )
  }

export const ownedEmojis = select([emojisById, ownedEmojiIds], (catalogue, ids) => known(catalogue, [...ids]))
export const favouriteEmojis = select([emojisById, optimisticFavourites.shown], known)

export interface EmojiPack {
  readonly key: 'EMOJI' | 'EMOJI2' | 'EMOJI3'
  readonly emojis: readonly Emoji[]
}
/**
 * A list of one or none, so that flattening drops what is not on sale.
 */
const offeredPack = (key: EmojiPack['key'], id: Pack) =>
  select([pack(id), isPurchasable(id)], (list, isSold): EmojiPack[] =>
    isSold && list.length ? [{key, emojis: list}] : [],
  )
export const purchasableEmojiPacks = select(
  [offeredPack('EMOJI', 'EMOJI_1'), offeredPack('EMOJI2', 'EMOJI_2'), offeredPack('EMOJI3', 'EMOJI_3')],
  (...packs): readonly EmojiPack[] => packs.flat(),
)
