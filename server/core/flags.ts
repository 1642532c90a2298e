/** The feature flags: the newest form of every feature, unless `POST /world/flags` says otherwise. */
import {catalogue, roleIdOf, type RoleConstant} from '~/roles/records/catalogue'
import {customGameSettingIds, roleLists, switches, type RoleList, type Switch} from '~/settings/featureFlags/records'
import {perWorld} from '../world.ts'

type Flags = Record<Switch | 'giftIndividualCollectionItemsEnabled', boolean> &
  Record<RoleList | 'customEnabledGameModesSettings', readonly string[]>

const allRoles = (Object.keys(catalogue) as RoleConstant[]).map(roleIdOf)

export const featureFlags = perWorld(
  () =>
    ({
      ...Object.fromEntries(switches.map(name => [name, true])),
      ...Object.fromEntries(roleLists.map(name => [name, allRoles])),
      giftIndividualCollectionItemsEnabled: true,
      customEnabledGameModesSettings: Object.values(customGameSettingIds),
    }) as unknown as Flags,
)
