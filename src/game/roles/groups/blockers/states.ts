/** Roles that jail, put to sleep or mute. */
import type {StateTable} from '~/game/roles/kit/role'
import * as jailer from '~/game/roles/jailer/state'

export const blockers = {
  jailer,
} satisfies StateTable
