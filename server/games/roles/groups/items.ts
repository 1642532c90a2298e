/** Roles that hand out items for other players to use. */
import {forger} from '../forger.ts'
import type {Group} from '../group.ts'

export const items: Group = {
  roles: [forger],
}
