import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {checks} from '~/game/roles/groups/checks/states'

checkRoles(checks, {seerApprentice: {companions: ['seer', 'detective', 'gambler']}})
