/** Roles that change the day's vote. */
import type {StateTable} from '~/game/roles/kit/role'

export const voteChangers = {} satisfies StateTable
