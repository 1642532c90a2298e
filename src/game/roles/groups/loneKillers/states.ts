/** Lone killers, and the new moon. */
import type {StateTable} from '~/game/roles/kit/role'

export const loneKillers = {} satisfies StateTable
