/** Roles that reveal. */
import type {StateTable} from '~/game/roles/kit/role'

export const reveals = {} satisfies StateTable
