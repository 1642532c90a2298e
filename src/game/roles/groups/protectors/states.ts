/** Roles that protect, or pierce protection. */
import type {StateTable} from '~/game/roles/kit/role'
import * as bodyguard from '~/game/roles/bodyguard/state'
import * as doctor from '~/game/roles/doctor/state'
import * as witch from '~/game/roles/witch/state'

export const protectors = {
  bodyguard,
  doctor,
  witch,
} satisfies StateTable
