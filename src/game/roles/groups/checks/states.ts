/** Roles that check players and learn a result. */
import type {StateTable} from '~/game/roles/kit/role'
import * as seer from '~/game/roles/seer/state'

export const checks = {
  seer,
} satisfies StateTable
