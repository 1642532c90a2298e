import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {reveals} from '~/game/roles/groups/reveals/states'

checkRoles(reveals)
