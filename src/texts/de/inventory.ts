/*
 * German wording for what players wear and for the mark of an absent player.
 */
import type {Table} from '~/base/texts/strings'

export const inventory: Table = {
  avatar_offline: 'weg',
  item_equipped: 'Angelegt',
  item_limited_offer: 'Nur für kurze Zeit',
}
