/** What every role keeps and does. The seats read this table, and the views read the seats: views have a table of their own. */
import type {RoleName, RoleState} from '~/game/roles/kit/role'
import * as bodyguard from '~/game/roles/bodyguard/state'
import * as doctor from '~/game/roles/doctor/state'
import * as seer from '~/game/roles/seer/state'

export const states = {
  bodyguard,
  doctor,
  seer,
} satisfies {readonly [Name in RoleName]?: RoleState}
