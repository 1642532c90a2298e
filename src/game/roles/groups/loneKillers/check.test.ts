import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {loneKillers} from '~/game/roles/groups/loneKillers/states'

checkRoles(loneKillers)
