import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {chainedDeaths} from '~/game/roles/groups/chainedDeaths/states'

checkRoles(chainedDeaths, {
  juniorWerewolf: {companions: ['instigator', 'president'], otherFlags: {season37RoleQOLRoles: []}},
  splitWolf: {otherFlags: {splitWolfRework2Active: false, season37RoleQOLRoles: []}},
})
