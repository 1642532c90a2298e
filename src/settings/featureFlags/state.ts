/** Every feature asks here before it shows a control or follows a newer rule: `featureFlagSelectors.miniGamesEnabled`. */
import {sameItems, select, slice, type Query} from '~/base/store'
import {Roles} from '~/roles/records/roles'
import type {Role} from '~/roles/records/role'
import {FeatureFlags, roleLists, switches, type RoleList} from '~/settings/featureFlags/records'

const flags = slice('feature-flags', {ofDevice: true})
const KEY_FLAGS = flags.key('feature-flags', FeatureFlags.createDefault())

/** The whole answer takes the place of the last one: what it leaves out is off. */
export const featureFlagsSet = flags.sets('SET_FEATURE_FLAGS', {featureFlags: KEY_FLAGS})

/** The roles of a list; the same list as long as it holds the same ids. */
function rolesOf(name: RoleList): Query<readonly Role[]> {
  let ids: readonly string[] = []
  let roles: readonly Role[] = []
  return select([KEY_FLAGS], now => {
    if (!sameItems(ids, now[name])) {
      ids = now[name]
      roles = ids.map(Roles.findRoleById).filter(role => role !== undefined)
    }
    return roles
  })
}
const made = <Name extends string, T>(names: readonly Name[], make: (name: Name) => Query<T>) =>
  Object.fromEntries(names.map(name => [name, make(name)])) as {readonly [Each in Name]: Query<T>}

const roleListSelectors = made(roleLists, rolesOf)

export const featureFlagSelectors = {
  ...made(switches, name => state => KEY_FLAGS(state)[name]),
  ...roleListSelectors,
  headhunterReworkActive: (state =>
    roleListSelectors.season41RoleQOLRoles(state).includes(Roles.HEADHUNTER)) satisfies Query<boolean>,
  customEnabledGameModesSettings: (state => KEY_FLAGS(state).customEnabledGameModesSettings) satisfies Query<
    readonly string[]
  >,
}
