/** The pack's seers, and roles that change what others see. */
import type {Group} from '../group.ts'
import {sorcerer} from '../sorcerer.ts'

export const disguises: Group = {
  roles: [sorcerer],
}
