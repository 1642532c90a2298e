/*
 * A single role's name, which `textOf` finds through `role_${name}_name`.
 */
import type {Table} from '~/base/texts/strings'

export const keymaker: Table = {
  role_keymaker_name: 'Mestre das chaves',
}
