import {mark} from '../../../../../server/games/roles/marksman.ts'
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {dayWeapons} from '~/game/roles/groups/dayWeapons/states'

checkRoles(dayWeapons, {
  // Random presses never leave a mark alone until the next night, so the marksman starts with one.
  marksman: {prepare: game => mark.set(game, game.seats[0]!, [game.seats[2]!])},
  vigilante: {otherFlags: {privateRoleRevealsEnabled: false}},
})
