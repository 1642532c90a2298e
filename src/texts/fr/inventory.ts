/*
 * French words for an absent player and for item marks.
 */
import type {Table} from '~/base/texts/strings'

export const inventory: Table = {
  avatar_offline: 'absent',
  item_equipped: 'Porté',
  item_limited_offer: 'Fait partie d’une offre limitée',
}
