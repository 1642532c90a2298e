import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {teams} from '~/game/roles/groups/teams/states'

checkRoles(teams, {
  soulbinder: {
    unreachable: {
      'soulbinder-private-msg': "the private chat is a dialog of the app's own, which the check does not render",
    },
  },
})
