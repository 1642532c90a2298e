import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {blockers} from '~/game/roles/groups/blockers/states'

checkRoles(blockers)
