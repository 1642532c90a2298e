/** Roles with a team of their own or private messages. */
import type {StateTable} from '~/game/roles/kit/role'

export const teams = {} satisfies StateTable
