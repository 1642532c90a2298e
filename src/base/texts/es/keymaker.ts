/*
 * Holds the Spanish name of a single role.
 */
import type {Table} from '~/base/texts/strings'

export const keymaker: Table = {
  role_keymaker_name: 'Llavero',
}
