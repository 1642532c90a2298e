import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {dayWeapons} from '~/game/roles/groups/dayWeapons/states'

checkRoles(dayWeapons)
