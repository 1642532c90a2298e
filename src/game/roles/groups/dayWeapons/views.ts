import type {ViewTable} from '~/game/roles/kit/role'
import {gunner} from '~/game/roles/gunner/views'

export const dayWeapons: ViewTable = {
  gunner,
}
