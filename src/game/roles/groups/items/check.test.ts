import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {items} from '~/game/roles/groups/items/states'

checkRoles(items)
