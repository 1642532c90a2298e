/** Roles that kill by day. */
import type {StateTable} from '~/game/roles/kit/role'
import * as gunner from '~/game/roles/gunner/state'

export const dayWeapons = {
  gunner,
} satisfies StateTable
