/** Roles with chained or delayed deaths. */
import type {StateTable} from '~/game/roles/kit/role'

export const chainedDeaths = {} satisfies StateTable
