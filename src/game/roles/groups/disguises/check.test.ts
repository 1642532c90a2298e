/*
 * Runs the shared role check over the disguise group, with settings for the roles that need them.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {disguises} from '~/game/roles/groups/disguises/states'

// Keys are the table's camelCase names, while companions are written as kebab-case role ids.
checkRoles(disguises, {
  sorcerer: {otherFlags: {sorcererBuffActive: false}},
  wolfShaman: {otherFlags: {wolfShamanEnchantAsLastWwActive: false, season37RoleQOLRoles: []}},
  wolfScribe: {companions: ['serial-killer', 'witch', 'seer'], otherFlags: {season37RoleQOLRoles: []}},
})
