import {targets as ribbons} from '../../../../../server/games/roles/yuleWolf.ts'
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {chainedDeaths} from '~/game/roles/groups/chainedDeaths/states'

checkRoles(chainedDeaths, {
  juniorWerewolf: {companions: ['instigator', 'president'], otherFlags: {season37RoleQOLRoles: []}},
  splitWolf: {otherFlags: {splitWolfRework2Active: false, season37RoleQOLRoles: []}},
  // Random commands rarely name exactly three players with the own one among them.
  yuleWolf: {prepare: game => ribbons.set(game, game.seats[1]!, [game.seats[0]!, ...game.seats.slice(-2)])},
})
