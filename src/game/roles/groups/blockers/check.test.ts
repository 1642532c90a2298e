/*
 * Runs checkRoles over the blockers' state table, giving three roles other flag values and the
 * voodoo werewolf two companions.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {blockers} from '~/game/roles/groups/blockers/states'

checkRoles(blockers, {
  jailer: {otherFlags: {jailerDarkenActive: false}},
  warden: {otherFlags: {season36RoleQOLEnabled: false}},
  voodooWerewolf: {companions: ['instigator', 'jailer'], otherFlags: {season44RoleQOLRoles: []}},
})
