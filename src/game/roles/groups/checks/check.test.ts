/*
 * Runs checkRoles over the checking roles' states, with companions for the seer apprentice and
 * other flag values for three more roles.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {checks} from '~/game/roles/groups/checks/states'

checkRoles(checks, {
  seerApprentice: {companions: ['seer', 'detective', 'gambler']},
  detective: {otherFlags: {season41QOLEnabled: false}},
  analyst: {otherFlags: {season41QOLEnabled: false, season33RoleQOLEnabled: false}},
  preacher: {otherFlags: {preacherReworkActive: false, season37RoleQOLRoles: []}},
})
