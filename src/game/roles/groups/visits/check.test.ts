/*
 * Runs the shared role checks over the visits table, with one sheriff flag off.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {visits} from '~/game/roles/groups/visits/states'

checkRoles(visits, {sheriff: {otherFlags: {sheriffReworkActive: false}}})
