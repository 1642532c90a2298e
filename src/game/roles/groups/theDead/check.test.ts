/*
 * Runs the shared role checks over the theDead table, with flags set for two roles.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {theDead} from '~/game/roles/groups/theDead/states'

checkRoles(theDead, {
  medium: {otherFlags: {season43RoleQOLRoles: []}},
  conjuror: {otherFlags: {conjurorBuffActive: false}},
})
