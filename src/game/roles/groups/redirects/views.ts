import type {ViewTable} from '~/game/roles/kit/role'
import {timeTraveler} from '~/game/roles/timeTraveler/views'

export const redirects: ViewTable = {
  timeTraveler,
}
