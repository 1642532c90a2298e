/** What every role shows. Where pieces of several roles lie over each other, the later rows are on top. */
import type {RoleName, RoleViews} from '~/game/roles/kit/role'
import {bodyguard} from '~/game/roles/bodyguard/views'
import {doctor} from '~/game/roles/doctor/views'
import {seer} from '~/game/roles/seer/views'

export const views: {readonly [Name in RoleName]?: RoleViews} = {
  bodyguard,
  doctor,
  seer,
}
