/*
 * Spanish words for an absent player and for marks on items.
 */
import type {Table} from '~/base/texts/strings'

export const inventory: Table = {
  avatar_offline: 'fuera',
  item_equipped: 'Puesto',
  item_limited_offer: 'Parte de una oferta limitada',
}
