/** Roles that hand out items. */
import type {StateTable} from '~/game/roles/kit/role'
import * as forger from '~/game/roles/forger/state'

export const items = {
  forger,
} satisfies StateTable
