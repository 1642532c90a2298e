/** Roles that visit, watch killers or set traps. */
import type {StateTable} from '~/game/roles/kit/role'

export const visits = {} satisfies StateTable
