import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {redirects} from '~/game/roles/groups/redirects/states'

checkRoles(redirects, {
  wolfSummoner: {
    prepare(game) {
      game.seats[2]!.isAlive = false
    },
  },
})
