import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {chainedDeaths} from '~/game/roles/groups/chainedDeaths/states'

checkRoles(chainedDeaths)
