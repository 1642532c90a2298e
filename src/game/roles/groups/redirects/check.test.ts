/*
 * Runs the shared role check over the redirecting roles.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {redirects} from '~/game/roles/groups/redirects/states'

checkRoles(redirects, {
  flagger: {otherFlags: {flaggerDelayActive: false}},
  werewolfFan: {otherFlags: {season37RoleQOLRoles: []}},
  wolfSummoner: {
    otherFlags: {season36RoleQOLEnabled: false},
    prepare(game) {
      // The wolf summoner revives, so somebody must be dead before it has a target.
      game.seats[2]!.isAlive = false
    },
  },
})
