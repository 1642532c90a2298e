/** Every feature asks here before it shows a control or follows a newer rule: `featureFlag('miniGamesEnabled')`. */
import {sameItems, select, selectFor, slice, type Query} from '~/base/store'
import {Roles} from '~/roles/records/roles'
import type {Role} from '~/roles/records/role'
import {FeatureFlags, type RoleList, type Switch} from '~/settings/featureFlags/records'

const flags = slice('feature-flags', {ofDevice: true})
const KEY_FLAGS = flags.key('feature-flags', FeatureFlags.createDefault())

/** The whole answer takes the place of the last one: what it leaves out is off. */
export const featureFlagsSet = flags.sets('SET_FEATURE_FLAGS', {featureFlags: KEY_FLAGS})

/** Whether the server has switched it on: `useQuery(featureFlag('miniGamesEnabled'))`. */
export const featureFlag = selectFor(
  (name: Switch): Query<boolean> =>
    state =>
      KEY_FLAGS(state)[name],
)

/** The roles whose newer rules hold; the same list as long as it holds the same ids. */
export const reworkedRoles = selectFor((name: RoleList): Query<readonly Role[]> => {
  let ids: readonly string[] = []
  let roles: readonly Role[] = []
  return select([KEY_FLAGS], answer => {
    if (!sameItems(ids, answer[name])) {
      ids = answer[name]
      roles = ids.map(Roles.findRoleById).filter(role => role !== undefined)
    }
    return roles
  })
})

export const headhunterReworkActive: Query<boolean> = state =>
  reworkedRoles('season41RoleQOLRoles')(state).includes(Roles.HEADHUNTER)
export const enabledCustomGameSettings: Query<readonly string[]> = state =>
  KEY_FLAGS(state).customEnabledGameModesSettings
