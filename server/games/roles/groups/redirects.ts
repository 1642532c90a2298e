/** Roles that redirect or undo what others do. */
import type {Group} from '../group.ts'
import {timeTraveler} from '../timeTraveler.ts'
import {werewolfFan} from '../werewolfFan.ts'

export const redirects: Group = {
  roles: [timeTraveler, werewolfFan],
}
