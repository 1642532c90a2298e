/** Roles that deal with the dead. */
import type {StateTable} from '~/game/roles/kit/role'

export const theDead = {} satisfies StateTable
