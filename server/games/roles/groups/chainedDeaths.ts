/** Roles that kill with a delay, or when somebody else dies. */
import {cupid} from '../cupid.ts'
import type {Group} from '../group.ts'

export const chainedDeaths: Group = {
  roles: [cupid],
}
