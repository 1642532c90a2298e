/** Roles that redirect or undo. */
import type {StateTable} from '~/game/roles/kit/role'
import * as timeTraveler from '~/game/roles/timeTraveler/state'

export const redirects = {
  timeTraveler,
} satisfies StateTable
