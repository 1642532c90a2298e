/** Roles that track visits and killers, or set traps. */
import type {Group} from '../group.ts'

export const visits: Group = {
  roles: [],
}
