/** The pack's seers, and roles that disguise. */
import type {StateTable} from '~/game/roles/kit/role'

export const disguises = {} satisfies StateTable
