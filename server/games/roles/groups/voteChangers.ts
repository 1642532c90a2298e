/** Roles that change the village's vote or its verdict. */
import type {Group} from '../group.ts'

export const voteChangers: Group = {
  roles: [],
}
