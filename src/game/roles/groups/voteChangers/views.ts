import type {ViewTable} from '~/game/roles/kit/role'

export const voteChangers: ViewTable = {}
