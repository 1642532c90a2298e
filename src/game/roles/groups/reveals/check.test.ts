/*
 * Runs the shared role check over the revealing roles.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {grantOf} from '../../../../../server/games/roles/prayer'
import {reveals} from '~/game/roles/groups/reveals/states'

/**
 * One object shared by four roles, so a changed flag applies to all of them.
 */
const olderReveals = {otherFlags: {privateRoleRevealsEnabled: false, season36RoleQOLEnabled: false}}

checkRoles(reveals, {
  pacifist: olderReveals,
  wolfPacifist: olderReveals,
  loudmouth: olderReveals,
  bellringer: olderReveals,
  shadowWolf: {otherFlags: {berserkShadowCancelActive: false, season42RoleQOLRoles: []}},
  illusionist: {otherFlags: {season33RoleQOLEnabled: false}},
  prayer: {
    prepare(game) {
      // The undefined choice leaves the prayer without a granted power, so that case is played
      // too. The const assertion keeps the powers as literals for the assignment below.
      const power = game.random.pick([undefined, 'protect', 'reveal', 'kill'] as const)
      if (power) grantOf(game.seats[0]!).power = power
    },
  },
})
