import type {ViewTable} from '~/game/roles/kit/role'
import {forger} from '~/game/roles/forger/views'

export const items: ViewTable = {
  forger,
}
