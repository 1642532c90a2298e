import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {teams} from '~/game/roles/groups/teams/states'

checkRoles(teams)
