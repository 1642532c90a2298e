import type {ViewTable} from '~/game/roles/kit/role'
import {seer} from '~/game/roles/seer/views'

export const checks: ViewTable = {
  seer,
}
