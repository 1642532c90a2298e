import type {ViewTable} from '~/game/roles/kit/role'
import {jailer} from '~/game/roles/jailer/views'

export const blockers: ViewTable = {
  jailer,
}
