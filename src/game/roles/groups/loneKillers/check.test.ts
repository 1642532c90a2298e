/*
 * Runs the shared role check over the lone killers, passing flag values that turn newer rules off
 * for three of them.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {loneKillers} from '~/game/roles/groups/loneKillers/states'

checkRoles(loneKillers, {
  arsonist: {otherFlags: {season36RoleQOLEnabled: false}},
  bomber: {otherFlags: {season33RoleQOLEnabled: false, bomberSelectAllActive: false}},
  siren: {otherFlags: {season41RoleQOLRoles: []}},
})
