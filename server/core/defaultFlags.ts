/** The newest form of every feature. Apart from `flags.ts`, so that a game can be played without a world. */
import {catalogue, roleIdOf, type RoleConstant} from '~/roles/records/catalogue'
import {customGameSettingIds, roleLists, switches, type RoleList, type Switch} from '~/settings/featureFlags/records'

export type Flags = Record<Switch | 'giftIndividualCollectionItemsEnabled', boolean> &
  Record<RoleList | 'customEnabledGameModesSettings', readonly string[]>

const allRoles = (Object.keys(catalogue) as RoleConstant[]).map(roleIdOf)

export const defaultFlags = () =>
  ({
    ...Object.fromEntries(switches.map(name => [name, true])),
    ...Object.fromEntries(roleLists.map(name => [name, allRoles])),
    // Otherwise the wolf shaman is offered the own pack.
    season37RoleQOLRoles: allRoles.filter(id => id !== 'wolf-shaman'),
    giftIndividualCollectionItemsEnabled: true,
    customEnabledGameModesSettings: Object.values(customGameSettingIds),
  }) as unknown as Flags
