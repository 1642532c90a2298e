/*
 * Labels an avatar that is away and items in use or on offer.
 */
import type {Table} from '~/base/texts/strings'

export const inventory: Table = {
  avatar_offline: 'fora',
  item_equipped: 'Em uso',
  item_limited_offer: 'Parte de uma oferta limitada',
}
