import type {ViewTable} from '~/game/roles/kit/role'

export const theDead: ViewTable = {}
