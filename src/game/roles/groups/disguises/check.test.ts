import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {disguises} from '~/game/roles/groups/disguises/states'

checkRoles(disguises, {wolfScribe: {companions: ['serial-killer', 'witch', 'seer']}})
