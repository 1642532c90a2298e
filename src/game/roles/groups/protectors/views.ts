import type {ViewTable} from '~/game/roles/kit/role'
import {bodyguard} from '~/game/roles/bodyguard/views'
import {doctor} from '~/game/roles/doctor/views'
import {witch} from '~/game/roles/witch/views'

export const protectors: ViewTable = {
  bodyguard,
  doctor,
  witch,
}
